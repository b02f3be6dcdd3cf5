// Operators for a script's values and properties, with one another and with values of C++.
#pragma once

#include <math.h>  // Unlike <cmath>, it lets `abs(period - 0.01)` keep its fraction.

#include <compare>
#include <concepts>
#include <functional>
#include <ostream>
#include <string>
#include <type_traits>
#include <utility>

#include "script/property.h"

namespace hobs {

// Numbers, texts and objects can't be compared with one another: an error, unless one
// `hasNoElements`. Beside a literal, a text stands for the literal of that name.

/// Numbers and texts are equal by value, lists by their elements, and other objects when they are
/// the same one or say that they are.
bool areEqual(const Value& one, const Value& other);
/// Numbers, texts and literals have an order of their own. Other objects have one that means
/// nothing but doesn't change. With `isForSorting`, values without an order are an error.
std::partial_ordering compare(const Value& one, const Value& other, bool isForSorting);
/// The order in sets and maps. They may mix all kinds of values, but not texts with literals.
bool isBefore(const Value& one, const Value& other);
/// The sum of two numbers, or two texts one behind the other.
Value sumOf(const Value& one, const Value& other);
std::string join(const Value& one, const Value& other);

template <class T>
concept Scripted = std::same_as<T, Value> || std::same_as<T, Property>;
template <class One, class Other>
inline constexpr bool isAnyScripted = Scripted<One> || Scripted<Other>;
/// What may stand beside a `One` in an operator.
template <class Other, class One>
concept OperandWith = isAnyScripted<One, Other> && std::convertible_to<One, Value> &&
    std::convertible_to<Other, Value>;

/// Notes the line for errors. Operators can't take it as an argument, so only a property brings it.
template <class One, class Other>
void noteLine(const One& one, const Other& other) {
  if constexpr (std::same_as<One, Property>)
    Line::current = one.line();
  else if constexpr (std::same_as<Other, Property>)
    Line::current = other.line();
  else
    Line::current.isPassed = true;
}

template <class One, OperandWith<One> Other>
[[nodiscard]] bool operator==(const One& one, const Other& other) {
  noteLine(one, other);
  return areEqual(one, other);
}
template <class One, OperandWith<One> Other>
std::partial_ordering operator<=>(const One& one, const Other& other) {
  noteLine(one, other);
  return compare(one, other, Scripted<One> && Scripted<Other>);
}

// Results are values too, not numbers of C++: they print all digits, and don't lose any in an
// `int`.

/// What an operator calculates with: an error for a property that isn't set.
template <class T>
Value operandOf(const T& given) {
  if constexpr (std::same_as<T, Property>)
    return given.neededValue(Line::current);
  else
    return given;
}
template <class One, class Other, class Operation>
Value calculate(const One& one, const Other& other, Operation operation) {
  noteLine(one, other);
  const double first = operandOf(one).number(Line::current);
  return operation(first, operandOf(other).number(Line::current));
}
template <class One, OperandWith<One> Other>
Value operator-(const One& one, const Other& other) {
  return calculate(one, other, std::minus());
}
template <class One, OperandWith<One> Other>
Value operator*(const One& one, const Other& other) {
  return calculate(one, other, std::multiplies());
}
template <class One, OperandWith<One> Other>
Value operator/(const One& one, const Other& other) {
  return calculate(one, other, std::divides());
}
/// Added to a text of C++, a number becomes text.
template <class One, OperandWith<One> Other>
auto operator+(const One& one, const Other& other) {
  noteLine(one, other);
  if constexpr (Text<One> || Text<Other>)
    return join(operandOf(one), operandOf(other));
  else
    return sumOf(operandOf(one), operandOf(other));
}

/// Sets a number of C++, a variable or a property to what was calculated.
template <class One>
void change(One&& one, const Value& result) {
  using Changed = std::remove_reference_t<One>;
  if constexpr (std::is_arithmetic_v<Changed>)
    one = result.as<Changed>(Line::current);
  else
    std::forward<One>(one) = result;
}
/// Texts of C++ have a `+=` of their own.
template <class T>
concept NoText = !Text<T>;
template <NoText One, OperandWith<std::remove_cvref_t<One>> Other>
void operator+=(One&& one, const Other& other) {
  change(std::forward<One>(one), one + other);
}
template <std::same_as<Value> One, OperandWith<One> Other>
void operator+=(const One&, const Other&) = delete;  // Call a list's `append`, or drop `const`.
template <class One, OperandWith<std::remove_cvref_t<One>> Other>
void operator-=(One&& one, const Other& other) {
  change(std::forward<One>(one), one - other);
}
template <class One, OperandWith<std::remove_cvref_t<One>> Other>
void operator*=(One&& one, const Other& other) {
  change(std::forward<One>(one), one * other);
}
template <class One, OperandWith<std::remove_cvref_t<One>> Other>
void operator/=(One&& one, const Other& other) {
  change(std::forward<One>(one), one / other);
}

/// `object["List"] | view` works as `list | view` does.
template <class View>
auto operator|(const Property& list, const View& view) -> decltype(Value(list) | view) {
  return Value(list) | view;
}

template <class T>
concept Fallback = std::convertible_to<T, Value> && !Scripted<T> && !std::same_as<T, bool>;
/// `name || "none"`: other languages give "none" if there is no name, C++ would always give `true`.
template <Scripted One, Fallback Other>
bool operator||(const One&, const Other&) = delete;  // Write `one ? one.text() : other`.

/// `std::cout << port["Name"], port["Owner"]` would print only the first value, and `return
/// port["Name"], port["Owner"]` would return only the last one.
template <class One, class Other>
requires std::same_as<One, Property> || std::same_as<Other, Property>
void operator,(const One&, const Other&) = delete;  // Write `<<`, or return a `std::pair`.

/// Prints a text, a number or a literal as it is, nothing for nothing, and says of all else what it
/// is. A number has all its digits, unless the stream has a format.
std::ostream& operator<<(std::ostream& out, const Value& value);
inline std::ostream& operator<<(std::ostream& out, const Property& property) {
  return out << property.value();
}

}  // namespace hobs

template <>
struct std::less<hobs::Value> {
  bool operator()(const hobs::Value& one, const hobs::Value& other) const {
    return hobs::isBefore(one, other);
  }
};
