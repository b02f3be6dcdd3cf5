// What stands behind a script's factory.
#pragma once

#include <utility>

#include "platform/kernel/model.h"

namespace K2T {

/// Creates elements in its model.
class Factory final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Factory;

  /// The names are those of the factory's script classes.
  Factory(Ref<Model> model, hobs::Name mutableName, hobs::Name immutableName)
      : ReferenceCountingIntf(theKind),
        model_(std::move(model)),
        mutableName_(mutableName),
        immutableName_(immutableName) {}

  hobs::Name getHobsName(bool immutable) const override {
    return immutable ? immutableName_ : mutableName_;
  }
  /// Null when the factory was made for no model.
  Model* model() const { return model_.get(); }

 private:
  const Ref<Model> model_;
  const hobs::Name mutableName_, immutableName_;
};

}  // namespace K2T
