// What `object["Name"]` gives: a property's value, and a way to set it.
#pragma once

#include <array>
#include <concepts>
#include <exception>
#include <ranges>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "script/value.h"

namespace hobs {

/// A property of an object: the value that it had where a line named it, and a way to set it.
///
/// It is read when somebody looks at it, or before anything is called or set. So a line that sets
/// it doesn't read it first. If it can't be read, it is an error to look at it.
class Property {
 public:
  Property(const Value& object, const Member& member)
      : object_(object), meaning_(member.propertyOf(object_.object())), line_(member.line()) {
    readUnread();
    unread = this;
  }
  Property(const Property& other)
      : object_(other.object_), meaning_(other.meaning_), line_(other.line_), value_(other) {}
  ~Property() {
    if (unread == this) unread = nullptr;
  }

  void operator=(const Value& value) &&;
  void operator=(const Property& other) && { std::move(*this) = other.value(); }
  /// Makes the value here, where the line is known to errors.
  template <std::convertible_to<Value> Given>
  void operator=(const Given& given) && {
    std::move(*this) = Value(given);
  }
  template <class Given>
  void operator=(const Given&) & = delete;  // Write `object["Name"] = ...`, or `Value` for `auto`.

  /// The value; an error if the property can't be read.
  const Value& value() const {
    if (unread == this) readUnread();
    if (failure_) std::rethrow_exception(failure_);
    return value_;
  }
  /// The value; an error if the property isn't set.
  const Value& neededValue(const Line& line) const {
    if (!isSet()) throwNotSet(line);
    return value_;
  }
  const Line& line() const { return line_; }

  // All that scripts do with a `Value`, done with the property's. Errors say if it isn't set.

  Property operator[](const Member& member) const { return neededValue(member.line())[member]; }
  Property operator[](int) const = delete;  // Write `["Name"]`, or `.call("at", 1)` for the first.
  template <class... Arguments>
  Value call(const Member& method, const Arguments&... arguments) const {
    Line::current = method.line();
    return callMember(method, std::array{value(), Value(arguments)...});
  }
  Walk begin(const Line& line = Line::here()) const {
    const Line& known = isInScript(line) ? line : line_;
    return neededValue(known).begin(known);
  }
  Walk end() const { return {}; }
  int size(const Line& line = Line::here()) const {
    const Line& known = isInScript(line) ? line : line_;
    return neededValue(known).size(known);
  }
  Value read() const { return value(); }
  bool isList() const { return value().isList(); }
  bool isNull() const { return value().isNull(); }
  bool isEmpty() const { return value().isEmpty(); }
  bool isText() const { return value().isText(); }
  bool isNumber() const { return value().isNumber(); }
  bool isObject() const { return value().isObject(); }
  HOBInterface& object() const { return neededObject(Line::current).object(); }
  ClassName className(const Line& line = Line::here()) const {
    return neededObject(line).className(line);
  }
  double number(const Line& line = Line::here()) const { return neededValue(line).number(line); }
  const std::string text(const Line& line = Line::here()) const {
    return neededValue(line).text(line);
  }
  std::string describe() const { return value().describe(); }
  template <Convertible T>
  operator T() const {
    if constexpr (std::same_as<T, bool>) return static_cast<bool>(value());
    return neededValue(line_).template as<T>(line_);
  }
  operator std::vector<Value>() const { return {begin(line_), end()}; }

  /// Reads the last property that a line named, unless somebody has looked at it. Call this before
  /// any call or change.
  static void readUnread() noexcept {
    if (unread) [[unlikely]]
      unread->readNow();
  }

 private:
  /// Never defined. It keeps `event ? event["Period"] : 0`, which would be an `int`, from
  /// compiling.
  template <std::same_as<int> Zero>
  Property(Zero);

  void readNow() const noexcept;
  bool isSet() const { return !value().refersToNothing() || meaning_.form == Form::Text; }
  /// `why` is the error that using the value gave.
  [[noreturn]] void throwNotSet(const Line& line, const std::string& why = {}) const;
  /// The value, for what needs an object. A null reference will do: it has a class, and methods
  /// such as `isvalid`.
  const Value& neededObject(const Line& line) const {
    return value().isObject() ? value_ : neededValue(line);
  }
  Value callMember(const Member& method, std::span<const Value> given) const;

  /// The property that a line has named, but nobody has looked at yet; or null.
  static const Property* unread;

  Value object_;
  Member::Meaning meaning_;
  Line line_;
  mutable Value value_;
  /// The error that reading gave, or null.
  mutable std::exception_ptr failure_;
};

inline Value::Value(const Property& property) : Value(property.value()) {}
inline Property Value::operator[](const Member& member) const {
  Line::current = member.line();
  return {*this, member};
}

}  // namespace hobs

// A walk keeps its own copy of the list, so the list may be a temporary.
template <>
inline constexpr bool std::ranges::enable_borrowed_range<hobs::Property> = true;
