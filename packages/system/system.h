// The entries of package `system`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::system {

extern const Class System, SystemMapping, SwcToEcuMapping, RootSwCompositionPrototype,
    FibexElement, EcuInstance;

}  // namespace Kestrix::metamodel::orvanta::system
