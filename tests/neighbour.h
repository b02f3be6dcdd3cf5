// What tests know of the library that builds on the module.
#pragma once

#include <span>
#include <string>

#include "platform/kernel/model.h"
#include "script/host.h"

namespace neighbour {

using hobs::Value;

struct Script {
  hobs::Host& host;
  const Value& model;

  template <class... Arguments>
  Value call(const std::string& name, const Arguments&... arguments) const {
    return host.call("Kestrix.metamodel.orvanta." + name, arguments...);
  }
};

struct Case {
  const char* what;
  /// A part of the error, or of the answer's description.
  const char* expected;
  Value (*run)(const Script& script);
};

using Cases = const std::span<const Case>;
/// Creates an element of the neighbour's own class `Thing` in the model.
using CreateThing = void(K2T::Model& model);
/// Publishes the classes "Refusing" and "RefusingToo", which fail when they are initialised.
using PublishRefusing = void();

}  // namespace neighbour
