// What happens when the library is loaded: it registers what it contributes, and the host calls
// `ZuInitialize_...`. When the host closes, it calls `ZuTerminate_...`. All of it happens on one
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

/// Makes the metamodels known to the kernel, and the root package's initialiser to
/// `ZuInitialize_...`. Calling this again changes nothing.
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
    // No exception may leave a library that is being loaded. `ZuInitialize_...` does it again, and
    // reports what fails.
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

/// Does nothing: what was published belongs to the host.
extern "C" void ZuTerminate_mm_orvanta_mi() {}
