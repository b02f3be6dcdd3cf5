// The enumerations of package `component`.
#include "packages/component/component.h"

namespace Kestrix::metamodel::orvanta::component {

constexpr Enumeration AtomicComponentKind{"AtomicComponentKind", {
    "Application", "ComplexDeviceDriver", "EcuAbstraction", "NvBlock", "SensorActuator",
    "ServiceProxy", "Service",
}};

}  // namespace Kestrix::metamodel::orvanta::component
