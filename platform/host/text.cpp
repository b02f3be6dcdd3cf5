/*
 * Converts texts between UTF-8 and UTF-16, prints numbers, and words the hints that errors give
 * about a misspelled name. The hints rest on findNearest, which compares the last parts of dotted
 * names and lets the part before decide between equals. Nothing is kept between calls. Inside,
 * names are passed as views into the caller's strings and copied into the finished text.
 */
#include "platform/host/text.h"

#include <algorithm>
#include <boost/locale/encoding_utf.hpp>
#include <boost/nowide/utf/convert.hpp>
#include <cctype>
#include <charconv>
#include <cmath>
#include <iterator>
#include <numeric>
#include <utility>

#include "platform/host/errors.h"

namespace hobs {

std::string toUtf8(std::u16string_view text) {
  return boost::nowide::utf::convert_string<char>(text.data(), text.data() + text.size());
}

std::string quote(std::u16string_view text) {
  constexpr std::size_t longest = 40;
  // The cut counts UTF-16 units and may split a surrogate pair. Boost.Nowide then puts in a
  // replacement character instead of failing.
  return "'" + toUtf8(text.substr(0, longest)) + (text.size() > longest ? "...'" : "'");
}

std::u16string toUtf16(std::string_view text) try {
  using namespace boost::locale::conv;
  // `stop` makes Boost throw at a malformed sequence, where the default would skip it.
  return utf_to_utf<char16_t>(text.data(), text.data() + text.size(), stop);
} catch (const boost::locale::conv::conversion_error&) {
  // Bytes that are no UTF-8 can't go into a message as they are, so whatever is not printable
  // ASCII becomes a question mark.
  std::string readable(text.substr(0, 40));
  std::ranges::replace_if(
      readable, [](char letter) { return letter < ' ' || letter > '~'; }, '?');
  throw Error("The text '" + readable + "' is no UTF-8");
}

std::string toText(double value) {
  // The longest plain number takes 24 characters: a sign, "0.", four zeros and 17 digits.
  char text[32];
  // `general` alone would make "1e+06" of 1000000. Up to 2^53, each whole number has a `double`.
  const bool isPlain = value == 0 || (std::abs(value) >= 1e-5 && std::abs(value) <= 0x1p53);
  const auto format = isPlain ? std::chars_format::fixed : std::chars_format::general;
  return {text, std::to_chars(text, std::end(text), value, format).ptr};
}

namespace {

/// How many letters are wrong, missing or too many.
std::size_t countMistakes(std::string_view one, std::string_view other) {
  // One row of the edit distance table: counts[i] is the cost of turning the letters of `one` seen
  // so far into the first i of `other`. Case is ignored, and two swapped letters count as 2.
  std::vector<std::size_t> counts(other.size() + 1);
  std::iota(counts.begin(), counts.end(), 0);
  for (unsigned char letter : one) {
    std::size_t changed = counts[0]++;
    for (std::size_t i = 0; i < other.size(); ++i) {
      changed += std::tolower(letter) != std::tolower(static_cast<unsigned char>(other[i]));
      // The exchange hands out the old entry, which is the diagonal neighbour for the next column.
      changed = std::exchange(counts[i + 1], std::min({changed, counts[i] + 1, counts[i + 1] + 1}));
    }
  }
  return counts.back();
}

/// The last part of a name, and the one before it.
std::pair<std::string_view, std::string_view> split(std::string_view name) {
  // Without a dot, rfind gives npos, and adding 1 wraps it to 0: the whole name is the last part.
  // "a.b.C" gives "C" and "b".
  const std::size_t start = name.rfind('.') + 1;
  const std::string_view above = name.substr(0, start > 0 ? start - 1 : 0);
  return {name.substr(start), above.substr(above.rfind('.') + 1)};
}

/// The known name that may have been meant, or empty.
std::string_view findNearest(std::string_view name, const std::vector<std::string_view>& known) {
  const auto [shortName, package] = split(name);
  // At first a limit: only fewer mistakes count. Of equally near names, the nearest package's is
  // meant.
  std::pair fewest(std::min<std::size_t>(3, (shortName.size() + 4) / 3), std::size_t{0});
  std::string_view nearest;
  for (std::string_view candidate : known) {
    const auto [itsShortName, itsPackage] = split(candidate);
    // Skip names that are too long or too short: most are.
    if (itsShortName.size() > shortName.size() + fewest.first ||
        shortName.size() > itsShortName.size() + fewest.first)
      continue;
    const std::size_t mistakes = countMistakes(shortName, itsShortName);
    if (mistakes > fewest.first) continue;
    const std::pair found(mistakes, countMistakes(package, itsPackage));
    // Pairs compare by mistakes first, then by package. On a full tie the earlier name stays.
    if (found < fewest) {
      fewest = found;
      nearest = candidate;
    }
  }
  return nearest;
}

}  // namespace

std::string suggest(std::string_view name, const std::vector<std::string_view>& known,
                    const std::vector<std::string_view>& listed) {
  const std::string_view nearest = findNearest(name, known);
  if (!nearest.empty()) return ". Did you mean '" + std::string(nearest) + "'?";
  std::string text;
  // More than 50 names would swamp the message, so none are listed then.
  if (listed.size() <= 50)
    for (std::string_view other : listed)
      text.append(text.empty() ? ". There are " : ", ").append(other);
  return text;
}

std::string suggestLiteral(std::string_view text, std::string_view enumeration,
                           const std::vector<std::string_view>& literals) {
  // Has to outlive `nearest`, which is a view into one of these strings.
  std::vector<std::string> fullNames;
  for (std::string_view literal : literals)
    fullNames.push_back(std::string(enumeration).append(".").append(literal));
  const std::string_view nearest = findNearest(text, {fullNames.begin(), fullNames.end()});
  if (!nearest.empty()) return ". Did you mean host.call(\"" + std::string(nearest) + "\")?";
  // With no known names, suggest goes straight to listing the literals. front() needs at least one
  // literal.
  return suggest(text, {}, literals) + ". The first one is host.call(\"" + fullNames.front() +
         "\")";
}

}  // namespace hobs
