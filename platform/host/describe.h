// Descriptions for people: what a method takes, and what a value is.
#pragma once

#include <string>
#include <string_view>

struct hvArray;

namespace hobs {

class HOBMethodInfo;

/// The method as one would declare it: "cast(other: K2T.Object): K2T.Object".
std::string describe(const HOBMethodInfo& method);
// Values as messages name them: "the number 5", "the text 'x'", "a K2T.Model".
std::string describe(double value);
/// Whether a script's author may have meant the one by the other.
bool areEqualButForCase(std::string_view one, std::string_view other);
/// The shortest text that is this number and no other.
std::string toText(double value);
std::string describe(const hvArray* value);

}  // namespace hobs
