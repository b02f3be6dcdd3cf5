// The door through which C++ plays the script: values, properties and calls, in lines as short as a
// script's.
//
//   const Value package = host.call("Kestrix.metamodel.orvanta.common.Package", model, "Parts");
//   package["Name"] = "Components";
//   for (const Value element : package["PackagedElement"]) std::cout << element["Name"];
#pragma once

#include <array>
#include <concepts>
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
class Value;
class Walk;

/// Texts of scripts are in UTF-8.
template <class Text>
concept Utf8 = std::convertible_to<const Text&, std::string_view>;
/// Texts as the host keeps them are taken, too.
template <class Text>
concept Utf16 = std::convertible_to<const Text&, std::u16string_view>;
/// Where C++ wants one of the two others, it means something else: a character for a string, or
/// `index[text]`.
template <class T>
concept WholeNumber =
    std::integral<T> && !std::same_as<T, char> && !std::same_as<T, std::ptrdiff_t>;
/// What a value can become by itself. With a second kind of real number, `std::round` could mean
/// both.
template <class T>
concept NumberOrText = WholeNumber<T> || std::same_as<T, double> || std::same_as<T, std::string>;

/// A name in a line of a script: of a property, a method, or what the host is asked to call. It has
/// an inline cache: what it meant for the last class it was used on. Errors name the line where it
/// is written.
class Member {
 public:
  /// Aligned, as it is copied in one piece: across two cache lines, that takes as long as a read.
  struct alignas(16) Meaning {
    const HOBPropInfo* info = nullptr;
    Form form = Form::Void;
    bool isReadOnly = false;
  };

  Member(Name name, const Line& line = Line::here()) : name_(name), line_(line) {}
  template <Utf8 Text>
  Member(const Text& name, const Line& line = Line::here())
      : Member(Name(std::string_view(name)), line) {}

  Name name() const { return name_; }
  const Line& line() const { return line_; }
  // A longer name is still written where this one is.
  friend Member operator+(std::string_view before, const Member& name) {
    return {Name(std::string(before).append(name.name_.text())), name.line_};
  }
  friend Member operator+(const Member& name, std::string_view behind) {
    return {Name(std::string(name.name_.text()).append(behind)), name.line_};
  }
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

/// The full name of a class. To compare it with a text that names no class is an error: it would
/// never be equal to "ClientPort".
struct ClassName : std::string_view {
  operator std::string() const { return std::string(begin(), end()); }
  friend bool operator==(ClassName name, std::string_view text);
};

/// What a variable of a script holds: a number, a logical, a text, an object, or nothing.
class Value {
 public:
  Value() = default;
  Value(bool value) : form_(Form::Logical), word_(HOBValue::of(value)) {}
  Value(int value) : form_(Form::Integer), word_(HOBValue::of(std::int32_t{value})) {}
  Value(double value) : form_(Form::Real), word_(HOBValue::of(value)) {}
  /// Any other whole number.
  template <std::integral Whole>
  Value(Whole value)
      : Value(std::in_range<int>(value) ? Value(static_cast<int>(value))
                                        : Value(static_cast<double>(value))) {}
  template <Utf8 Text>
  Value(const Text& text) : Value(createText(text)) {}
  template <Utf16 Text>
  Value(const Text& text) : Value(hvCreateString_UTF16(text)) {}
  Value(char letter) : Value(std::string_view(&letter, 1)) {}
  Value(std::nullptr_t) {}
  Value(const void*) = delete;  // It would pass for `true`.
  Value(const Property& property);
  /// Takes over the hold on the array.
  explicit Value(hvArray* array) : form_(Form::Object), word_(HOBValue::of(array)) {}
  /// A result of the declared type, taken over from the call.
  Value(Form declared, HOBValue result)
      : form_(isScalar(declared) ? declared : Form::Object),
        word_(isScalar(declared) ? result : HOBValue::of(result.array())) {
    if (declared == Form::Optional) unwrapNumber();
  }
  static Value array(std::initializer_list<double> numbers, hvClass classId = hvClass::Double);
  static Value array(std::initializer_list<Value> objects);

  Value(const Value& other) noexcept : form_(other.form_), word_(other.word_) {
    if (hvArray* held = asArray()) ++held->references;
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
    if (hvArray* held = asArray()) hvDestroyArray(held);
  }

  Property operator[](const Member& member) const;
  Property operator[](int) const = delete;  // Write `list.call("at", 1)`: places count from 1.
  template <class... Arguments>
  Value call(const Member& method, const Arguments&... arguments) const {
    Line::current = method.line();
    const std::array<Value, sizeof...(arguments) + 1> given{*this, Value(arguments)...};
    return callMember(method, given);
  }

  // A list can be walked: see `Walk`.
  Walk begin(const Line& line = Line::here()) const;
  Walk end() const;
  int size(const Line& line = Line::here()) const;
  bool isList() const;
  /// What is in the list now.
  operator std::vector<Value>() const;

  /// Whether there is nothing: no value, an array without elements, or an object that refers to
  /// nothing or has been destroyed. Such a value is equal to `nullptr`.
  bool isNull() const;
  /// The same, or an object that says itself that it is empty, as a list does.
  bool isEmpty() const;
  bool isObject() const { return asArray() && omGetArrayElement(asArray(), 0); }
  /// Whether it is a number or a logical, also as an array of one.
  bool isNumber() const;
  double number(const Line& line = Line::here()) const {
    if (form_ == Form::Integer) return word_.integer();
    if (form_ == Form::Logical) return word_.logical();
    return form_ == Form::Real ? word_.real() : numberInArray(line);
  }
  /// Also the name of a literal, or a number as it is printed. It is constant, as a change of it
  /// would change nothing.
  const std::string text(const Line& line = Line::here()) const;
  /// What C++ makes of the value by itself, where a line needs it. Nobody can tell which line.
  template <NumberOrText T>
  operator T() const {
    return as<T>({});
  }
  template <class T>
  T as(const Line& line = Line::here()) const {
    if constexpr (std::same_as<T, std::string>)
      return text(line);
    else if constexpr (std::same_as<T, bool>)
      return isThere();
    else if constexpr (std::integral<T>)
      return static_cast<T>(
          wholeNumber(std::numeric_limits<T>::digits, std::signed_integral<T>, line));
    else
      return static_cast<T>(number(line));
  }
  /// The host object; an error when the value is none or several, or what is left of a closed
  /// host's.
  HOBInterface& object() const {
    hvArray* const array = asArray();
    HOBInterface& held =
        array && array->isHostObject ? static_cast<HOBInterface&>(*array) : objectInArray();
    held.getClass();
    return held;
  }
  ClassName className(const Line& line = Line::here()) const;
  /// What the value is, for messages: its class, or the type of its elements.
  std::string describe() const;

  Form form() const { return form_; }
  HOBValue word() const { return word_; }
  hvArray* asArray() const { return form_ == Form::Object ? word_.knownArray() : nullptr; }

  /// Calls a method of the first value. An error may say more when `source` is the property that
  /// this one was read from.
  static Value callMember(const Member& method, std::span<const Value> given,
                          const Property* source = nullptr);
  /// Calls the first method that takes the values. With `hasReceiver` the first one is the object
  /// that the method is called on.
  static Value invoke(const Overloads& methods, bool hasReceiver, std::span<const Value> given);

 private:
  friend class Walk;

  static hvArray* createText(std::string_view text);
  static hvArray* createText(const char* text);
  static Value invoke(const Overload& chosen, std::span<const Value> given);
  /// Scripts know no difference between a number and the 1-by-1 array of it.
  void unwrapNumber();
  HOBInterface& objectInArray() const;
  double numberInArray(const Line& line) const;
  /// An error for a number that so many binary digits can't hold.
  double wholeNumber(int digits, bool isSigned, const Line& line) const;
  /// In a condition, a number or a logical speaks for itself. Of all else there has to be
  /// something.
  bool isThere() const { return isNumber() ? number() != 0 : !isEmpty(); }
  [[noreturn]] static void throwNoMethod(Name method, std::span<const Value> given,
                                         const Property* source);
  /// A property of the object whose value has the method, and takes what is given.
  std::string findTaker(Name method, std::span<const Value> given) const;
  [[noreturn]] void throwUnexpected(const char* expected, const Line& line = Line::current) const;

  Form form_ = Form::Void;
  HOBValue word_;
};

/// A property of an object, for reading and writing. It is the way to a value, not the value: who
/// keeps what is there now writes `Value`, not `auto`. Once a line has set a property of the same
/// object, one that was kept can't be read any more. What changes it in another way, as another
/// view of the element does, is not noticed.
class Property {
 public:
  Property(Value object, const Member& member)
      : holder_(std::move(object)),
        object_(holder_.object()),
        changes_(object_.changes()),
        property_(member.propertyOf(object_)),
        line_(member.line()) {
    if (property_.isReadOnly) kept_ = read();
  }
  Property(const Property&) = default;

  Value read() const;
  /// The same where a line needs something. An error names the property if it is not set.
  Value readSet(const Line& line) const;
  void operator=(const Value& value) &&;
  void operator=(const Property& other) && { std::move(*this) = other.read(); }
  /// Makes the value here, so that an error knows the line.
  template <std::convertible_to<Value> Given>
  void operator=(const Given& given) && {
    std::move(*this) = Value(given);
  }
  template <class Given>
  void operator=(const Given&) & = delete;  // Write `object["Name"] = ...`, or `Value` for `auto`.

  template <class... Arguments>
  Value call(const Member& method, const Arguments&... arguments) const {
    Line::current = method.line();
    const std::array<Value, sizeof...(arguments) + 1> given{read(), Value(arguments)...};
    return Value::callMember(method, given, this);
  }
  Property operator[](const Member& member) const;
  Property operator[](int) const = delete;  // Write `list.call("at", 1)`: places count from 1.
  Walk begin(const Line& line = Line::here()) const;
  Walk end() const;
  int size(const Line& line = Line::here()) const { return read().size(line); }
  bool isList() const { return read().isList(); }
  operator std::vector<Value>() const;
  bool isEmpty() const { return read().isEmpty(); }
  bool isNull() const { return read().isNull(); }
  ClassName className(const Line& line = Line::here()) const { return read().className(line); }
  double number(const Line& line = Line::here()) const { return readSet(line).number(line); }
  const std::string text(const Line& line = Line::here()) const { return readSet(line).text(line); }
  template <NumberOrText T>
  operator T() const {
    if constexpr (std::same_as<T, bool>)
      return read().template as<T>(line_);
    else
      return readSet(line_).template as<T>(line_);
  }
  const Line& line() const { return line_; }

 private:
  friend class Value;

  /// Never defined. It keeps `event ? event["Period"] : 0`, which would be an `int`, from
  /// compiling.
  template <std::same_as<int> Zero>
  Property(Zero);

  const char* name() const { return property_.info->getName(); }
  bool takes(const Value& value) const;
  /// Reports that there is nothing to use if the value, which was read here, is none. `why` is what
  /// the attempt said.
  void checkIsSet(const Value& value, std::string_view why = {}) const;

  /// Keeps the object alive.
  Value holder_;
  HOBInterface& object_;
  /// How often the object had changed by then.
  std::uint32_t changes_;
  Member::Meaning property_;
  Line line_;
  /// The value of a read-only property. No line sets that, but other changes may.
  Value kept_;
};

/// What a loop or an algorithm meets in a list: all that was there when it began, except for
/// elements that have been destroyed before their turn. So the list may change meanwhile.
class Walk {
 public:
  using iterator_category = std::input_iterator_tag;
  using iterator_concept = std::forward_iterator_tag;
  using value_type = Value;
  using difference_type = std::ptrdiff_t;
  using pointer = const Value*;
  using reference = const Value;

  /// The end of all lists.
  Walk() = default;
  Walk(const Value& list, const Line& line);

  /// Constant, so that `auto&` takes it, too.
  const Value operator*() const {
    checkIsNotAtEnd();
    return (*values_)[next_];
  }
  const Value* operator->() const {
    checkIsNotAtEnd();
    return &(*values_)[next_];
  }
  Walk& operator++() {
    checkIsNotAtEnd();
    ++next_;
    skipDestroyed();
    return *this;
  }
  Walk operator++(int) {
    Walk before = *this;
    ++*this;
    return before;
  }
  friend int operator-(const Walk&, const Walk&) = delete;  // Sort a `std::vector<Value>` of it.
  bool operator==(const Walk& other) const {
    return values_ ? other.values_ && next_ == other.next_ : !other.values_;
  }

 private:
  void checkIsNotAtEnd() const {
    if (!values_) throw Error("There is nothing at the end of a list");
  }
  void skipDestroyed();

  /// Nothing at the end.
  std::shared_ptr<const std::vector<Value>> values_;
  std::size_t next_ = 0;
};

inline Value::Value(const Property& property) : Value(property.read()) {}
inline Property Value::operator[](const Member& member) const {
  Line::current = member.line();
  return {*this, member};
}
inline Walk Value::begin(const Line& line) const {
  return {*this, line};
}
inline Value::operator std::vector<Value>() const {
  return {begin(), end()};
}
inline Property::operator std::vector<Value>() const {
  return {begin(), end()};
}
inline Walk Value::end() const {
  return {};
}
inline Walk Property::begin(const Line& line) const {
  return {*this, line};
}
inline Walk Property::end() const {
  return {};
}

}  // namespace hobs

// What walks a list needs nothing of it.
template <>
inline constexpr bool std::ranges::enable_borrowed_range<hobs::Value> = true;
template <>
inline constexpr bool std::ranges::enable_borrowed_range<hobs::Property> = true;
