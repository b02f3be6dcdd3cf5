// Texts as people read and spell them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace hobs {

std::string toUtf8(std::u16string_view text);
/// A text in a message, cut if it is long: 'Vehicle'.
std::string quote(std::u16string_view text);
/// An error when the text is no UTF-8.
std::u16string toUtf16(std::string_view text);
/// A text that is this number and no other.
std::string toText(double value);

// What messages say of a name that isn't there. Names may have packages before them.
/// ". Did you mean 'port.ClientPort'?", or nothing when no known name is near.
std::string suggest(std::string_view name, const std::vector<std::string_view>& known);
/// The same, but when none is near, ". There are Implicit, Explicit": all that are listed, unless
/// they are more than people read.
std::string suggest(std::string_view name, const std::vector<std::string_view>& known,
                    const std::vector<std::string_view>& listed);
/// The same for a text that was given in the place of a literal, and how to get one.
std::string suggestLiteral(std::string_view text, std::string_view enumeration,
                           const std::vector<std::string_view>& literals);

}  // namespace hobs
