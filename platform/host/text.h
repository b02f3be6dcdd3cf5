// Text encodings, numbers as text, and suggestions for misspelt names.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace hobs {

std::string toUtf8(std::u16string_view text);
/// The text in quotation marks, cut if it is long: 'Vehicle'.
std::string quote(std::u16string_view text);
/// An error if the text is no UTF-8.
std::u16string toUtf16(std::string_view text);
/// The number as people write it, with all its digits.
std::string toText(double value);

// What messages add for a name that doesn't exist. Names may have packages before them.
/// ". Did you mean 'port.ClientPort'?" If no known name is near, ". There are Implicit, Explicit":
/// all listed names, unless they are more than people read; or empty.
std::string suggest(std::string_view name, const std::vector<std::string_view>& known,
                    const std::vector<std::string_view>& listed = {});
/// For a text that was given in the place of a literal: how to get the literal.
std::string suggestLiteral(std::string_view text, std::string_view enumeration,
                           const std::vector<std::string_view>& literals);

}  // namespace hobs
