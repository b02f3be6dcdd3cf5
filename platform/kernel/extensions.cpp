/*
 * Collects callbacks under the names of mutable classes and runs them on the matching immutable
 * class. The registry keeps weak pointers, so a callback can run as long as somebody keeps the
 * pointer that `add` returned.
 */
#include "platform/kernel/extensions.h"

#include "platform/host/utilities.h"

namespace K2T::mi {

HobsExtensionsRegistry& HobsExtensionsRegistry::instance() {
  static HobsExtensionsRegistry& registry = makeLasting<HobsExtensionsRegistry>();
  return registry;
}

std::shared_ptr<const HobsExtensionsRegistry::Callback> HobsExtensionsRegistry::add(
    hobs::Name className, Callback callback) {
  auto kept = std::make_shared<const Callback>(std::move(callback));
  callbacks_[className].push_back(kept);
  // A class that is in use can't be extended any more. `extend` notes that for `missingError`.
  const hobs::Name immutable =
      std::string(className.scope()).append(".Immutable").append(className.shortName());
  // For `a.b.Port`, this looks up `a.b.ImmutablePort`, the class that callbacks extend.
  if (hobs::HOBClass* const used = immutable.entry()->classNamed) used->extend([] {});
  return kept;
}

void HobsExtensionsRegistry::executeNonConstCallbacks(hobs::Name className,
                                                      hobs::HOBClass* hostClass,
                                                      const hobs::HOBClient* client) const {
  // `lock` keeps a callback alive while it runs, and skips one that has expired.
  if (const auto found = callbacks_.find(className); found != callbacks_.end())
    for (const auto& known : found->second)
      if (const auto callback = known.lock())
        hostClass->extend([&] { (*callback)(hostClass, client); });
}

}  // namespace K2T::mi
