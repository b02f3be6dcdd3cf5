#include "runtime/properties.h"

#include <cmath>

#include "platform/host/class.h"
#include "platform/host/describe.h"
#include "platform/kernel/errors.h"
#include "platform/kernel/metamodel.h"
#include "runtime/collections.h"
#include "runtime/marshal.h"

namespace K2T::mi {

using metamodel::Derivation;
using metamodel::Multiplicity;
using metamodel::ValueKind;

namespace {

/// Ask this before unboxing: an object of another library may have no kernel object behind it.
bool isOfClass(HOBValue value, hobs::Name type) {
  const hobs::HOBInterface* object = hobs::omGetArrayElement(value.array(), 0);
  return object && object->getClass().isKindOf(type);
}

/// What all property descriptions share.
class K2tmiProperty : public hobs::HOBPropInfo {
 public:
  K2tmiProperty(const metamodel::Property& property, hobs::Name type)
      : property_(property), type_(type) {}

  const char* getName() const override { return property_.name.data(); }
  const char* getDescription() const override { return ""; }
  hobs::Name getDataType() const override { return type_; }
  int getMemberSetAccess() const override { return property_.derivation != Derivation::None; }
  bool hasAttribute(unsigned bit) const override { return bit == shown && !property_.isHidden; }

  HOBValue getValue(hobs::HOBInterface* object) const final {
    const auto* identity = identityOf(*object);
    Element& element = unboxElement(DeviantRegistry::getVariantInfo(identity));
    return read(element, DeviantRegistry::isImmutable(identity));
  }

  void setValue(hobs::HOBInterface* object, HOBValue value) const final {
    withErrorsNaming(property_.name, [&] {
      const auto* identity = identityOf(*object);
      const bool isReadOnly = getMemberSetAccess() != 0;
      const bool isImmutable = DeviantRegistry::isImmutable(identity);
      if (property_.multiplicity == Multiplicity::Many)
        throwFailedCheck(std::string("You cannot set a multi-valued property. ") +
                         (isReadOnly || isImmutable
                              ? "Its list can only be read"
                              : "Change its list, with 'append' for example"));
      if (isReadOnly) throwFailedCheck("You cannot set a read-only property");
      if (isImmutable) throwSetProhibitedException(*object);
      write(unboxElement(DeviantRegistry::getVariantInfo(identity)), value);
    });
  }

  /// The host's error would name the declared type, which is the read-only view; scripts look for
  /// the mutable one.
  bool checksValues() const final { return true; }

  void releaseValue(hobs::HOBInterface*, HOBValue value) const override {
    hvDestroyArray(value.array());
  }

 protected:
  virtual HOBValue read(Element& element, bool isImmutable) const = 0;
  virtual void write(Element& element, HOBValue value) const = 0;

  /// The slot in which the element keeps the value. An inline cache: mostly, the next element is of
  /// the same class.
  unsigned slotIn(const Element& element) const {
    if (&element.shape() != shape_.get()) {
      slot_ = element.shape().slotOf(property_);
      shape_ = &element.shape();
    }
    return slot_;
  }

  /// Whether an element may be without the value in a slot. A subclass may need what this property
  /// can do without.
  static bool isOptional(const Element& element, unsigned slot) {
    return element.shape().property(slot).multiplicity == Multiplicity::Optional;
  }
  static void unset(Element& element, unsigned slot) {
    if (!isOptional(element, slot)) throw Exception("It needs a value and can't be unset");
    element.unset(slot);
  }

  const metamodel::Property& property_;
  const hobs::Name type_;

 private:
  /// The identity of an element; null for a null reference. An error for all other objects.
  const hobs::factory::basic::Identity* identityOf(hobs::HOBInterface& object) const {
    if (!holders_.includes(object.getClass()))
      throwUnexpected(holders_.name(), HOBValue::of(&object));
    return object.getNativeObject();
  }
  [[noreturn]] static void throwSetProhibitedException(const hobs::HOBInterface& object) {
    throw Exception("You cannot set it through the read-only '" +
                    std::string(object.getClass().getClassName().text()) + "'");
  }

  /// A reference, so that no other shape gets this address.
  mutable Ref<const Shape> shape_;
  mutable unsigned slot_ = 0;
  const ExpectedClass holders_ = hobs::Name("K2T.ImmutableClassObject");
};

/// A number or logical that is always set.
class K2tmiPrimitiveProperty final : public K2tmiProperty {
 public:
  explicit K2tmiPrimitiveProperty(const metamodel::Property& property)
      : K2tmiProperty(property, typeNameOf(property.type)) {}

  void releaseValue(hobs::HOBInterface*, HOBValue) const override {}

 private:
  HOBValue read(Element& element, bool) const override {
    const auto value = element.number(slotIn(element));
    return boxNumber(property_.type.kind, value ? *value : Word());
  }
  void write(Element& element, HOBValue value) const override {
    element.setNumber(slotIn(element), unboxValue(property_.type, value).word);
  }
};

/// The number in a host array, converted to the property's type.
Word unboxOptionalPrimitive(ValueKind kind, const hvArray* array) {
  const double number = hobs::numberAt(array, 0);
  check(hvArrayElementCount(array) == 1, "k2t_mi/marshal/OptionalPrimitiveMarshaling", 84,
        "Too many elements: one value was expected");
  if (kind == ValueKind::Real) return number;
  if (kind == ValueKind::Boolean && !std::isnan(number)) return number != 0;
  if (kind == ValueKind::Boolean || !hobs::isWhole(number))
    throw Exception("It can't hold " + hobs::describe(number));
  return static_cast<std::int32_t>(number);
}

/// A number or logical that may be unset.
class K2tmiOptionalPrimitiveProperty final : public K2tmiProperty {
 public:
  explicit K2tmiOptionalPrimitiveProperty(const metamodel::Property& property)
      : K2tmiProperty(property, property.type.kind == ValueKind::Boolean   ? "k2tlogical"
                                : property.type.kind == ValueKind::Integer ? "k2tint32"
                                                                           : "k2tdouble") {}

 private:
  HOBValue read(Element& element, bool) const override {
    const unsigned slot = slotIn(element);
    const auto found = element.number(slot);
    if (!found && isOptional(element, slot))
      return hobs::factory::basic::BindingRegistry::announce(nullptr, type_);
    const Word value = found ? *found : Word();
    const ValueKind kind = property_.type.kind;
    hvArray* array = hvCreateNumericMatrix(1, 1,
                                           kind == ValueKind::Boolean   ? hvClass::Logical
                                           : kind == ValueKind::Integer ? hvClass::Int32
                                                                        : hvClass::Double);
    hobs::setNumberAt(array, 0,
                      kind == ValueKind::Real ? value.as<double>() : value.as<std::int32_t>());
    return HOBValue::of(array);
  }
  void write(Element& element, HOBValue value) const override {
    const unsigned slot = slotIn(element);
    if (hvArrayElementCount(value.array()) == 0)
      unset(element, slot);
    else
      element.setNumber(slot, unboxOptionalPrimitive(property_.type.kind, value.array()));
  }
};

/// A text. An unset one reads as the empty text.
class K2tmiStringProperty final : public K2tmiProperty {
 public:
  explicit K2tmiStringProperty(const metamodel::Property& property)
      : K2tmiProperty(property, "char") {}

 private:
  HOBValue read(Element& element, bool) const override {
    const auto text = element.text(slotIn(element));
    return HOBValue::of(hvCreateString_UTF16(text ? *text : std::u16string_view()));
  }
  void write(Element& element, HOBValue value) const override {
    element.setText(slotIn(element),
                    refersToNothing(value) ? u"" : matrix::get_ustring(value.array()));
  }
};

/// Sets a slot to the literal in a host value. Returns false, and sets nothing, if the value is
/// empty or a null reference.
bool setLiteral(const metamodel::Enumeration& enumeration, hobs::Name type, Element& element,
                unsigned slot, HOBValue value) {
  if (refersToNothing(value)) return false;
  if (!isOfClass(value, type)) throwNoLiteral(enumeration, value);
  const std::int32_t code = unboxEnumValue(enumeration, value);
  Literal::check(enumeration, code);
  element.setNumber(slot, code);
  return true;
}

class DataTypeProperty final : public K2tmiProperty {
 public:
  explicit DataTypeProperty(const metamodel::Property& property)
      : K2tmiProperty(property, typeNameOf(property.type)) {}

 private:
  HOBValue read(Element& element, bool) const override {
    const unsigned slot = slotIn(element);
    const auto value = element.number(slot);
    if (!value && isOptional(element, slot))
      return HOBValue::of(hvCreateNumericMatrix(0, 0, hvClass::Double));
    return boxLiteral(*property_.type.enumeration, value ? value->as<std::int32_t>() : 0, type_);
  }
  void write(Element& element, HOBValue value) const override {
    const unsigned slot = slotIn(element);
    if (!setLiteral(*property_.type.enumeration, type_, element, slot, value)) unset(element, slot);
  }
};

/// A reference, or a sequence of elements, literals or texts. Scripts get it in the view in which
/// they have the element.
class ClassObjectProperty final : public K2tmiProperty {
 public:
  explicit ClassObjectProperty(const metamodel::Property& property)
      : K2tmiProperty(property, nameFor(property, true)), mutableType_(nameFor(property, false)) {}

 private:
  static hobs::Name nameFor(const metamodel::Property& property, bool isImmutable) {
    if (property.multiplicity != Multiplicity::Many) return typeNameOf(property.type, isImmutable);
    // A derived list can't be changed in either view.
    const bool isFixed = isImmutable || property.derivation != Derivation::None;
    return nameOf(isFixed ? Collection::ImmutableSequence : Collection::Sequence,
                  {property.type, isImmutable});
  }

  HOBValue read(Element& element, bool isImmutable) const override {
    return announceObjectBinding({find(element), isImmutable}, isImmutable ? type_ : mutableType_);
  }

  Object find(Element& element) const {
    if (property_.derivation == Derivation::Owner) {
      const Ref<Element> owner = element.owner();
      if (owner && !owner->shape().isKindOf(*property_.type.classEntry)) return {};
      return owner;
    }
    const unsigned slot = slotIn(element);
    if (property_.multiplicity == Multiplicity::Many) return element.sequence(slot);
    if (property_.derivation == Derivation::Union) return element.derivedReference(slot);
    return element.reference(slot);
  }

  void write(Element& element, HOBValue value) const override {
    const unsigned slot = slotIn(element);
    // The error names the mutable class, as scripts do. A subclass may take less than this
    // property.
    if (!refersToNothing(value) && !isOfClass(value, type_))
      throwUnexpected(typeNameOf(element.shape().property(slot).type), value);
    element.setReference(slot, unboxValue(property_.type, value).word.as<Element*>());
  }

  const hobs::Name mutableType_;
};

/// The property with this number in its class, from 1; an error if there is none.
const metamodel::Property& propertyOf(const metamodel::Class& owner, unsigned id) {
  const unsigned place = id - 1;
  if (place >= owner.properties.size())
    throw Exception("'" + scriptName(owner) + "': invalid meta property id");
  return owner.properties.begin()[place];
}

}  // namespace

bool setToLiteral(const metamodel::Enumeration& enumeration, Element* element, HOBValue value,
                  const metamodel::Class& owner, unsigned id) {
  const metamodel::Property& property = propertyOf(owner, id);
  if (property.type.enumeration != &enumeration || property.multiplicity == Multiplicity::Many)
    throw Exception("'" + std::string(property.name) + "' holds no " + scriptName(enumeration));
  Element& holder = unboxElement(element);
  return setLiteral(enumeration, scriptName(enumeration), holder, holder.shape().slotOf(property),
                    value);
}

std::unique_ptr<hobs::HOBPropInfo> makeProperty(const metamodel::Property& property) {
  if (property.type.kind == ValueKind::Reference || property.multiplicity == Multiplicity::Many)
    return std::make_unique<ClassObjectProperty>(property);
  if (property.type.kind == ValueKind::Text) return std::make_unique<K2tmiStringProperty>(property);
  if (property.type.kind == ValueKind::Enumeration)
    return std::make_unique<DataTypeProperty>(property);
  if (property.multiplicity == Multiplicity::Optional)
    return std::make_unique<K2tmiOptionalPrimitiveProperty>(property);
  return std::make_unique<K2tmiPrimitiveProperty>(property);
}

}  // namespace K2T::mi
