// Property descriptions: how scripts read and write the values of an element.
#pragma once

#include <memory>

#include "metamodel/tables.h"
#include "platform/host/descriptions.h"
#include "platform/kernel/element.h"

namespace K2T::mi {

std::unique_ptr<hobs::HOBPropInfo> makeProperty(const metamodel::Property& property);

/// Sets the property with this number, from 1, in its class to the literal in a host value. Returns
/// false, and sets nothing, if the value is empty or a null reference. An error if the value is no
/// literal of the enumeration, or the property can't hold one.
bool setToLiteral(const metamodel::Enumeration& enumeration, Element* element, hobs::HOBValue value,
                  const metamodel::Class& owner, unsigned id);

}  // namespace K2T::mi
