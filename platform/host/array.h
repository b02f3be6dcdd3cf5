// The host's array value: everything in a script that is not a plain number is one.
#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>

/// What an array's elements are. The numbers that native modules pass are fixed.
enum class hvClass : std::uint8_t {
  Logical = 3,
  Char = 4,
  Double = 6,
  Single = 7,
  Int8 = 8,
  Int16 = 9,
  Int32 = 12,
  Int64 = 13,
  Object = 14,
};

struct hvArray {
  hvClass classId;
  /// It is the array part of a host object.
  bool isHostObject = false;
  std::uint32_t references = 1;
  std::uint32_t rows;
  std::uint32_t columns;
  void* data;

  constexpr hvArray(hvClass classId, std::size_t rows, std::size_t columns, void* data)
      : classId(classId),
        rows(static_cast<std::uint32_t>(rows)),
        columns(static_cast<std::uint32_t>(columns)),
        data(data) {}
};

/// The product of the dimensions.
inline std::size_t hvArrayElementCount(const hvArray* array) {
  return std::size_t{array->rows} * array->columns;
}

/// A new array of zeros.
hvArray* hvCreateNumericMatrix(std::size_t rows, std::size_t columns, hvClass classId);
hvArray* hvCreateString_UTF16(std::u16string_view text);
/// The array without elements that stands for "nothing" in a call. There is one for all: whoever
/// answers it needs no hold on it, and no `hvDestroyArray` destroys it.
hvArray* hvEmptyArray() noexcept;
/// Gives back one hold on the array; the last one destroys it.
void hvDestroyArray(hvArray* array) noexcept;

namespace matrix {
/// The text of a character array; a host error for any other array.
std::u16string_view get_ustring(const hvArray* array);
}  // namespace matrix

namespace hobs {

/// How many arrays are alive, host objects included.
extern std::size_t liveArrays;
/// Frees an array that holds nothing any more.
void releaseMemory(hvArray* array) noexcept;

/// A number in an array; an error when the array's elements are no numbers.
double numberAt(const hvArray* array, std::size_t index);
void setNumberAt(hvArray* array, std::size_t index, double number);

}  // namespace hobs
