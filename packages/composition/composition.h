// The entries of package `composition`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::composition {

extern const Class CompositionComponent, ComponentPrototype,
    InstantiationTimingEventProps, Connector, AssemblyConnector, DelegationConnector,
    PassThroughConnector;

}  // namespace Kestrix::metamodel::orvanta::composition
