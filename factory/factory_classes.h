// The model factory: the classes through which a script goes from nothing to any element.
#pragma once

#include "platform/host/package.h"

namespace Kestrix::metamodel::orvanta::mi {

/// Registers `Factory` and `ImmutableFactory`, globally when there is no package.
void registerFactoryClasses(hobs::HOBPackage* package);

}  // namespace Kestrix::metamodel::orvanta::mi
