// Operators take a script's values and properties, and what C++ has beside them.
#pragma once

#include <compare>
#include <concepts>
#include <functional>
#include <ostream>
#include <string>
#include <type_traits>
#include <utility>

#include "platform/host/script.h"

namespace hobs {

// To compare values of different kinds is an error, but for those that are null. Beside a literal,
// a text stands for the literal of that name.

/// Numbers and texts are equal by value, lists by their elements, and other objects when they are
/// the same one or say that they are.
bool areEqual(const Value& one, const Value& other);
/// Numbers, texts and literals have their order. That of other objects means nothing, but stays.
std::partial_ordering compare(const Value& one, const Value& other);
/// The same for sorting, where it is an error that two values have no order.
std::partial_ordering order(const Value& one, const Value& other);
/// The order in sets and maps, where all kinds of values may come together.
bool isBefore(const Value& one, const Value& other);
/// The sum of two numbers, or two texts one behind the other.
Value sumOf(const Value& one, const Value& other);

template <class T>
concept Scripted = std::same_as<T, Value> || std::same_as<T, Property>;
template <class T>
concept Term = Scripted<T> || std::is_arithmetic_v<T>;
template <class One, class Other>
concept AnyScripted = Scripted<One> || Scripted<Other>;
template <class Other, class One>
concept ComparableWith =
    AnyScripted<One, Other> && std::convertible_to<One, Value> && std::convertible_to<Other, Value>;
template <class Other, class One>
concept CalculableWith = AnyScripted<One, Other> && Term<One> && Term<Other>;
/// What a variable or a property can be changed by.
template <class Other, class One>
concept ChangeOf =
    ComparableWith<Other, std::remove_cvref_t<One>> && Term<std::remove_cvref_t<One>>;

/// Only a property knows the line that an operator is in.
template <class One, class Other>
void findLine(const One& one, const Other& other) {
  if constexpr (std::same_as<One, Property>)
    Line::current = one.line();
  else if constexpr (std::same_as<Other, Property>)
    Line::current = other.line();
  else
    Line::current.isPassed = true;
}

template <class One, ComparableWith<One> Other>
[[nodiscard]] bool operator==(const One& one, const Other& other) {
  findLine(one, other);
  return areEqual(one, other);
}
template <class One, ComparableWith<One> Other>
std::partial_ordering operator<=>(const One& one, const Other& other) {
  findLine(one, other);
  if constexpr (Scripted<One> && Scripted<Other>)
    return order(one, other);
  else
    return compare(one, other);
}

// What is calculated is a value, too. So it has all its digits, and no `int` takes half of it.

/// What is there to calculate with.
template <class T>
Value termOf(const T& given) {
  if constexpr (std::same_as<T, Property>)
    return given.readSet(Line::current);
  else
    return given;
}
template <class Operation, class One, class Other>
Value calculate(const One& one, const Other& other) {
  findLine(one, other);
  return Operation()(termOf(one).number(Line::current), termOf(other).number(Line::current));
}
template <class One, CalculableWith<One> Other>
Value operator-(const One& one, const Other& other) {
  return calculate<std::minus<>>(one, other);
}
template <class One, CalculableWith<One> Other>
Value operator*(const One& one, const Other& other) {
  return calculate<std::multiplies<>>(one, other);
}
template <class One, CalculableWith<One> Other>
Value operator/(const One& one, const Other& other) {
  return calculate<std::divides<>>(one, other);
}
/// Beside a text of C++, a number is a text as well.
template <class One, ComparableWith<One> Other>
auto operator+(const One& one, const Other& other) {
  findLine(one, other);
  if constexpr (Utf8<One> || Utf8<Other>)
    return termOf(one).text(Line::current) + termOf(other).text(Line::current);
  else
    return sumOf(termOf(one), termOf(other));
}

template <class One>
void change(One&& one, const Value& value) {
  using Changed = std::remove_reference_t<One>;
  if constexpr (std::is_arithmetic_v<Changed>)
    one = value.as<Changed>(Line::current);
  else
    std::forward<One>(one) = value;
}
template <class One, ChangeOf<One> Other>
void operator+=(One&& one, const Other& other) {
  change(std::forward<One>(one), one + other);
}
template <class One, ChangeOf<One> Other>
void operator-=(One&& one, const Other& other) {
  change(std::forward<One>(one), one - other);
}
template <class One, ChangeOf<One> Other>
void operator*=(One&& one, const Other& other) {
  change(std::forward<One>(one), one * other);
}
template <class One, ChangeOf<One> Other>
void operator/=(One&& one, const Other& other) {
  change(std::forward<One>(one), one / other);
}

/// A list that is a property goes through views as one in a variable does.
template <class View>
auto operator|(const Property& list, const View& view) -> decltype(list.read() | view) {
  return list.read() | view;
}

/// What other languages answer if there is nothing before the `||`. Here, it would always be
/// `true`.
template <class T>
concept Fallback = std::convertible_to<T, Value> && !Scripted<T> && !std::same_as<T, bool>;
template <Scripted One, Fallback Other>
bool operator||(const One&, const Other&) = delete;  // Write `one ? one.text() : other`.

/// Prints a text, a number or a literal as it is, nothing for nothing, and says of all else what it
/// is. A number has all its digits, unless the stream has a format.
std::ostream& operator<<(std::ostream& out, const Value& value);
inline std::ostream& operator<<(std::ostream& out, const Property& property) {
  return out << property.read();
}

}  // namespace hobs

template <>
struct std::less<hobs::Value> {
  bool operator()(const hobs::Value& one, const hobs::Value& other) const {
    return hobs::isBefore(one, other);
  }
};
