// The host's array value: everything in a script but single numbers and logicals.
#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>

/// What an array's elements are. Native modules know these codes, so they are fixed.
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
  /// Whether this is the array part of a `HOBInterface`.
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

inline std::size_t hvArrayElementCount(const hvArray* array) {
  return std::size_t{array->rows} * array->columns;
}

/// A new array of zeros. For objects, call `omCreateArray`.
hvArray* hvCreateNumericMatrix(std::size_t rows, std::size_t columns, hvClass classId);
hvArray* hvCreateString_UTF16(std::u16string_view text);
/// The one empty array that stands for "nothing" in calls. Nobody has to keep or destroy it.
hvArray* hvEmptyArray() noexcept;
/// Drops one reference to the array; with the last one, the array is destroyed.
void hvDestroyArray(hvArray* array) noexcept;

namespace matrix {
/// The text of a character array, and of any empty one; a host error for any other array.
std::u16string_view get_ustring(const hvArray* array);
}  // namespace matrix

namespace hobs {

/// How many arrays exist, host objects included. For tests.
extern std::size_t liveArrays;
/// Frees the array's memory. The objects in it have been released before.
void releaseMemory(hvArray* array) noexcept;

/// The number at the index; an error if the array's elements are no numbers.
double numberAt(const hvArray* array, std::size_t index);
void setNumberAt(hvArray* array, std::size_t index, double number);
/// Whether an integer of so many binary digits, besides its sign, can hold the number.
bool isWhole(double number, int digits = 31, bool isSigned = true);

}  // namespace hobs
