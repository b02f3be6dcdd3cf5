// The two functions that the host finds by name. It calls them, and all that they publish, on one
// thread.
#include "module/registration.h"
#include "siblings/binding.h"

using namespace Kestrix::metamodel;

/// Publishes those of the module's packages that the host doesn't have.
extern "C" void ZuInitialize_mm_orvanta_mi() {
  orvanta::mi::registerModule();
  mi::initmetamodelPackageWrapper(Kestrix::mi::getKestrixHOBPackage());
  for (const auto& [name, initialize] : orvanta::mi::getPackageInitializerRegistry())
    initialize(mi::getmetamodelHOBPackage());
}

/// Leaves everything as it is: what was published stays until the host lets go of it.
extern "C" void ZuTerminate_mm_orvanta_mi() {}
