// Kernel objects that exist once for each thing they stand for, as long as somebody keeps them.
#pragma once

#include <cstdint>

#include "metamodel/tables.h"
#include "platform/kernel/element.h"
#include "platform/kernel/object.h"

namespace K2T {

class Keyed : public ReferenceCountingIntf {
 public:
  /// `what` is an entry or an element. `number` tells its objects apart: a literal's code, for
  /// example.
  struct Key {
    Kind kind;
    const void* what;
    std::uint64_t number;

    friend auto operator<=>(const Key&, const Key&) = default;
  };

 protected:
  explicit Keyed(const Key& key);
  ~Keyed() override;

  /// The object of the key; null if there is none now.
  static Keyed* find(const Key& key);
  const Key& key() const { return key_; }

 private:
  const Key key_;
};

class Literal final : public Keyed {
 public:
  static constexpr Kind theKind = Kind::Literal;

  /// The literal of any number. Only those that the enumeration lists have a name.
  static Ref<Literal> get(const metamodel::Enumeration& enumeration, std::int32_t code);
  /// An error if the enumeration doesn't list the literal: elements take no others.
  static void check(const metamodel::Enumeration& enumeration, std::int32_t code) {
    nameOf(enumeration, code);
  }
  /// An error if the literal has no name.
  static std::string_view nameOf(const metamodel::Enumeration& enumeration, std::int32_t code);
  /// An error with the literals' names if the enumeration has no such literal.
  static std::int32_t codeOf(const metamodel::Enumeration& enumeration, std::string_view name);
  const metamodel::Enumeration& enumeration() const {
    return *static_cast<const metamodel::Enumeration*>(key().what);
  }
  std::int32_t code() const { return static_cast<std::int32_t>(key().number); }

 private:
  using Keyed::Keyed;
};

/// What scripts see of the metamodel itself: a class, an enumeration, a package or a property.
class Meta final : public Keyed {
 public:
  static constexpr Kind theKind = Kind::Meta;

  static Ref<Meta> get(const metamodel::Class& entry);
  static Ref<Meta> get(const metamodel::Enumeration& entry);
  static Ref<Meta> get(const metamodel::PackageTable& entry);
  static Ref<Meta> get(const metamodel::Property& entry);

  hobs::Name getHobsName(bool immutable) const override;
  /// The name of the class, enumeration, package or property.
  std::string name() const;

 private:
  enum What : std::uint64_t { Class, DataType, Package, Property };

  using Keyed::Keyed;
  static Ref<Meta> get(const void* entry, What what);
};

/// An element seen from a model that it does not belong to. Such an object is not valid.
class Foreign final : public Keyed {
 public:
  static constexpr Kind theKind = Kind::Foreign;

  /// The element itself, or a `Foreign` for it if `seenFrom` is another model or null.
  static Object get(Element& element, const Model* seenFrom);
  Element& element() const { return *element_; }
  hobs::Name getHobsName(bool immutable) const override { return element_->getHobsName(immutable); }

 private:
  Foreign(const Key& key, Element& element) : Keyed(key), element_(&element) {}

  Ref<Element> element_;
};

}  // namespace K2T
