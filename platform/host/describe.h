// Descriptions for people: what a method takes, and what a value is.
#pragma once

#include <string>

struct hvArray;

namespace hobs {

class HOBMethodInfo;

/// The method as one would declare it: "cast(other: K2T.Object): K2T.Object".
std::string describe(const HOBMethodInfo& method);
// Values as messages name them: "the number 5", "the text 'x'", "a K2T.Model".
std::string describe(double value);
std::string describe(const hvArray* value);

}  // namespace hobs
