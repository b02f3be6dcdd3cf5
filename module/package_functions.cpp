#include "module/package_functions.h"

#include "factory/factory.h"
#include "packages/all_packages.h"
#include "runtime/package_binding.h"

// Only the preprocessor can make the names that other libraries look for.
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

#define EXPORT_PACKAGE(name)                      \
  namespace name {                                \
  extern const PackageTable package;              \
  namespace mi {                                  \
  K2T::mi::PackageBinding binding(name::package); \
  EXPORT_PACKAGE_FUNCTIONS(name, binding)         \
  }                                               \
  }

namespace Kestrix::metamodel::orvanta {

EXPORT_PACKAGE(behavior)
EXPORT_PACKAGE(common)
EXPORT_PACKAGE(component)
EXPORT_PACKAGE(composition)
EXPORT_PACKAGE(documentation)
EXPORT_PACKAGE(ecuc)
EXPORT_PACKAGE(instance)
EXPORT_PACKAGE(interface)
EXPORT_PACKAGE(manifest)
EXPORT_PACKAGE(port)
EXPORT_PACKAGE(system)
EXPORT_PACKAGE(timingExtension)
EXPORT_PACKAGE(variant)

namespace mi {

namespace {

constexpr PackageTable rootTable{"Kestrix.metamodel.orvanta", {}};

K2T::mi::PackageBinding root(rootTable, [](hobs::HOBPackage* package) {
  registerFactoryClasses(package);
  documentation::mi::binding.initialize();
  common::mi::binding.initialize();
  variant::mi::binding.initialize();
  interface::mi::binding.initialize();
  port::mi::binding.initialize();
  component::mi::binding.initialize();
  behavior::mi::binding.initialize();
  instance::mi::binding.initialize();
  composition::mi::binding.initialize();
  ecuc::mi::binding.initialize();
  manifest::mi::binding.initialize();
  timingExtension::mi::binding.initialize();
  system::mi::binding.initialize();
});

}  // namespace

EXPORT_PACKAGE_FUNCTIONS(orvanta, root)

}  // namespace mi

}  // namespace Kestrix::metamodel::orvanta
