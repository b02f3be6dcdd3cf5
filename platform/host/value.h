// A value on its way between host and native code. What the 64 bits mean follows from the declared
// type.
#pragma once

#include <bit>
#include <cstdint>

#include "platform/host/array.h"

namespace hobs {

class HOBValue {
 public:
  constexpr HOBValue() = default;
  constexpr explicit HOBValue(std::uint64_t word) : word_(word) {}

  static HOBValue of(bool value) { return HOBValue(std::uint64_t{value}); }
  static HOBValue of(std::int32_t value) {
    return HOBValue(static_cast<std::uint64_t>(std::int64_t{value}));
  }
  static HOBValue of(double value) { return HOBValue(std::bit_cast<std::uint64_t>(value)); }
  static HOBValue of(hvArray* value) { return HOBValue(reinterpret_cast<std::uint64_t>(value)); }

  bool logical() const { return word_ != 0; }
  std::int32_t integer() const { return static_cast<std::int32_t>(word_); }
  double real() const { return std::bit_cast<double>(word_); }
  /// The array, or `hvEmptyArray()`, which means "nothing".
  hvArray* array() const { return word_ ? knownArray() : hvEmptyArray(); }
  /// The array, or null.
  hvArray* knownArray() const { return reinterpret_cast<hvArray*>(word_); }

 private:
  std::uint64_t word_ = 0;
};

}  // namespace hobs
