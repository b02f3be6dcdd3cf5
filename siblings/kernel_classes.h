// The script classes of kernel objects other than elements: models, factories, lists of texts, and
// classes and properties as scripts see them.
#pragma once

#include "platform/host/package.h"

namespace K2T::mi {

void registerKernelClasses(hobs::HOBPackage* package);

}  // namespace K2T::mi
