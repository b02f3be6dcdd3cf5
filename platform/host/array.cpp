/*
 * Creates and frees the host's arrays and gives access to their text and numbers. An array and its
 * elements share one block from the pool, whose size follows from the class and the shape; since
 * `releaseMemory` computes that size again, neither may change during the array's life.
 * `createArray` and `releaseMemory` keep `liveArrays` in step, and the static empty array stays
 * out of both. Numbers of all element types pass through `withNumbers`, which picks the C++ type.
 */
#include "platform/host/array.h"

#include <cmath>
#include <cstring>
#include <new>

#include "platform/host/describe.h"
#include "platform/host/errors.h"
#include "platform/host/pool.h"

std::size_t hobs::liveArrays = 0;

namespace {

// It isn't const because callers get a plain `hvArray*`. With `constinit` it is ready before any
// dynamic initialisation runs.
constinit hvArray empty(hvClass::Double, 0, 0, nullptr);

std::size_t elementSize(hvClass classId) {
  switch (classId) {
    case hvClass::Logical:
    case hvClass::Int8:
      return 1;
    case hvClass::Char:
    case hvClass::Int16:
      return 2;
    case hvClass::Single:
    case hvClass::Int32:
      return 4;
    // This covers `Double`, `Int64` and `Object`.
    default:
      return 8;
  }
}

/// An array whose elements lie right behind it, in the same piece of memory.
hvArray* createArray(hvClass classId, std::size_t rows, std::size_t columns, std::size_t size) {
  // With a header of 24 bytes, a 2 by 3 array of `Int16` takes 24 + 6 * 2 = 36 bytes.
  void* memory = hobs::Pool::allocate(sizeof(hvArray) + rows * columns * size);
  ++hobs::liveArrays;
  return new (memory) hvArray(classId, rows, columns, static_cast<hvArray*>(memory) + 1);
}

}  // namespace

hvArray* hvCreateNumericMatrix(std::size_t rows, std::size_t columns, hvClass classId) {
  const std::size_t size = elementSize(classId);
  hvArray* array = createArray(classId, rows, columns, size);
  std::memset(array->data, 0, rows * columns * size);
  return array;
}

hvArray* hvCreateString_UTF16(std::u16string_view text) {
  // An empty text becomes 0 by 0, and "abc" 1 by 3. Columns count UTF-16 units, and no terminator
  // is stored.
  hvArray* array = createArray(hvClass::Char, text.empty() ? 0 : 1, text.size(), sizeof(char16_t));
  text.copy(static_cast<char16_t*>(array->data), text.size());
  return array;
}

hvArray* hvEmptyArray() noexcept {
  return &empty;
}

void hobs::releaseMemory(hvArray* array) noexcept {
  // The empty array has static storage and was never counted, so it must not reach the pool.
  if (array == &empty) return;
  --liveArrays;
  Pool::release(array, sizeof(hvArray) + hvArrayElementCount(array) * elementSize(array->classId));
}

std::u16string_view matrix::get_ustring(const hvArray* array) {
  // This comes before the class check, so an empty array of numbers also reads as an empty text.
  if (hvArrayElementCount(array) == 0) return {};
  if (array->classId != hvClass::Char)
    throw hobs::Error("A text was expected, not " + hobs::describe(array));
  // The view points into the array and is valid only as long as the array lives.
  return {static_cast<const char16_t*>(array->data), hvArrayElementCount(array)};
}

namespace hobs {

namespace {

/// Calls `work` with a pointer to the array's elements, typed as they are.
template <class Work>
auto withNumbers(const hvArray* array, Work work) {
  switch (array->classId) {
    case hvClass::Logical:
      return work(static_cast<bool*>(array->data));
    case hvClass::Double:
      return work(static_cast<double*>(array->data));
    case hvClass::Single:
      return work(static_cast<float*>(array->data));
    case hvClass::Int8:
      return work(static_cast<std::int8_t*>(array->data));
    case hvClass::Int16:
      return work(static_cast<std::int16_t*>(array->data));
    case hvClass::Int32:
      return work(static_cast<std::int32_t*>(array->data));
    case hvClass::Int64:
      return work(static_cast<std::int64_t*>(array->data));
    default:
      throw Error("A number was expected, not " + describe(array));
  }
}

}  // namespace

double numberAt(const hvArray* array, std::size_t index) {
  // An `Int64` beyond 2^53 may be rounded, as a double can't hold each of them.
  return withNumbers(array, [=](auto* numbers) { return static_cast<double>(numbers[index]); });
}

void setNumberAt(hvArray* array, std::size_t index, double number) {
  withNumbers(array, [=](auto* numbers) {
    // The cast drops fractions, so 2.7 is stored as 2 in an `Int32`, and turns any nonzero number
    // into true for a logical. A number outside an integer type's range is undefined here, so test
    // it with `isWhole` first.
    numbers[index] = static_cast<std::remove_pointer_t<decltype(numbers)>>(number);
  });
}

bool isWhole(double number, int digits, bool isSigned) {
  const double limit = std::ldexp(1, digits);
  // With 31 digits and a sign, -2147483648 to 2147483647 pass. The upper bound is exclusive
  // because a power of two is exact in a double, while 2^63 - 1 is not. NaN fails the first
  // comparison, and infinities fail the bounds.
  return number == std::trunc(number) && number < limit && number >= (isSigned ? -limit : 0);
}

}  // namespace hobs
