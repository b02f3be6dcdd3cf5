// What a class says of one of its properties.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace metamodel {

/// A name that a table spells out, with a zero behind it, as hosts need it. Lists of plain string
/// views are no constants to g++ 12; lists of names are, because only the compiler makes a name.
struct Name : std::string_view {
  constexpr Name() = default;
  consteval Name(const char* text) : std::string_view(text) {}
};

struct Class;

/// A literal's code is its place among them, from 0.
struct Enumeration {
  Name name;
  std::initializer_list<Name> literals;
};

enum class ValueKind : unsigned char { Reference, Enumeration, Boolean, Integer, Real, Text };

/// How many values a property holds; the numbers are the ones that hosts know.
enum class Multiplicity : unsigned char { Optional = 0, One = 1, Many = 2 };

enum class Derivation : unsigned char { None, Union, Owner };

/// What the values are, and for references and literals also of which class or enumeration.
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

inline constexpr NumberType boolean{ValueKind::Boolean}, integer{ValueKind::Integer},
    real{ValueKind::Real};
inline constexpr Type text{ValueKind::Text};

struct Property {
  /// As scripts spell it; the meta-property has the same name with a capital first letter.
  Name name;
  Type type;
  Multiplicity multiplicity;
  /// Asks the host not to show the property. Scripts can use it all the same.
  bool isHidden = false;
  /// The value is a part of the element: it has this one holder, and goes when the holder goes.
  bool isPart = false;
  /// Where the value comes from if nobody sets it; such a property is read-only.
  Derivation derivation = Derivation::None;
  /// Constructors don't ask for it, as they do for all other values that an element must have.
  bool isPreset = false;
  /// Only a meta-property; scripts have no property of this name.
  bool isMetaOnly = false;
  bool isWithdrawn = false;
  /// The inherited meta-property that this one narrows. Both are one value.
  Name redefined = {};

  /// The same but for one member.
  template <class Value>
  constexpr Property with(Value Property::*member, Value value) const {
    Property changed = *this;
    changed.*member = value;
    return changed;
  }
  constexpr Property hidden() const { return with(&Property::isHidden, true); }
  /// Takes the place of an inherited property that has another name.
  constexpr Property redefining(Name inherited) const {
    return with(&Property::redefined, inherited);
  }
  /// Narrows the inherited property of the same name, which scripts go on using.
  constexpr Property narrowing() const { return metaOnly().redefining(name); }
  /// Takes the inherited property of the same name away from scripts.
  constexpr Property withdrawn() const { return narrowing().with(&Property::isWithdrawn, true); }
  constexpr Property metaOnly() const { return with(&Property::isMetaOnly, true); }
  /// All that the element's other properties of this type hold.
  constexpr Property asUnion() const { return with(&Property::derivation, Derivation::Union); }
  /// The element that holds this one.
  constexpr Property asOwner() const { return with(&Property::derivation, Derivation::Owner); }
};

// A value, or an element that lives elsewhere in the model and is pointed at.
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
/// There are no lists of numbers.
Property many(Name name, NumberType type) = delete;

// An element that lives inside the one that has the property.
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
