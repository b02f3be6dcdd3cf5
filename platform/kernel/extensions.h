// Lets other libraries add members to a class while it is initialised. What they add stays until
// the host closes, and the library has to stay loaded as long: link it with `-Wl,-z,nodelete`.
#pragma once

#include <functional>
#include <list>
#include <memory>
#include <unordered_map>

#include "platform/host/class.h"

namespace K2T::mi {

class HobsExtensionsRegistry {
 public:
  using Callback = std::function<void(hobs::HOBClass*, const hobs::HOBClient*)>;

  static HobsExtensionsRegistry& instance();

  /// `className` is the full name of an element's mutable class: under any other name, the callback
  /// never runs, and nothing tells so. The callback gets the immutable class, from which the
  /// mutable one inherits what you add. So members that change an element have to refuse its
  /// read-only view themselves, for which they ask `DeviantRegistry::isImmutable`. A new property
  /// hides a superclass's property of the same name, but not one of the class itself. If the
  /// callback fails, only what it would have added is missing.
  ///
  /// Add the callback before a script first uses the class, and keep the returned pointer, in a
  /// static of the library for example: without the pointer, the callback is never called.
  [[nodiscard]] std::shared_ptr<const Callback> add(hobs::Name className, Callback callback);
  /// Runs the callbacks added for the mutable class `className` on the immutable `hostClass`.
  void executeNonConstCallbacks(hobs::Name className, hobs::HOBClass* hostClass,
                                const hobs::HOBClient* client) const;

 private:
  /// Lists, as a running callback may add another. Expired callbacks stay in the list: one of them
  /// may be running.
  std::unordered_map<hobs::Name, std::list<std::weak_ptr<const Callback>>> callbacks_;
};

}  // namespace K2T::mi
