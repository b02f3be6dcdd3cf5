// The enumerations of package `component`.
#include "packages/component/component.h"

namespace Kestrix::metamodel::orvanta::component {

const Enumeration AtomicComponentKind{"AtomicComponentKind", {
    "Application", "ComplexDeviceDriver", "EcuAbstraction", "NvBlock", "SensorActuator",
    "ServiceProxy", "Service",
}};

}  // namespace Kestrix::metamodel::orvanta::component
