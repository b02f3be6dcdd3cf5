// A script's surroundings for one test: a host with the module, a model, and a factory for it.
#pragma once

#include <gtest/gtest.h>

#include <string>

#include "platform/kernel/object.h"
#include "script/host.h"
#include "tests/soundness.h"

using hobs::Value;

class Script : public testing::Test {
 protected:
  /// Expects that no kernel object and no array is left after a test. The members of a derived
  /// fixture have been destroyed by now.
  ~Script() override {
    factory = {};
    model = {};
    EXPECT_EQ(K2T::ReferenceCountingIntf::live, 0u);
    EXPECT_EQ(hobs::liveArrays, 0u);
  }
  void TearDown() override { expectSound(kernelObject<K2T::Model>(model)); }

  hobs::Host host{ORVANTA_MODULE};
  Value model = call("Factory.createNewModel");
  Value factory = call("Factory.createNewFactory", model);

  /// Calls "Kestrix.metamodel.orvanta.common.Package" for the name "common.Package".
  template <class... Arguments>
  Value call(const hobs::Member& name, const Arguments&... arguments) {
    return host.call("Kestrix.metamodel.orvanta." + name, arguments...);
  }
  /// Creates an element, for example "commonPackage".
  template <class... Arguments>
  Value create(const hobs::Member& name, const Arguments&... arguments) {
    return factory.call("createmetamodelorvanta" + name, arguments...);
  }
};

/// Expects that a line of a script fails, with a text that contains the given one.
#define EXPECT_ERROR(line, expected)                                                        \
  try {                                                                                     \
    static_cast<void>(line);                                                                \
    ADD_FAILURE() << "no error from " #line;                                                \
  } catch (const hobs::Error& error) {                                                      \
    EXPECT_NE(std::string(error.what()).find(expected), std::string::npos) << error.what(); \
  }
