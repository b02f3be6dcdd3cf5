// Lets other libraries add members to a class while it is initialised.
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

  /// `className` is the mutable view's; the callback gets the immutable one, which has the members.
  /// It is called when a script first uses the class, so it has to be added before that. It counts
  /// for as long as the caller keeps the answer: a library's static goes with it.
  [[nodiscard]] std::shared_ptr<const Callback> add(hobs::Name className, Callback callback);
  void executeNonConstCallbacks(hobs::Name className, hobs::HOBClass* hostClass,
                                const hobs::HOBClient* client) const;

 private:
  /// Lists, as a callback may add another one behind itself. What has gone stays in them: it may be
  /// the one that runs.
  std::unordered_map<hobs::Name, std::list<std::weak_ptr<const Callback>>> callbacks_;
};

}  // namespace K2T::mi
