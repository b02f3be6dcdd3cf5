// Methods, types and values as messages describe them.
#pragma once

#include <string>

#include "platform/host/name.h"

struct hvArray;

namespace hobs {

class HOBMethodInfo;

/// A declared type: "char vector" for any text, "int32 scalar or empty" for "k2tint32".
std::string describe(Name type);
/// The method as one would declare it: "cast(other: K2T.Object): K2T.Object".
std::string describe(const HOBMethodInfo& method);
// "the number 5", "the text 'x'", "a K2T.Model".
std::string describe(double value);
std::string describe(const hvArray* value);

}  // namespace hobs
