// Values, properties and calls, in lines as short as a script's:
//
//   const Value package = host.call("Kestrix.metamodel.orvanta.common.Package", model, "Parts");
//   package["Name"] = "Components";
//   for (const Value element : package["PackagedElement"]) std::cout << element["Name"];
#pragma once

#include <array>
#include <boost/stl_interfaces/iterator_interface.hpp>
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <iterator>
#include <limits>
#include <memory>
#include <ranges>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "platform/host/class.h"
#include "platform/host/errors.h"
#include "platform/host/object.h"

namespace hobs {

class Property;
class Walk;

/// A text in UTF-8, as scripts have it, or in UTF-16, as the host has it.
template <class T>
concept Text = std::convertible_to<const T&, std::string_view> ||
    std::convertible_to<const T&, std::u16string_view>;

/// What a value becomes by itself. Other numbers have to be asked for, with `as<float>()`:
/// otherwise `std::round(value)`, `string = value` and `value["Name"]` would be ambiguous, the last
/// one as C++ also has `"Name"[1]`.
template <class T>
concept Convertible = std::same_as<T, double> || std::same_as<T, std::string> ||
    (std::integral<T> && !std::same_as<T, char> && !std::same_as<T, std::ptrdiff_t>);

/// Whether the line can be one of the script. Algorithms call `begin` and `size` in a header of the
/// C++ library.
bool isInScript(const Line& line);

/// A name in a line of a script: of a property, a method, or what the host is asked to call. It has
/// an inline cache: what the name meant for the last class that it was used on. Errors name the
/// line where it is written.
class Member {
 public:
  struct Meaning {
    const HOBPropInfo* info = nullptr;
    Form form = Form::Void;
  };

  Member(Name name, const Line& line = Line::here()) : name_(name), line_(line) {}
  template <std::convertible_to<std::string_view> T>
  Member(const T& name, const Line& line = Line::here()) : Member(Name(name), line) {}

  Name name() const { return name_; }
  const Line& line() const { return line_; }
  // A longer name keeps the line.
  friend Member operator+(std::string_view before, const Member& name) {
    return {Name(std::string(before).append(name.name_.text())), name.line_};
  }
  friend Member operator+(const Member& name, std::string_view behind) {
    return {Name(std::string(name.name_.text()).append(behind)), name.line_};
  }
  /// An error if the object's class has no such property.
  const Meaning& propertyOf(const HOBInterface& object) const {
    if (object.getClass().serial() != propertyClass_) findProperty(object);
    return property_;
  }
  const Overloads& methodsOf(const HOBClass& hostClass) const {
    if (hostClass.serial() != methodClass_) findMethods(hostClass);
    return *methods_;
  }

 private:
  void findProperty(const HOBInterface& object) const;
  void findMethods(const HOBClass& hostClass) const;

  Name name_;
  Line line_;
  // The serials of the classes; 0 before the first use.
  mutable std::uint64_t propertyClass_ = 0;
  mutable Meaning property_;
  mutable std::uint64_t methodClass_ = 0;
  mutable const Overloads* methods_ = nullptr;
};

/// The full name of a class. A comparison with a text that names no class, such as the short
/// "ClientPort", is an error: it would always be false.
struct ClassName : std::string_view {
  operator std::string() const { return std::string(begin(), end()); }
  friend bool operator==(ClassName name, std::string_view text);
  friend bool operator==(ClassName, ClassName) = default;
};

/// What a variable of a script holds: a number, a logical, a text, an object, or nothing.
class Value {
 public:
  Value() = default;
  Value(bool value) : form_(Form::Logical), word_(HOBValue::of(value)) {}
  Value(int value) : form_(Form::Integer), word_(HOBValue::of(std::int32_t{value})) {}
  Value(double value) : form_(Form::Real), word_(HOBValue::of(value)) {}
  template <std::integral Whole>
  Value(Whole value)
      : Value(std::in_range<int>(value) ? Value(static_cast<int>(value))
                                        : Value(static_cast<double>(value))) {
    // As a `double`, a longer number would be the same as its neighbours.
    constexpr auto limit = std::int64_t{1} << 53;
    if (std::cmp_less(value, -limit) || std::cmp_greater(value, limit))
      throwTooLong(std::to_string(value));
  }
  template <Text T>
  Value(const T& text) : Value(createText(text)) {}
  Value(char letter) : Value(std::string_view(&letter, 1)) {}
  Value(std::nullptr_t) {}
  Value(const void*) = delete;  // A pointer would pass for `true`.
  /// Takes over the caller's reference to the array.
  explicit Value(hvArray* array) : form_(Form::Object), word_(HOBValue::of(array)) {}
  /// A result of the declared type, taken over from the call.
  Value(Form declared, HOBValue result)
      : form_(isScalar(declared) ? declared : Form::Object),
        word_(isScalar(declared) ? result : HOBValue::of(result.array())) {
    if (declared == Form::Optional) unwrapNumber();
  }
  /// The value that the property had where a line named it.
  Value(const Property& property);
  static Value array(std::initializer_list<double> numbers, hvClass classId = hvClass::Double);
  static Value array(std::initializer_list<Value> objects);

  Value(const Value& other) : form_(other.form_), word_(other.word_) {
    if (asArray()) ++asArray()->references;
  }
  Value(Value&& other) noexcept
      : form_(std::exchange(other.form_, Form::Void)), word_(other.word_) {}
  Value& operator=(Value other) & noexcept {
    std::swap(form_, other.form_);
    std::swap(word_, other.word_);
    return *this;
  }
  Value& operator=(Value) && = delete;  // Write `list.call("replace", place, value)`.
  ~Value() {
    if (asArray()) hvDestroyArray(asArray());
  }

  Property operator[](const Member& member) const;
  Property operator[](int) const = delete;  // Write `["Name"]`, or `.call("at", 1)` for the first.
  template <class... Arguments>
  Value call(const Member& method, const Arguments&... arguments) const {
    Line::current = method.line();
    return callMember(method, std::array{*this, Value(arguments)...});
  }

  // A list can be walked: see `Walk`.
  Walk begin(const Line& line = Line::here()) const;
  Walk end() const;
  int size(const Line& line = Line::here()) const;
  bool isList() const;
  /// What is in the list now.
  operator std::vector<Value>() const;

  /// Whether this is no value, or an array without elements.
  bool hasNoElements() const;
  /// Whether this has no elements, or is a null reference.
  bool refersToNothing() const;
  /// Whether this refers to nothing, or is an object whose `isvalid` is false. Such a value is
  /// equal to `nullptr`.
  bool isNull() const;
  /// Whether this is null, or an empty list.
  bool isEmpty() const;
  bool isText() const { return asArray() && asArray()->classId == hvClass::Char; }
  /// Whether this is a number or a logical, also as an array of one.
  bool isNumber() const;
  /// Whether this is one object, or several.
  bool isObject() const { return asArray() && omGetArrayElement(asArray(), 0); }
  /// The only object; null if there is none, or several.
  HOBInterface* asObject() const {
    return isObject() && !omGetArrayElement(asArray(), 1) ? omGetArrayElement(asArray(), 0)
                                                          : nullptr;
  }
  /// The only object; an error if there is none, or several, or if its host has been closed.
  HOBInterface& object() const {
    hvArray* const array = asArray();
    HOBInterface& object =
        array && array->isHostObject ? static_cast<HOBInterface&>(*array) : objectInArray();
    object.getClass();
    return object;
  }
  ClassName className(const Line& line = Line::here()) const;
  double number(const Line& line = Line::here()) const {
    if (form() == Form::Integer) return word_.integer();
    if (form() == Form::Logical) return word_.logical();
    return form() == Form::Real ? word_.real() : numberInArray(line);
  }
  /// The text, a literal's name, or a number as it is printed. Constant, as changing the copy
  /// changes nothing.
  const std::string text(const Line& line = Line::here()) const;
  /// As a condition, a number is true unless it is 0, and all else unless it is empty.
  template <Convertible T>
  operator T() const {
    if constexpr (!std::same_as<T, bool>) Line::current.isPassed = true;
    return as<T>(Line::current);
  }
  /// The same, but errors name the line.
  template <class T>
  T as(const Line& line = Line::here()) const {
    if constexpr (std::same_as<T, bool>)
      return isNumber() ? number() != 0 : !isEmpty();
    else if constexpr (std::same_as<T, std::string>)
      return text(line);
    else if constexpr (std::integral<T>)
      return static_cast<T>(
          wholeNumber(std::numeric_limits<T>::digits, std::signed_integral<T>, line));
    else
      return static_cast<T>(number(line));
  }
  /// The value for messages: "the number 5", "a K2T.Model".
  std::string describe() const;

  // For the host, properties and operators.

  Form form() const { return form_; }
  HOBValue hostValue() const { return word_; }
  hvArray* asArray() const { return form_ == Form::Object ? word_.knownArray() : nullptr; }

  /// Calls a method of this value, with which `given` begins. `owner` is the object whose property
  /// this is, if known.
  Value callMember(const Member& method, std::span<const Value> given,
                   const Value* owner = nullptr) const;
  /// Calls the first method that takes the values. With `hasReceiver`, the method is called on the
  /// first value.
  static Value invoke(const Overloads& methods, bool hasReceiver, std::span<const Value> given);
  /// Calls a method of the first value. Nothing if that is null or no object, or has no such
  /// method.
  static Value ask(const Member& method, std::initializer_list<Value> given);

 private:
  static hvArray* createText(std::string_view text);
  static hvArray* createText(std::u16string_view text) { return hvCreateString_UTF16(text); }
  static hvArray* createText(const char* text);
  static Value invoke(const Overload& chosen, std::span<const Value> given);
  [[noreturn]] static void throwTooLong(const std::string& number);
  /// Makes an optional number a number: scripts know no difference.
  void unwrapNumber();
  HOBInterface& objectInArray() const;
  double numberInArray(const Line& line) const;
  /// The number; an error if it isn't whole or needs more binary digits.
  double wholeNumber(int digits, bool isSigned, const Line& line) const;
  /// The property whose list would take this call, for "that of 'X' takes it"; or empty.
  std::string findTaker(Name method, std::span<const Value> given,
                        const Value* owner = nullptr) const;
  [[noreturn]] void throwUnexpected(const char* expected, const Line& line = Line::current) const;

  Form form_ = Form::Void;
  HOBValue word_;
};

/// What a loop or an algorithm meets in a list: all that was there when it began, except for
/// elements that have been destroyed before their turn. So the list may change meanwhile.
class Walk : public boost::stl_interfaces::proxy_iterator_interface<Walk, std::forward_iterator_tag,
                                                                    Value, const Value> {
 public:
  /// The end of all lists.
  Walk() = default;
  Walk(const Value& list, const Line& line);

  /// Constant, so that `auto&` takes it, too.
  const Value operator*() const {
    checkIsNotAtEnd();
    return (*values_)[next_];
  }
  Walk& operator++() {
    checkIsNotAtEnd();
    ++next_;
    skipDestroyed();
    return *this;
  }
  using iterator_interface::operator++;
  friend int operator-(const Walk&, const Walk&) = delete;  // Sort a `std::vector<Value>`.
  bool operator==(const Walk& other) const {
    return values_ ? other.values_ && next_ == other.next_ : !other.values_;
  }

 private:
  void checkIsNotAtEnd() const;
  void skipDestroyed();

  /// Null at the end.
  std::shared_ptr<const std::vector<Value>> values_;
  std::size_t next_ = 0;
};

inline Walk Value::begin(const Line& line) const {
  return {*this, line};
}
inline Walk Value::end() const {
  return {};
}
inline Value::operator std::vector<Value>() const {
  Line::current.isPassed = true;
  return {begin(Line::current), end()};
}

}  // namespace hobs

// A walk keeps its own copy of the list, so the list may be a temporary.
template <>
inline constexpr bool std::ranges::enable_borrowed_range<hobs::Value> = true;
