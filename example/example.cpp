// A script that builds a small vehicle function: a speed sensor and a controller, joined in a
// composition over a sender-receiver and a client-server interface.
#include <algorithm>
#include <iostream>
#include <string>
#include <vector>

#include "platform/host/host.h"

using hobs::Value;

namespace {

/// All elements that this one holds, in the order of its properties.
std::vector<Value> partsOf(const Value& element) {
  std::vector<Value> parts;
  const auto keep = [&](const Value& value) {
    const bool isElement = !value.isNull() && value.object().getClass().findProperty("Owner");
    if (isElement && value["Owner"] == element && std::ranges::find(parts, value) == parts.end())
      parts.push_back(value);
  };
  for (const hobs::HOBPropInfo* property : element.object().getClass().allProperties()) {
    const Value value = element[property->getName()];
    if (!value.isObject()) continue;
    if (value.className().find("SequenceOf") == std::string::npos)
      keep(value);
    else
      for (const Value part : value) keep(part);
  }
  return parts;
}

void printTree(const Value& element, const std::string& indent = "") {
  const std::string_view className = element.className();
  std::cout << indent << className.substr(className.rfind('.') + 1);
  if (element.object().getClass().findProperty("Name")) std::cout << " " << element["Name"];
  std::cout << '\n';
  for (const Value& part : partsOf(element)) printTree(part, indent + "  ");
}

void run() {
  hobs::Host host(ORVANTA_MODULE);
  const Value model = host.call("Kestrix.metamodel.orvanta.Factory.createNewModel");
  const Value factory = host.call("Kestrix.metamodel.orvanta.Factory.createNewFactory", model);
  const auto create = [&](const std::string& name, const auto&... values) {
    return factory.call("createmetamodelorvanta" + name, values...);
  };

  // What the components say to each other: a speed is sent, a calibration is called.
  const Value speed = create("interfaceFlowData", "", "speed");
  const Value speedInterface = create("interfaceSenderReceiverInterface", false, "Speed");
  speedInterface["DataElements"].call("append", speed);
  const Value calibrate = create("interfaceOperation", "calibrate");
  const Value calibration = create("interfaceClientServerInterface", false, "Calibration");
  calibration["Operations"].call("append", calibrate);

  // The sensor sends and serves.
  const Value speedOut = create("portDataSenderPort", speedInterface, "speedOut");
  const Value sending = create("portDataSenderPortInfo", speed);
  sending["comSpec"] = create("portDataSenderNonqueuedPortComSpec");
  speedOut["info"].call("append", sending);
  const Value served = create("portServerPort", calibration, "served");
  const Value sensor = create("componentAtomicComponent", Value(), "SpeedSensor");
  sensor["SenderPorts"].call("append", speedOut);
  sensor["ServerPorts"].call("append", served);

  // The controller receives and calls. Every 10 ms a runnable reads the speed.
  const Value speedIn = create("portDataReceiverPort", speedInterface, "speedIn");
  const Value receiving = create("portDataReceiverPortInfo", speed);
  receiving["comSpec"] = create("portDataReceiverNonqueuedPortComSpec");
  receiving["comSpec"]["AliveTimeout"] = 0.1;
  speedIn["info"].call("append", receiving);
  const Value called = create("portClientPort", calibration, "called");
  const Value controller = create("componentAtomicComponent", Value(), "Controller");
  controller["ReceiverPorts"].call("append", speedIn);
  controller["ClientPorts"].call("append", called);

  const Value control = create("behaviorRunnable", "control", "control");
  control["dataAccess"].call(
      "append",
      create("behaviorFlowDataAccess", create("instanceFlowDataPortInstanceRef", speed, speedIn),
             host.call("Kestrix.metamodel.orvanta.behavior.DataAccessKind.ImplicitRead"),
             "readSpeed"));
  const Value every10ms = create("behaviorTimingEvent", 0.01, "every10ms");
  every10ms["StartOnEvent"] = control;
  const Value behavior =
      create("behaviorApplicationComponentBehavior",
             host.call("Kestrix.metamodel.orvanta.behavior.TerminateAndRestartKind.NoSupport"),
             "controlling");
  behavior["Runnables"].call("append", control);
  behavior["Events"].call("append", every10ms);
  controller["Behavior"] = behavior;

  // The composition has one of each and connects them.
  const Value function = create("compositionCompositionComponent", "SpeedControl");
  const Value theSensor = create("compositionComponentPrototype", sensor, "theSensor");
  const Value theController = create("compositionComponentPrototype", controller, "theController");
  function["Components"].call("append", theSensor);
  function["Components"].call("append", theController);
  const auto connect = [&](const char* name, const Value& provided, const Value& provider,
                           const Value& required, const Value& requester) {
    const Value connector = create("compositionAssemblyConnector", name);
    connector["Provider"] = create("instanceCompositionPPortInstanceRef", provided, provider);
    connector["Requester"] = create("instanceCompositionRPortInstanceRef", required, requester);
    function["Connectors"].call("append", connector);
  };
  connect("speed", speedOut, theSensor, speedIn, theController);
  connect("calibration", served, theSensor, called, theController);

  const Value package = create("commonPackage", "Vehicle");
  for (const Value& element : {speedInterface, calibration, sensor, controller, function})
    package["PackagedElement"].call("append", element);
  printTree(package);

  // Elements stay in place when they change.
  package["Name"] = "Car";
  std::cout << "\nThe package is now called " << package["Name"] << ".\n";

  // A port can't speak an interface that is none of its kind.
  try {
    speedIn["Interface"] = calibration;
  } catch (const hobs::Error& error) {
    std::cout << "\nA mistake: " << error.what() << '\n';
  }
}

}  // namespace

int main() {
  try {
    run();
  } catch (const hobs::Error& error) {
    std::cerr << error.what() << '\n';
    return 1;
  }
}
