// The order in which package `timingExtension` is registered.
#include "packages/timingExtension/timingExtension.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::timingExtension {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.timingExtension", {
    TimingExtension, SwcTiming, VfbTiming, TimingConstraint, ExecutionOrderConstraint,
    EOCExecutionEntityRefAbstract, EOCExecutableEntityRef,
}};

}  // namespace Kestrix::metamodel::orvanta::timingExtension
