// What most descriptions of script classes need: to let go of kernel objects, and to be registered.
#pragma once

#include <memory>

#include "platform/host/package.h"
#include "platform/host/ready_descriptions.h"
#include "platform/kernel/object.h"

namespace K2T::mi {

/// A class whose host objects stand for kernel objects, and hold a reference to them while they are
/// bound.
class ClassMetaData : public hobs::factory::HobsFactoryClassInfo {
 public:
  using HobsFactoryClassInfo::HobsFactoryClassInfo;

  void handleReleasedHook(void*, hobs::factory::basic::Identity* native) const noexcept override {
    ReferenceCountingIntf* const object = DeviantRegistry::getVariantInfo(native);
    hobs::factory::basic::BindingRegistry::remove(native);
    if (object) object->releaseRef();
  }
};

/// Adds a class to the package, or globally if `package` is null.
inline void addClass(hobs::HOBPackage* package, std::unique_ptr<hobs::HOBClassInfo> info) {
  if (package)
    package->addClass(std::move(info));
  else
    hobs::HOBClass::addGlobalClass(std::move(info));
}

}  // namespace K2T::mi
