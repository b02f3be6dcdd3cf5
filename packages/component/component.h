// The entries of package `component`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::component {

extern const Class Component, AtomicComponentPorts, AtomicComponent,
    ParameterComponentPorts, ParameterComponent, AdaptiveApplication;

extern const Enumeration AtomicComponentKind;

}  // namespace Kestrix::metamodel::orvanta::component
