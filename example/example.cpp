// A script that builds a small vehicle function: a speed sensor and a controller, joined in a
// composition over a sender-receiver and a client-server interface.
#include <iostream>
#include <set>
#include <string>
#include <vector>

#include "script/host.h"

using hobs::Value;

namespace {

/// All elements that this one holds, in the order of its properties.
std::vector<Value> partsOf(const Value& element) {
  std::vector<Value> parts;
  // A part can show in a second property, which only refers to it.
  std::set<Value> known;
  const auto keep = [&](const Value& value) {
    const bool isElement = value.isObject() && value.object().getClass().findProperty("Owner");
    if (isElement && !value.isNull() && value["Owner"] == element && known.insert(value).second)
      parts.push_back(value);
  };
  for (const hobs::HOBPropInfo* property : element.object().getClass().allProperties()) {
    const Value value = element[property->getName()];
    if (value.isList())
      for (const Value part : value) keep(part);
    else
      keep(value);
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
  const auto create = [&](const hobs::Member& name, const auto&... values) {
    return host.call("Kestrix.metamodel.orvanta." + name, model, values...);
  };

  // What the components say to each other: a speed is sent, a calibration is called.
  const Value speed = create("interface.FlowData", "", "speed");
  const Value speedInterface = create("interface.SenderReceiverInterface", false, "Speed");
  speedInterface["DataElements"].call("append", speed);
  const Value calibrate = create("interface.Operation", "calibrate");
  const Value calibration = create("interface.ClientServerInterface", false, "Calibration");
  calibration["Operations"].call("append", calibrate);

  // The sensor sends and serves.
  const Value speedOut = create("port.DataSenderPort", speedInterface, "speedOut");
  const Value sending = create("port.DataSenderPortInfo", speed);
  sending["comSpec"] = create("port.DataSenderNonqueuedPortComSpec");
  speedOut["info"].call("append", sending);
  const Value served = create("port.ServerPort", calibration, "served");
  const Value sensor = create("component.AtomicComponent", Value(), "SpeedSensor");
  sensor["SenderPorts"].call("append", speedOut);
  sensor["ServerPorts"].call("append", served);

  // The controller receives and calls. Every 10 ms a runnable reads the speed.
  const Value speedIn = create("port.DataReceiverPort", speedInterface, "speedIn");
  const Value receiving = create("port.DataReceiverPortInfo", speed);
  receiving["comSpec"] = create("port.DataReceiverNonqueuedPortComSpec");
  receiving["comSpec"]["AliveTimeout"] = 0.1;
  speedIn["info"].call("append", receiving);
  const Value called = create("port.ClientPort", calibration, "called");
  const Value controller = create("component.AtomicComponent", Value(), "Controller");
  controller["ReceiverPorts"].call("append", speedIn);
  controller["ClientPorts"].call("append", called);

  const Value control = create("behavior.Runnable", "control", "control");
  control["dataAccess"].call(
      "append",
      create("behavior.FlowDataAccess", create("instance.FlowDataPortInstanceRef", speed, speedIn),
             host.call("Kestrix.metamodel.orvanta.behavior.DataAccessKind.ImplicitRead"),
             "readSpeed"));
  const Value every10ms = create("behavior.TimingEvent", 0.01, "every10ms");
  every10ms["StartOnEvent"] = control;
  const Value behavior =
      create("behavior.ApplicationComponentBehavior",
             host.call("Kestrix.metamodel.orvanta.behavior.TerminateAndRestartKind.NoSupport"),
             "controlling");
  behavior["Runnables"].call("append", control);
  behavior["Events"].call("append", every10ms);
  controller["Behavior"] = behavior;

  // The composition has one of each and connects them.
  const Value function = create("composition.CompositionComponent", "SpeedControl");
  const Value theSensor = create("composition.ComponentPrototype", sensor, "theSensor");
  const Value theController = create("composition.ComponentPrototype", controller, "theController");
  function["Components"].call("append", theSensor);
  function["Components"].call("append", theController);
  const auto connect = [&](const char* name, const Value& provided, const Value& provider,
                           const Value& required, const Value& requester) {
    const Value connector = create("composition.AssemblyConnector", name);
    connector["Provider"] = create("instance.CompositionPPortInstanceRef", provided, provider);
    connector["Requester"] = create("instance.CompositionRPortInstanceRef", required, requester);
    function["Connectors"].call("append", connector);
  };
  connect("speed", speedOut, theSensor, speedIn, theController);
  connect("calibration", served, theSensor, called, theController);

  const Value package = create("common.Package", "Vehicle");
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
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
  }
}
