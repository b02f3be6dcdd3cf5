// The classes `Factory` and `ImmutableFactory`, through which scripts create models and elements.
#pragma once

#include "platform/host/package.h"

namespace Kestrix::metamodel::orvanta::mi {

/// Registers both classes, globally if `package` is null.
void registerFactoryClasses(hobs::HOBPackage* package);

}  // namespace Kestrix::metamodel::orvanta::mi
