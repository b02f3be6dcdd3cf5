// What descriptions of script classes share: how they let go of kernel objects, and where they are
// registered.
#pragma once

#include <memory>

#include "platform/host/package.h"
#include "platform/host/ready_descriptions.h"
#include "platform/kernel/object.h"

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

/// Hands a description to the package, or registers it globally when there is none.
inline void addClass(hobs::HOBPackage* package, std::unique_ptr<hobs::HOBClassInfo> info) {
  if (package)
    package->addClass(std::move(info));
  else
    hobs::HOBClass::addGlobalClass(std::move(info));
}

}  // namespace K2T::mi
