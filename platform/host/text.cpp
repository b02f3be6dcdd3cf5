#include "platform/host/text.h"

#include <algorithm>
#include <bit>
#include <cctype>
#include <charconv>
#include <cmath>
#include <iterator>
#include <numeric>
#include <utility>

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

std::string quote(std::u16string_view text) {
  constexpr std::size_t longest = 40;
  return "'" + toUtf8(text.substr(0, longest)) + (text.size() > longest ? "...'" : "'");
}

namespace {
[[noreturn]] void throwNoUtf8(std::string_view text) {
  std::string readable(text.substr(0, 40));
  std::ranges::replace_if(
      readable, [](char letter) { return letter < ' ' || letter > '~'; }, '?');
  throw Error("The text '" + readable + "' is no UTF-8");
}
}  // namespace

std::u16string toUtf16(std::string_view text) {
  std::u16string result;
  result.reserve(text.size());
  for (std::size_t i = 0; i < text.size();) {
    const auto first = static_cast<unsigned char>(text[i++]);
    if (first < 0x80) {
      result += first;
      continue;
    }
    // The first byte says how many follow; each of them has six bits.
    const int following = std::countl_one(first) - 1;
    bool isFine = following >= 1 && following <= 3 && text.size() - i >= std::size_t(following);
    char32_t code = first & (0x3F >> following);
    for (int left = isFine ? following : 0; left > 0; --left) {
      const auto next = static_cast<unsigned char>(text[i++]);
      isFine = isFine && (next & 0xC0) == 0x80;
      code = (code << 6) + (next & 0x3F);
    }
    // Nothing is written longer than it has to be, nor is half of a pair.
    constexpr char32_t least[] = {0, 0x80, 0x800, 0x10000};
    if (!isFine || code < least[following] || code > 0x10FFFF || (code & ~0x7FFu) == 0xD800)
      throwNoUtf8(text);
    if (code < 0x10000) {
      result += static_cast<char16_t>(code);
    } else {
      result += static_cast<char16_t>(0xD800 + ((code - 0x10000) >> 10));
      result += static_cast<char16_t>(0xDC00 + (code & 0x3FF));
    }
  }
  return result;
}

std::string toText(double value) {
  char text[32];
  // Shorter would sometimes be "5e+05".
  const bool isPlain = value == 0 || (std::abs(value) >= 1e-5 && std::abs(value) < 1e15);
  const auto format = isPlain ? std::chars_format::fixed : std::chars_format::general;
  return {text, std::to_chars(text, std::end(text), value, format).ptr};
}

namespace {

/// How many letters are wrong, missing or too many.
std::size_t countMistakes(std::string_view one, std::string_view other) {
  std::vector<std::size_t> counts(other.size() + 1);
  std::iota(counts.begin(), counts.end(), 0);
  for (unsigned char letter : one) {
    std::size_t changed = counts[0]++;
    for (std::size_t i = 0; i < other.size(); ++i) {
      changed += std::tolower(letter) != std::tolower(static_cast<unsigned char>(other[i]));
      changed = std::exchange(counts[i + 1], std::min({changed, counts[i] + 1, counts[i + 1] + 1}));
    }
  }
  return counts.back();
}

/// The last part of a name, and the one before it.
std::pair<std::string_view, std::string_view> split(std::string_view name) {
  const std::size_t start = name.rfind('.') + 1;
  const std::string_view above = name.substr(0, start > 0 ? start - 1 : 0);
  return {name.substr(start), above.substr(above.rfind('.') + 1)};
}

/// The one that may have been meant, or nothing.
std::string_view findNearest(std::string_view name, const std::vector<std::string_view>& known) {
  const auto [shortName, package] = split(name);
  // Of the names that are equally near, the one whose package is nearest is meant.
  std::pair fewest(std::min<std::size_t>(3, (shortName.size() + 4) / 3), std::size_t{0});
  std::string_view nearest;
  for (std::string_view candidate : known) {
    const auto [itsShortName, itsPackage] = split(candidate);
    // Most names are out of the question by their length.
    if (itsShortName.size() > shortName.size() + fewest.first ||
        shortName.size() > itsShortName.size() + fewest.first)
      continue;
    const std::size_t mistakes = countMistakes(shortName, itsShortName);
    if (mistakes > fewest.first) continue;
    const std::pair found(mistakes, countMistakes(package, itsPackage));
    if (found < fewest) {
      fewest = found;
      nearest = candidate;
    }
  }
  return nearest;
}

}  // namespace

std::string suggest(std::string_view name, const std::vector<std::string_view>& known) {
  const std::string_view nearest = findNearest(name, known);
  return nearest.empty() ? "" : ". Did you mean '" + std::string(nearest) + "'?";
}

std::string suggest(std::string_view name, const std::vector<std::string_view>& known,
                    const std::vector<std::string_view>& listed) {
  std::string text = suggest(name, known);
  if (!text.empty() || listed.size() > 50) return text;
  for (std::string_view other : listed)
    text.append(text.empty() ? ". There are " : ", ").append(other);
  return text;
}

std::string suggestLiteral(std::string_view text, std::string_view enumeration,
                           const std::vector<std::string_view>& literals) {
  std::vector<std::string> fullNames;
  for (std::string_view literal : literals)
    fullNames.push_back(std::string(enumeration).append(".").append(literal));
  const std::string_view nearest = findNearest(text, {fullNames.begin(), fullNames.end()});
  if (!nearest.empty()) return ". Did you mean host.call(\"" + std::string(nearest) + "\")?";
  return suggest(text, {}, literals) + ". The first one is host.call(\"" + fullNames.front() +
         "\")";
}

}  // namespace hobs
