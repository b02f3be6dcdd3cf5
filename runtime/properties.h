// Property descriptions: how scripts read and write the values of an element.
#pragma once

#include <memory>

#include "metamodel/class.h"
#include "platform/host/descriptions.h"

namespace K2T::mi {

/// The description of one of a class's own properties.
std::unique_ptr<hobs::HOBPropInfo> makeProperty(const metamodel::Property& property);

}  // namespace K2T::mi
