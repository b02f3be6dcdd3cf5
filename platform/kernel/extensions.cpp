#include "platform/kernel/extensions.h"

#include "platform/host/utilities.h"

namespace K2T::mi {

HobsExtensionsRegistry& HobsExtensionsRegistry::instance() {
  static HobsExtensionsRegistry& registry = makeLasting<HobsExtensionsRegistry>();
  return registry;
}

void HobsExtensionsRegistry::add(hobs::Name className, Callback callback) {
  callbacks_[className].push_back(std::move(callback));
}

void HobsExtensionsRegistry::executeNonConstCallbacks(hobs::Name className,
                                                      hobs::HOBClass* hostClass,
                                                      const hobs::HOBClient* client) const {
  if (const auto found = callbacks_.find(className); found != callbacks_.end())
    for (const Callback& callback : found->second) callback(hostClass, client);
}

}  // namespace K2T::mi
