// The entries of package `timingExtension`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::timingExtension {

extern const Class TimingExtension, SwcTiming, VfbTiming, TimingConstraint,
    ExecutionOrderConstraint, EOCExecutionEntityRefAbstract, EOCExecutableEntityRef;

}  // namespace Kestrix::metamodel::orvanta::timingExtension
