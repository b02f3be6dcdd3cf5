// Property descriptions: how scripts read and write the values of an element.
#pragma once

#include <memory>

#include "metamodel/tables.h"
#include "platform/host/descriptions.h"
#include "platform/kernel/element.h"

namespace K2T::mi {

std::unique_ptr<hobs::HOBPropInfo> makeProperty(const metamodel::Property& property);

/// Sets the property with this number in its class to the literal in a host value. Returns false,
/// and sets nothing, if the value is empty or a null reference. An error if it is anything else
/// than a literal of the enumeration, or if the property holds none.
bool setToLiteral(const metamodel::Enumeration& enumeration, Element* element, hobs::HOBValue value,
                  const metamodel::Class& owner, unsigned id);

}  // namespace K2T::mi
