// How constructors and factories create elements.
#pragma once

#include <array>
#include <span>

#include "metamodel/tables.h"
#include "platform/host/class.h"
#include "platform/kernel/model.h"
#include "runtime/marshal.h"

namespace K2T::mi {

/// A new element's values, from a call's arguments; none if there are no arguments.
class InitialValues {
 public:
  InitialValues(const metamodel::Class& entry, Arguments arguments);
  operator std::span<const InitialValue>() const { return {values_.data(), count_}; }

 private:
  std::array<InitialValue, Shape::maxInitialValues> values_;
  std::size_t count_ = 0;
};

/// Creates an element and returns its host object. An error if `model` is null.
HOBValue createElement(Model* model, const metamodel::Class& entry,
                       std::span<const InitialValue> values);

/// Adds a constructor that takes the model, and one that also takes the initial values, if there
/// are any.
void addConstructors(hobs::HOBClass& hostClass, const metamodel::Class& entry);

}  // namespace K2T::mi
