// The script classes of a metamodel class: two views, the meta-property class, and eight classes
// for collections.
#pragma once

#include <vector>

#include "metamodel/class.h"
#include "platform/host/package.h"
#include "platform/kernel/element.h"
#include "platform/kernel/model.h"
#include "runtime/marshal.h"

namespace K2T::mi {

/// Registers the eleven classes; without a package it does nothing.
void registerClasses(hobs::HOBPackage* package, const metamodel::Class& entry);

/// The types of the arguments that give a new element its initial values.
std::vector<hobs::Name> initialValueTypes(const metamodel::Class& entry);

/// The model to create an element in; an error when there is none.
Model& requireModel(Model* model, const metamodel::Class& entry);

/// Creates an element in the model. With arguments it gets its initial values from them.
Ref<Element> createElement(Model* model, const metamodel::Class& entry, Arguments arguments);

}  // namespace K2T::mi
