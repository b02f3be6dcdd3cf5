/*
 * Hands the tables of the sibling metamodels to the kernel. The same tables also feed the bindings
 * that publish them as host packages. The kernel's own package is initialized first, then the
 * metamodel package, whose callback initializes the two packages beneath it.
 */
#include "siblings/binding.h"

#include "platform/kernel/metamodel.h"
#include "runtime/package_binding.h"
#include "siblings/kernel_classes.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::mi {

hobs::HOBPackage* getKestrixHOBPackage() {
  return hobs::factory::registerHobsPackage("Kestrix");
}

}  // namespace Kestrix::mi

namespace Kestrix::metamodel {

void foundation::initialize() {
  static const PackageTable* const packages[] = {&K2T::tables::package, &package};
  // A static local is built on the first call only, so later calls do nothing.
  static const K2T::Metamodel known(packages);
}

void types::initialize() {
  static const PackageTable* const packages[] = {&package};
  static const K2T::Metamodel known(packages);
}

namespace mi {

namespace {

K2T::mi::PackageBinding foundationPackage(foundation::package);
K2T::mi::PackageBinding typesPackage(types::package);

// The table lists no classes: it gives the parent package its name, by which
// getmetamodelHOBPackage finds it again.
constexpr PackageTable metamodelTable{"Kestrix.metamodel", {}};
K2T::mi::PackageBinding metamodelPackage(metamodelTable, [](hobs::HOBPackage*) {
  foundationPackage.initialize();
  typesPackage.initialize();
});

K2T::mi::PackageBinding kernelPackage(K2T::tables::package, K2T::mi::registerKernelClasses);

}  // namespace

void initmetamodelPackageWrapper(hobs::HOBPackage*) {
  kernelPackage.initialize();
  metamodelPackage.initialize();
}

hobs::HOBPackage* getmetamodelHOBPackage() {
  return hobs::HOBPackage::getPackage(metamodelTable.name);
}

}  // namespace mi

}  // namespace Kestrix::metamodel
