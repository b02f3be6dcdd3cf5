// A value as elements and sequences keep it: a number, the code of a literal, or a pointer.
#pragma once

#include <bit>
#include <cstdint>
#include <string_view>
#include <type_traits>

namespace K2T {

class Word {
 public:
  constexpr Word() = default;
  constexpr Word(double value) : bits_(std::bit_cast<std::int64_t>(value)) {}
  constexpr Word(std::int32_t value) : bits_(value) {}
  constexpr Word(bool value) : bits_(value) {}
  template <class T>
  Word(T* value) : bits_(reinterpret_cast<std::int64_t>(value)) {}

  template <class T>
  T as() const {
    if constexpr (std::is_pointer_v<T>)
      return reinterpret_cast<T>(bits_);
    else if constexpr (std::is_same_v<T, double>)
      return std::bit_cast<double>(bits_);
    else
      return static_cast<T>(bits_);
  }

  friend constexpr bool operator==(Word, Word) = default;

 private:
  std::int64_t bits_ = 0;
};

/// A value on its way into the kernel: a word, or a text, which only the kernel turns into a word.
struct Input {
  Word word;
  std::u16string_view text;
};

}  // namespace K2T
