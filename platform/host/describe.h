// Descriptions for people: what a method takes, and what a package or a class offers.
#pragma once

#include <string>

#include "platform/host/class.h"

namespace hobs {

/// The method as one would declare it: "cast(other: K2T.Object): K2T.Object".
std::string describe(const HOBMethodInfo& method);
// Values as messages name them: "the number 5", "the text 'x'", "a K2T.Model".
std::string describe(double value);
std::string describe(const hvArray* value);
/// What the package or class of this name offers; an error when there is neither.
std::string describe(Name name);

}  // namespace hobs
