// Texts as people read and spell them.
#pragma once

#include <string>
#include <string_view>

namespace hobs {

std::string toUtf8(std::u16string_view text);
/// An error when the text is no UTF-8.
std::u16string toUtf16(const std::string& text);
/// The shortest text that is this number and no other.
std::string toText(double value);
/// Whether a script's author may have meant the one by the other.
bool areEqualButForCase(std::string_view one, std::string_view other);

}  // namespace hobs
