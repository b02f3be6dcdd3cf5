#include "module/registration.h"

#include "module/package_functions.h"
#include "packages/all_packages.h"
#include "platform/kernel/metamodel.h"
#include "siblings/binding.h"

namespace Kestrix::metamodel::orvanta::mi {

std::map<std::string, PackageInitializer>& getPackageInitializerRegistry() {
  static std::map<std::string, PackageInitializer> registry;
  return registry;
}

void registerModule() {
  types::initialize();
  foundation::initialize();
  static const K2T::Metamodel metamodel(packages);
  getPackageInitializerRegistry()["orvanta"] = initorvantaPackageWrapper;
}

orvantaModuleRegistration::orvantaModuleRegistration() {
  try {
    registerModule();
  } catch (...) {
    // No exception may leave a library that is being loaded. The initialise entry point repeats
    // what was missed here, and reports what fails again.
  }
}

orvantaModuleRegistration orvantaModuleRegistration::registerThis;

}  // namespace Kestrix::metamodel::orvanta::mi
