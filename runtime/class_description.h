// The bases of all class descriptions: how they answer the host, and what happens when a host
// object goes.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "platform/host/descriptions.h"
#include "platform/host/package.h"
#include "platform/kernel/object.h"

namespace hobs::factory {

/// A class description that holds its name and its text.
class HobsFactoryClassInfo : public HOBClassInfo {
 public:
  HobsFactoryClassInfo(std::string_view name, std::string_view description)
      : name_(name), description_(description) {}

  const char* getName() const override { return name_.c_str(); }
  const char* getDescription() const override { return description_.c_str(); }
  const char* getDetailedDescription() const override { return getDescription(); }
  bool hostClassQuery7() const override { return false; }
  bool hostClassQuery10() const override { return true; }
  bool hostClassQuery17() const override { return true; }

 private:
  std::string name_;
  std::string description_;
};

}  // namespace hobs::factory

namespace K2T::mi {

/// A class whose objects are kernel objects. Each holds one reference while it is bound.
class ClassMetaData : public hobs::factory::HobsFactoryClassInfo {
 public:
  using HobsFactoryClassInfo::HobsFactoryClassInfo;

  void handleReleasedHook(void*, hobs::factory::basic::Identity* native) const noexcept override {
    ReferenceCountingIntf* const object = DeviantRegistry::getVariantInfo(native);
    hobs::factory::basic::BindingRegistry::remove(native);
    if (object) object->releaseRef();
  }
};

/// What stands behind a meta-property object of a script. It is no kernel object.
struct MetaProperty : Identity {
  MetaProperty() : Identity{{}, nullptr} {}
};

/// Hands a description to the package, or registers it globally when there is none.
inline void addClass(hobs::HOBPackage* package, std::unique_ptr<hobs::HOBClassInfo> info) {
  if (package)
    package->addClass(std::move(info));
  else
    hobs::HOBClass::addGlobalClass(std::move(info));
}

}  // namespace K2T::mi
