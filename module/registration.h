// The module's load-time registration: which script packages it contributes.
#pragma once

#include <map>
#include <string>

#include "platform/host/package.h"

namespace Kestrix::metamodel::orvanta::mi {

using PackageInitializer = void (*)(hobs::HOBPackage*);

/// The package initialisers by the packages' short names.
std::map<std::string, PackageInitializer>& getPackageInitializerRegistry();

/// Makes the metamodels known and records the root package's initialiser, once.
void registerModule();

/// Registers the module while the library is loaded.
class orvantaModuleRegistration {
 public:
  orvantaModuleRegistration();

 private:
  static orvantaModuleRegistration registerThis;
};

}  // namespace Kestrix::metamodel::orvanta::mi
