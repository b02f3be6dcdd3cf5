/*
 * Converts values between scripts and the kernel, and words the errors for those that don't fit.
 * On the way in, unboxValue chooses the conversion by the type's kind. On the way out,
 * announceObjectBinding gets the host object for a kernel object in one view, and boxLiteral uses
 * it for literals. A host object holds one reference to its kernel object, so its class must be
 * one that can release it; checkIsOwn sees to that.
 */
#include "runtime/marshal.h"

#include <vector>

#include "platform/host/describe.h"
#include "platform/host/package.h"
#include "platform/host/text.h"
#include "platform/kernel/errors.h"
#include "platform/kernel/metamodel.h"
#include "runtime/class_description.h"

namespace K2T::mi {

// Only for objects that were already refused: any element that gets here is reported as destroyed,
// without a test of whether it is. Null must be ruled out first, then elements, which leaves
// objects of other classes for the last error.
void throwNoElement(ReferenceCountingIntf* object) {
  check(object, "k2t/K2T/Object_h", 83, nullReference);
  if (const auto* element = cast<Element>(object)) throwDestroyed(*element);
  throw Exception("The element is not valid in this model");
}

void throwUnexpected(hobs::Name expected, HOBValue value) {
  throw Exception("A " + std::string(expected.text()) + " was expected, not " +
                  hobs::describe(value.array()));
}

void throwNoLiteral(const metamodel::Enumeration& enumeration, HOBValue value) {
  const std::string name = scriptName(enumeration);
  std::string message = "A " + name + " was expected, not " + hobs::describe(value.array());
  if (value.array()->classId == hvClass::Char)
    message += hobs::suggestLiteral(hobs::toUtf8(matrix::get_ustring(value.array())), name,
                                    {enumeration.literals.begin(), enumeration.literals.end()});
  throw Exception(message);
}

// Tells apart two cases that unboxObject both returns as null. A null reference is an object
// without a native object, and an empty array has no elements, so both give true. The number 5 is
// no object but has one element, so it gives false.
bool refersToNothing(HOBValue value) {
  const hobs::HOBInterface* object = hobs::omGetArrayElement(value.array(), 0);
  return object ? !object->getNativeObject() : hvArrayElementCount(value.array()) == 0;
}

// Enumerations are compared by address, so an entry must not be copied. The null test comes second
// to keep the usual case, a matching literal, short.
std::int32_t unboxEnumValue(const metamodel::Enumeration& enumeration, HOBValue value) {
  const auto* literal = cast<Literal>(unboxObject(value));
  if (literal && &literal->enumeration() == &enumeration) [[likely]]
    return literal->code();
  if (refersToNothing(value)) return 0;
  throwNoLiteral(enumeration, value);
}

void checkIsOwn(const hobs::HOBClass& hostClass) {
  // Shared by all calls, for its memory: while objects of the same class follow each other, the
  // dynamic_cast is skipped. A class is remembered only after it has passed.
  static const ExpectedClass own;
  if (own.includes(hostClass)) return;
  const hobs::Name name = hostClass.getClassName();
  if (!dynamic_cast<const ClassMetaData*>(&hostClass.info()))
    throw hobs::HOBPackage::missingError(
        name, "'" + std::string(name.text()) +
                  "' is another library's, and not described by a K2T::mi::ClassMetaData");
  own.remember(hostClass);
}

HOBValue announceObjectBinding(const View& view, hobs::Name declared) {
  ReferenceCountingIntf* const object = view.object.get();
  const hobs::Name own = object ? object->getHobsName(view.isImmutable) : hobs::Name();
  Identity* const identity = DeviantRegistry::getId(object, view.isImmutable);
  // Must come before the announcement, or a host object could be made in a class that can't
  // release the element. `own` is set only if there is an object, so `identity` isn't read for
  // null.
  if (own && !identity->bound) checkIsOwn(hobs::HOBClass::get(own));
  bool isNew = false;
  const HOBValue result =
      hobs::factory::basic::BindingRegistry::announce(identity, own ? own : declared, &isNew);
  // A host object that existed before already has its reference; another would never be released.
  if (isNew) object->addRef();
  return result;
}

namespace {

/// The element in a value, which may have been destroyed; null for a null reference.
Element* unboxReference(HOBValue value) {
  ReferenceCountingIntf* const object = unboxObject(value);
  // Unlike unboxElement, this lets null and destroyed elements through, and refuses only objects
  // that are no elements.
  if (auto* element = cast<Element>(object); element || !object) return element;
  throwNoElement(object);
}

}  // namespace

hobs::Name typeNameOf(const metamodel::Type& type, bool isImmutable) {
  switch (type.kind) {
    case metamodel::ValueKind::Reference:
      return scriptName(type, isImmutable ? "Immutable" : "");
    case metamodel::ValueKind::Enumeration:
      return scriptName(type);
    case metamodel::ValueKind::Boolean:
      return "logical scalar";
    case metamodel::ValueKind::Integer:
      return "int32 scalar";
    case metamodel::ValueKind::Real:
      return "double scalar";
    case metamodel::ValueKind::Text:
      return "char vector";
  }
  return {};
}

// An Input has two parts: texts go into the second, and all other kinds into the first. An
// enumeration's null reference becomes code 0 here.
Input unboxValue(const metamodel::Type& type, HOBValue value) {
  switch (type.kind) {
    case metamodel::ValueKind::Reference:
      return {unboxReference(value), {}};
    case metamodel::ValueKind::Enumeration:
      return {unboxEnumValue(*type.enumeration, value), {}};
    case metamodel::ValueKind::Boolean:
      return {value.logical(), {}};
    case metamodel::ValueKind::Integer:
      return {value.integer(), {}};
    case metamodel::ValueKind::Real:
      return {value.real(), {}};
    case metamodel::ValueKind::Text:
      return {{}, matrix::get_ustring(value.array())};
  }
  return {};
}

HOBValue boxLiteral(const metamodel::Enumeration& enumeration, std::int32_t code,
                    hobs::Name className) {
  return announceObjectBinding({Literal::get(enumeration, code), false}, className);
}

}  // namespace K2T::mi
