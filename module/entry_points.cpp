// What happens when the library is loaded: it registers what it contributes, and then the host
// calls the two functions that it finds by name. It calls them, and all that they publish, on one
// thread.
#include <map>
#include <string>

#include "module/package_functions.h"
#include "packages/all_packages.h"
#include "platform/host/package.h"
#include "platform/kernel/metamodel.h"
#include "siblings/binding.h"

using namespace Kestrix::metamodel;

namespace Kestrix::metamodel::orvanta::mi {

namespace {

using PackageInitializer = void (*)(hobs::HOBPackage*);

/// The package initialisers by the packages' short names.
std::map<std::string, PackageInitializer>& getPackageInitializerRegistry() {
  static std::map<std::string, PackageInitializer> registry;
  return registry;
}

/// Makes the metamodels known and records the root package's initialiser, once.
void registerModule() {
  types::initialize();
  foundation::initialize();
  static const K2T::Metamodel metamodel(packages);
  getPackageInitializerRegistry()["orvanta"] = initorvantaPackageWrapper;
}

}  // namespace

/// Registers the module while the library is loaded.
class orvantaModuleRegistration {
 public:
  orvantaModuleRegistration();

 private:
  static orvantaModuleRegistration registerThis;
};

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

/// Publishes those of the module's packages that the host doesn't have.
extern "C" void ZuInitialize_mm_orvanta_mi() {
  orvanta::mi::registerModule();
  mi::initmetamodelPackageWrapper(Kestrix::mi::getKestrixHOBPackage());
  for (const auto& [name, initialize] : orvanta::mi::getPackageInitializerRegistry())
    initialize(mi::getmetamodelHOBPackage());
}

/// Leaves everything as it is: what was published stays until the host lets go of it.
extern "C" void ZuTerminate_mm_orvanta_mi() {}
