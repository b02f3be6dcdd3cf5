// How scripts create elements, through constructors and through factories.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "metamodel/tables.h"
#include "platform/host/class.h"
#include "platform/kernel/model.h"
#include "runtime/marshal.h"

namespace K2T::mi {

/// The types of the arguments that give a new element these values.
std::vector<hobs::Name> typesOf(std::span<const metamodel::Property* const> initialValues);

/// The values that a creation gives to an element. Without arguments there are none.
class InitialValues {
 public:
  InitialValues(const metamodel::Class& entry, Arguments arguments);
  operator std::span<const InitialValue>() const { return {values_.data(), count_}; }

 private:
  std::array<InitialValue, maxInitialValues> values_;
  std::size_t count_ = 0;
};

/// The host object of a new element. An error when there is no model to create it in.
HOBValue createElement(Model* model, const metamodel::Class& entry,
                       std::span<const InitialValue> values);

/// One constructor takes the model, a second one also the initial values, if there are any.
void addConstructors(hobs::HOBClass& hostClass, const metamodel::Class& entry);

}  // namespace K2T::mi
