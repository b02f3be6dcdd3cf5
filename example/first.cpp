// More headers than these lines need: copy this file for a script of your own.
#include <algorithm>
#include <fstream>
#include <iostream>
#include <map>
#include <set>
#include <sstream>

#include "script/host.h"

using hobs::Value;

int main() try {
  hobs::Host host(ORVANTA_MODULE);
  const std::string orvanta = "Kestrix.metamodel.orvanta.";
  const Value model = host.call(orvanta + "Factory.createNewModel");
  // A `Member` knows the line that it is written in, for errors.
  const auto create = [&](const hobs::Member& name, const auto&... values) {
    return host.call(orvanta + name, model, values...);
  };

  // `./run AtomicComponent` tells what a component takes. `Value()` is no element.
  const Value vehicle = create("common.Package", "Vehicle");
  const Value speed = create("interface.ClientServerInterface", false, "Speed");
  const Value sensor = create("component.AtomicComponent", Value(), "Sensor");
  const Value port = create("port.ClientPort", speed, "speed");
  sensor["ClientPorts"].call("append", port);
  vehicle["PackagedElement"].call("append", speed);
  vehicle["PackagedElement"].call("append", sensor);

  port["Name"] = port["Name"].text() + "OfCar";
  std::cout << port["Name"] << " speaks " << port["Interface"]["Name"] << '\n';
  for (const Value element : vehicle["PackagedElement"])
    if (element["Name"] == "Sensor") element.call("destroy");
  std::cout << "Elements left: " << vehicle["PackagedElement"].call("size") << '\n';

  speed["Operation"] = vehicle;  // An error says where it happened, and what may have been meant.
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return 1;
}
