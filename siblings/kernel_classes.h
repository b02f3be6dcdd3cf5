// The script classes of what the kernel has besides elements: models, factories, texts in
// sequences, and what scripts see of the metamodel.
#pragma once

#include "platform/host/package.h"

namespace K2T::mi {

void registerKernelClasses(hobs::HOBPackage* package);

}  // namespace K2T::mi
