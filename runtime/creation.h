// How scripts create elements, through constructors and through factories.
#pragma once

#include <span>
#include <vector>

#include "metamodel/class.h"
#include "platform/host/class.h"
#include "platform/kernel/model.h"
#include "runtime/marshal.h"

namespace K2T::mi {

/// The types of the arguments that give a new element these values.
std::vector<hobs::Name> typesOf(std::span<const metamodel::Property* const> initialValues);

/// The model to create an element in; an error when there is none.
Model& requireModel(Model* model, const metamodel::Class& entry);

/// Creates an element in the model. With arguments it gets its initial values from them.
Ref<Element> createElement(Model* model, const metamodel::Class& entry, Arguments arguments);

/// One constructor takes the model, a second one also the initial values, if there are any.
void addConstructors(hobs::HOBClass& hostClass, const metamodel::Class& entry);

}  // namespace K2T::mi
