// The script packages of the module. Each exports three functions that bear its name:
//   get<package>HOBPackage           the host's package; null until the host has loaded it
//   init<package>PackageWrapper      describes the package to the one above it, once. Hosts pass
//                                    that one; nothing here needs it.
//   <package>StaticInitializePackage registers what the package holds
#pragma once

#include "platform/host/package.h"

namespace Kestrix::metamodel::orvanta::mi {

void initorvantaPackageWrapper(hobs::HOBPackage*);

}  // namespace Kestrix::metamodel::orvanta::mi
