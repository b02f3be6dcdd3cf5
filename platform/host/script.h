// The door through which C++ plays the script: values, properties and calls, in lines as short as a
// script's.
//
//   auto package = host.call("Kestrix.metamodel.orvanta.common.Package", model, u"Parts");
//   package["Name"] = u"Components";
#pragma once

#include <array>
#include <concepts>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <utility>

#include "platform/host/class.h"
#include "platform/host/errors.h"
#include "platform/host/object.h"

namespace hobs {

class PropertyOf;

/// The name of a property or a method in a line of a script. It keeps what it meant for the last
/// class it was used on, as a compiled line does.
class Member {
 public:
  struct Property {
    const HOBPropInfo* info = nullptr;
    Form form = Form::Void;
  };

  Member(std::string_view name) : name_(name) {}
  Member(const char* name) : name_(name) {}
  Member(const std::string& name) : name_(name) {}

  const Property& propertyOf(const HOBClass& classOf) const {
    if (classOf.number() != propertyClass_) findProperty(classOf);
    return property_;
  }
  const Overloads& methodsOf(const HOBClass& classOf) const {
    if (classOf.number() != methodClass_) findMethods(classOf);
    return *methods_;
  }

 private:
  void findProperty(const HOBClass& classOf) const;
  void findMethods(const HOBClass& classOf) const;

  Name name_;
  // The numbers of the classes; 0 before the first use.
  mutable std::uint64_t propertyClass_ = 0;
  mutable Property property_;
  mutable std::uint64_t methodClass_ = 0;
  mutable const Overloads* methods_ = nullptr;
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
  Value(std::u16string_view text) : Value(hvCreateString_UTF16(text)) {}
  Value(const std::u16string& text) : Value(std::u16string_view(text)) {}
  Value(const char16_t* text) : Value(std::u16string_view(text)) {}
  /// A text in UTF-8, as other libraries have it.
  Value(const std::string& text);
  Value(const void*) = delete;  // A text needs a `u` before it; without, it would pass for `true`.
  Value(const PropertyOf& property);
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
  Value& operator=(Value other) noexcept {
    std::swap(form_, other.form_);
    std::swap(word_, other.word_);
    return *this;
  }
  ~Value() {
    if (hvArray* held = asArray()) hvDestroyArray(held);
  }

  PropertyOf operator[](const Member& member) const;
  template <class... Arguments>
  Value call(const Member& method, const Arguments&... arguments) const {
    const std::array<Value, sizeof...(arguments) + 1> given{*this, Value(arguments)...};
    return invoke(method.methodsOf(object().getClass()), true, given);
  }

  /// Whether there is nothing: no value, an array without elements, an object that refers to
  /// nothing, or one that says itself that it is empty.
  bool isEmpty() const;
  bool isObject() const { return asArray() && omGetArrayElement(asArray(), 0); }
  /// An object that refers to nothing.
  bool isNull() const { return !object().getNativeObject(); }
  /// Whether it is a number or a logical, also as an array of one.
  bool isNumber() const;
  double number() const {
    if (form_ == Form::Integer) return word_.integer();
    if (form_ == Form::Logical) return word_.logical();
    return form_ == Form::Real ? word_.real() : numberInArray();
  }
  std::u16string_view text() const&;
  std::u16string text() const&& { return std::u16string(text()); }
  /// The host object; an error when the value is none, or what is left of a closed host's.
  HOBInterface& object() const {
    if (!isObject()) throwUnexpected("An object");
    HOBInterface& held = *omGetArrayElement(word_.array(), 0);
    held.getClass();
    return held;
  }
  std::string_view className() const { return object().getClass().getClassName().text(); }
  /// What the value is, for messages: its class, or the type of its elements.
  std::string describe() const;

  Form form() const { return form_; }
  HOBValue word() const { return word_; }
  hvArray* asArray() const { return form_ == Form::Object ? word_.knownArray() : nullptr; }

  /// Calls the first method that takes the values. With `hasReceiver` the first one is the object
  /// that the method is called on.
  static Value invoke(const Overloads& methods, bool hasReceiver, std::span<const Value> given);

 private:
  static Value invoke(const Overload& chosen, std::span<const Value> given);
  /// Scripts know no difference between a number and the 1-by-1 array of it.
  void unwrapNumber();
  double numberInArray() const;
  [[noreturn]] void throwUnexpected(const char* expected) const;

  Form form_ = Form::Void;
  HOBValue word_;
};

/// A property of an object, for reading and writing. It is the way to a value, not the value: who
/// keeps what is there now writes `Value`, not `auto`.
class PropertyOf {
 public:
  PropertyOf(Value object, const Member& member)
      : holder_(std::move(object)),
        object_(holder_.object()),
        property_(member.propertyOf(object_.getClass())) {}

  Value read() const;
  void operator=(const Value& value) &&;
  void operator=(PropertyOf&& other) && { std::move(*this) = other.read(); }
  void operator=(const PropertyOf& kept) && = delete;

  template <class... Arguments>
  Value call(const Member& method, const Arguments&... arguments) const {
    return read().call(method, arguments...);
  }
  PropertyOf operator[](const Member& member) const;
  bool isEmpty() const { return read().isEmpty(); }
  std::string_view className() const { return read().className(); }
  double number() const { return read().number(); }
  std::u16string text() const { return read().text(); }

 private:
  /// Keeps the object alive.
  Value holder_;
  HOBInterface& object_;
  Member::Property property_;
};

/// Numbers and texts are equal by value, objects when they are the same one or say that they are.
bool operator==(const Value& one, const Value& other);
/// Prints a text, a number or a literal as it is, and says of all else what it is.
std::ostream& operator<<(std::ostream& out, const Value& value);

inline Value::Value(const PropertyOf& property) : Value(property.read()) {}
inline PropertyOf Value::operator[](const Member& member) const {
  return {*this, member};
}

}  // namespace hobs
