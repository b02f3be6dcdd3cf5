#include <iostream>

#include "platform/host/host.h"

int main() try {
  hobs::Host host(ORVANTA_MODULE);
  const hobs::Value model = host.call("Kestrix.metamodel.orvanta.Factory.createNewModel");
  const hobs::Value factory =
      host.call("Kestrix.metamodel.orvanta.Factory.createNewFactory", model);

  const hobs::Value vehicle = factory.call("createFromString", u"common.Package", u"Vehicle");
  const hobs::Value speed =
      factory.call("createFromString", u"interface.ClientServerInterface", u"Speed");
  vehicle["PackagedElement"].call("append", speed);
  const hobs::Value port = factory.call("createmetamodelorvantaportClientPort", speed, u"speed");
  port["Name"] = u"speedOfCar";

  // Find an element again: places count from 1.
  const hobs::Value elements = vehicle["PackagedElement"];
  for (int place = 1; place <= elements.call("size").number(); ++place)
    if (elements.call("at", place)["Name"] == u"Speed")
      std::cout << "'Speed' is at place " << place << '\n';

  std::cout << port["Name"] << " speaks " << port["Interface"]["Name"] << '\n';
  port["Interface"] = vehicle;  // An error, which says what was expected.
} catch (const hobs::Error& error) {
  std::cout << error.what() << '\n';
}
