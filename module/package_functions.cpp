#include "module/package_functions.h"

#include "factory/factory_classes.h"
#include "packages/all_packages.h"
#include "runtime/package_binding.h"

#define EXPORT_PACKAGE_FUNCTIONS(name, binding)                \
  hobs::HOBPackage* get##name##HOBPackage() {                  \
    return binding.hostPackage();                              \
  }                                                            \
  void init##name##PackageWrapper(hobs::HOBPackage*) {         \
    binding.initialize();                                      \
  }                                                            \
  void name##StaticInitializePackage(hobs::HOBPackage* host) { \
    binding.staticInitialize(host);                            \
  }

#define EXPORT_PACKAGE(name)                \
  namespace name::mi {                      \
  K2T::mi::PackageBinding binding(package); \
  EXPORT_PACKAGE_FUNCTIONS(name, binding)   \
  }
#define INITIALIZE_PACKAGE(name) name::mi::binding.initialize();

namespace Kestrix::metamodel::orvanta {

FOR_EACH_PACKAGE(EXPORT_PACKAGE)

namespace mi {

namespace {

constexpr PackageTable rootTable{"Kestrix.metamodel.orvanta", {}};

K2T::mi::PackageBinding root(rootTable, [](hobs::HOBPackage* package) {
  registerFactoryClasses(package);
  FOR_EACH_PACKAGE(INITIALIZE_PACKAGE)
});

}  // namespace

EXPORT_PACKAGE_FUNCTIONS(orvanta, root)

}  // namespace mi

}  // namespace Kestrix::metamodel::orvanta
