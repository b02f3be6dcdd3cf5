// The entries of package `component`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::component {

extern constinit const Class Component, AtomicComponentPorts, AtomicComponent,
    ParameterComponentPorts, ParameterComponent, AdaptiveApplication;

extern constinit const Enumeration AtomicComponentKind;

}  // namespace Kestrix::metamodel::orvanta::component
