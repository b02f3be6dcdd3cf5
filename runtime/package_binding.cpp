/*
 * Gives the host a package description first and the package's contents later. `initialize` finds
 * or registers the parent package and adds a Description to it. When the host calls back into that
 * Description, it records the host's package and registers the contents. Both share `isDescribed_`
 * and `hostPackage_`, which the Description's destructor resets so that `initialize` can describe
 * the package again.
 */
#include "runtime/package_binding.h"

#include <string>

#include "runtime/classes.h"
#include "runtime/enumerations.h"
#include "runtime/methods.h"

namespace K2T::mi {

/// Destroyed with its host. If this library stays loaded, the next host gets a new description.
class PackageBinding::Description final : public hobs::HOBPackageInfo {
 public:
  explicit Description(PackageBinding& binding) : binding_(binding) {
    binding_.isDescribed_ = true;
  }
  ~Description() override {
    binding_.isDescribed_ = false;
    binding_.hostPackage_ = nullptr;
  }

  const char* getName() const override { return binding_.entry_.shortName().data(); }
  bool isSameAs(const hobs::Description& other) const override {
    return HOBPackageInfo::isSameAs(other) &&
           &binding_ == &static_cast<const Description&>(other).binding_;
  }
  void initializePackage(hobs::HOBPackage* package) override {
    // Stored before the contents are registered, so that code run by the registration already
    // finds `hostPackage()` set.
    binding_.hostPackage_ = package;
    binding_.staticInitialize(package);
  }

 private:
  PackageBinding& binding_;
};

void PackageBinding::initialize() {
  if (isDescribed_) return;
  const std::string above(hobs::Name(entry_.name).scope());
  hobs::HOBPackage* parent =
      above.empty() ? &hobs::HOBPackage::global() : hobs::HOBPackage::getPackage(above);
  // Only here: other hosts may not take a package that they know.
  if (!parent) parent = hobs::factory::registerHobsPackage(above);
  parent->addSubPackage(std::make_unique<Description>(*this));
}

namespace {

View metaPackage(const Invoker& invoker) {
  return {Meta::get(*static_cast<const metamodel::PackageTable*>(invoker.target)), true};
}

void addMetaPackageFunction(hobs::HOBPackage& package, const metamodel::PackageTable& entry) {
  package.addFunction(makeMethod("MetaPackage", 0, {"", "K2T.ImmutablePackage", {}, {}},
                                 {invoke<metaPackage>, &entry}));
}

}  // namespace

// With a null package, the contents callback and the registrations still run and get the null;
// only the MetaPackage function is left out.
void PackageBinding::staticInitialize(hobs::HOBPackage* package) const {
  if (contents_) contents_(package);
  // A type without a class entry is taken as an enumeration, so its `enumeration` must then be
  // set.
  for (const metamodel::Type& type : entry_.types)
    if (type.classEntry)
      registerClasses(package, *type.classEntry);
    else
      registerEnumerationClasses(package, *type.enumeration);
  if (package) addMetaPackageFunction(*package, entry_);
}

}  // namespace K2T::mi
