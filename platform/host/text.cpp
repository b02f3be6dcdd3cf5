#include "platform/host/text.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <filesystem>
#include <iterator>

#include "platform/host/errors.h"

namespace hobs {

std::string toUtf8(std::u16string_view text) {
  std::string result;
  for (std::size_t i = 0; i < text.size(); ++i) {
    char32_t code = text[i];
    const bool isPair =
        (code & 0xFC00) == 0xD800 && i + 1 < text.size() && (text[i + 1] & 0xFC00) == 0xDC00;
    if (isPair)
      code = 0x10000 + ((code & 0x3FF) << 10) + (text[++i] & 0x3FF);
    else if ((code & 0xF800) == 0xD800)
      code = 0xFFFD;
    if (code < 0x80) {
      result += static_cast<char>(code);
      continue;
    }
    const int following = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    result += static_cast<char>((0xFF00 >> (following + 1)) | (code >> (6 * following)));
    for (int left = following; left-- > 0;)
      result += static_cast<char>(0x80 | ((code >> (6 * left)) & 0x3F));
  }
  return result;
}

std::u16string toUtf16(const std::string& text) try {
  // All other conversions of the standard library are deprecated.
  return std::filesystem::path(text).u16string();
} catch (const std::filesystem::filesystem_error&) {
  throw Error("The text is no UTF-8");
}

bool areEqualButForCase(std::string_view one, std::string_view other) {
  const auto lower = [](unsigned char letter) { return std::tolower(letter); };
  return std::ranges::equal(one, other, {}, lower, lower);
}

std::string toText(double value) {
  char text[32];
  return {text, std::to_chars(text, std::end(text), value).ptr};
}

}  // namespace hobs
