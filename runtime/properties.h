// Property descriptions: how scripts read and write the values of an element.
#pragma once

#include <memory>

#include "metamodel/tables.h"
#include "platform/host/descriptions.h"
#include "platform/kernel/element.h"

namespace K2T::mi {

/// The description of one of a class's own properties.
std::unique_ptr<hobs::HOBPropInfo> makeProperty(const metamodel::Property& property);

/// Sets a property, given by its number in the class that declares it, to the literal in a host
/// value. False, and nothing is set, if the value is empty; an error if it is anything but a
/// literal of the enumeration, or if the property holds none.
bool setToLiteral(const metamodel::Enumeration& enumeration, Element* element, hobs::HOBValue value,
                  const metamodel::Class& owner, unsigned id);

}  // namespace K2T::mi
