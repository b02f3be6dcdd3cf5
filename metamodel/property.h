// What a class's entry says of a property.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace metamodel {

/// A name in a table. It ends with a zero, as hosts need it. `consteval` is for g++ 12, which
/// refuses lists of `std::string_view` as constants.
struct Name : std::string_view {
  constexpr Name() = default;
  consteval Name(const char* text) : std::string_view(text) {}
};

struct Class;

/// The literals stand in the order of their codes, from 0.
struct Enumeration {
  Name name;
  std::initializer_list<Name> literals;
};

enum class ValueKind : unsigned char { Reference, Enumeration, Boolean, Integer, Real, Text };

/// How many values a property holds.
enum class Multiplicity : unsigned char { Optional = 0, One = 1, Many = 2 };

enum class Derivation : unsigned char { None, Union, Owner };

/// The type of a value, with its class if it is a reference, or its enumeration if it is a literal.
struct Type {
  ValueKind kind;
  const Class* classEntry = nullptr;
  const Enumeration* enumeration = nullptr;

  constexpr Type(ValueKind kind) : kind(kind) {}
  constexpr Type(const Class& entry) : kind(ValueKind::Reference), classEntry(&entry) {}
  constexpr Type(const Enumeration& entry) : kind(ValueKind::Enumeration), enumeration(&entry) {}
};

struct NumberType : Type {
  constexpr explicit NumberType(ValueKind kind) : Type(kind) {}
};

/// An `integer` has 32 bits.
inline constexpr NumberType boolean{ValueKind::Boolean}, integer{ValueKind::Integer},
    real{ValueKind::Real};
inline constexpr Type text{ValueKind::Text};

struct Property {
  /// As scripts spell it. The meta-property has the same name with a capital first letter.
  Name name;
  Type type;
  Multiplicity multiplicity;
  /// Whether the host is asked not to show the property. Scripts can use it all the same.
  bool isHidden = false;
  /// Whether the value is a part of the element: it has this one holder, and is destroyed with it.
  bool isPart = false;
  /// For a read-only property: where its value comes from.
  Derivation derivation = Derivation::None;
  /// Whether constructors don't ask for the value, though the element must have one.
  bool isPreset = false;
  /// Whether this entry adds only a meta-property, and no property for scripts.
  bool isMetaOnly = false;
  bool isWithdrawn = false;
  /// The meta-property that this one narrows or renames. Both share one value.
  Name redefined = {};

  /// A copy with another value for one member.
  template <class Value>
  constexpr Property with(Value Property::*member, Value value) const {
    Property changed = *this;
    changed.*member = value;
    return changed;
  }
  constexpr Property hidden() const { return with(&Property::isHidden, true); }
  /// Narrows an inherited property that has another name. An older property of the same entry gets
  /// a second name in this way.
  constexpr Property redefining(Name inherited) const {
    return with(&Property::redefined, inherited);
  }
  /// Narrows the inherited property of the same name, which scripts go on using.
  constexpr Property narrowing() const { return metaOnly().redefining(name); }
  /// Hides the inherited property of the same name from scripts.
  constexpr Property withdrawn() const { return narrowing().with(&Property::isWithdrawn, true); }
  constexpr Property metaOnly() const { return with(&Property::isMetaOnly, true); }
  /// The value is all parts in those of the element's other properties that have this type.
  constexpr Property asUnion() const { return with(&Property::derivation, Derivation::Union); }
  /// The value is the element that this one is a part of.
  constexpr Property asOwner() const {
    if (multiplicity == Multiplicity::Many) throw "An element has one owner at most";
    return with(&Property::derivation, Derivation::Owner);
  }
};

// A value, or a reference to an element that lives elsewhere in the model.
constexpr Property one(Name name, Type type) {
  return {name, type, Multiplicity::One};
}
constexpr Property preset(Name name, Type type) {
  return {.name = name, .type = type, .multiplicity = Multiplicity::One, .isPreset = true};
}
constexpr Property optional(Name name, Type type) {
  return {name, type, Multiplicity::Optional};
}
constexpr Property many(Name name, Type type) {
  return {name, type, Multiplicity::Many};
}
/// There are no lists of numbers or logicals.
Property many(Name name, NumberType type) = delete;

// An element that lives inside the one with the property.
constexpr Property onePart(Name name, const Class& type) {
  return {.name = name, .type = type, .multiplicity = Multiplicity::One, .isPart = true};
}
constexpr Property optionalPart(Name name, const Class& type) {
  return {.name = name, .type = type, .multiplicity = Multiplicity::Optional, .isPart = true};
}
constexpr Property parts(Name name, const Class& type) {
  return {.name = name, .type = type, .multiplicity = Multiplicity::Many, .isPart = true};
}

/// The name of the property's meta-property: the same with a capital first letter.
struct CapitalName {
  char first;
  std::string_view rest;

  constexpr explicit CapitalName(std::string_view name)
      : first(name[0] >= 'a' && name[0] <= 'z' ? static_cast<char>(name[0] - 'a' + 'A') : name[0]),
        rest(name.substr(1)) {}
  std::string text() const { return first + std::string(rest); }
  friend constexpr bool operator==(const CapitalName&, const CapitalName&) = default;
};

}  // namespace metamodel
