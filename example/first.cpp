#include <iostream>

#include "platform/host/host.h"

using hobs::Value;

int main() try {
  hobs::Host host(ORVANTA_MODULE);
  const std::string orvanta = "Kestrix.metamodel.orvanta.";
  const Value model = host.call(orvanta + "Factory.createNewModel");

  // What a class is created with is what `./run AtomicComponent` says. Value() is nothing.
  const Value vehicle = host.call(orvanta + "common.Package", model, "Vehicle");
  const Value speed = host.call(orvanta + "interface.ClientServerInterface", model, false, "Speed");
  const Value port = host.call(orvanta + "port.ClientPort", model, speed, "speed");
  const Value sensor = host.call(orvanta + "component.AtomicComponent", model, Value(), "Sensor");
  sensor["ClientPorts"].call("append", port);
  vehicle["PackagedElement"].call("append", speed);
  vehicle["PackagedElement"].call("append", sensor);

  port["Name"] = "speedOfCar";
  std::cout << port["Name"] << " speaks " << port["Interface"]["Name"] << '\n';
  for (const Value element : vehicle["PackagedElement"])
    if (element["Name"] == "Sensor") element.call("destroy");
  std::cout << "Elements left: " << vehicle["PackagedElement"].call("size") << '\n';

  speed["Operation"] = vehicle;  // An error says where it happened, and what may have been meant.
} catch (const hobs::Error& error) {
  std::cout << error.what() << '\n';
}
