#include "runtime/enumerations.h"

#include <string>

#include "platform/host/text.h"
#include "platform/host/utilities.h"
#include "platform/kernel/metamodel.h"
#include "runtime/methods.h"

namespace K2T::mi {

namespace {

const metamodel::Enumeration& enumerationOf(const Invoker& invoker) {
  return *static_cast<const metamodel::Enumeration*>(invoker.target);
}

std::string textOf(const Invoker& invoker, HOBValue value) {
  const metamodel::Enumeration& enumeration = enumerationOf(invoker);
  return std::string(Literal::nameOf(enumeration, unboxEnumValue(enumeration, value)));
}

bool isValid(const Invoker&, HOBValue) {
  return true;
}
View metaDataType(const Invoker& invoker) {
  return {Meta::get(enumerationOf(invoker)), true};
}
View getMetaDataType(const Invoker& invoker, HOBValue) {
  return metaDataType(invoker);
}

View fromString(const Invoker& invoker, std::u16string_view text) {
  const metamodel::Enumeration& enumeration = enumerationOf(invoker);
  return {Literal::get(enumeration, Literal::codeOf(enumeration, hobs::toUtf8(text))), false};
}

std::u16string toString(const Invoker& invoker, HOBValue value) {
  const std::string text = textOf(invoker, value);
  return {text.begin(), text.end()};
}

void display(const Invoker& invoker, HOBValue value) {
  qvPrintf("%s\n", textOf(invoker, value).c_str());
}

View literal(const Invoker& invoker) {
  return {Literal::get(enumerationOf(invoker), invoker.number), false};
}

template <class Comparison>
bool compare(const Invoker& invoker, HOBValue one, HOBValue other) {
  const metamodel::Enumeration& enumeration = enumerationOf(invoker);
  return Comparison()(unboxEnumValue(enumeration, one), unboxEnumValue(enumeration, other));
}

constexpr Method methods[] = {
    {"isvalid", 0, T::Logical, T::Self, {}, invoke<isValid>},
    {"MetaDataType", 0, T::ImmutableDataType, T::None, {}, invoke<metaDataType>},
    {"getMetaDataType", 0, T::ImmutableDataType, T::Self, {}, invoke<getMetaDataType>},
    {"getMetaType", Hidden, T::ImmutableType, T::Object, {}, invoke<getMetaDataType>},
    {"fromString", 0, T::Self, T::None, {T::Text}, invoke<fromString>},
    {"toString", 0, T::CharVector, T::Self, {}, invoke<toString>},
    withReceiver("disp", T::Void, {T::Self}, invoke<display>),
};

constexpr Method comparisons[] = {
    withReceiver("eq", T::Logical, {T::Self, T::Self}, invoke<compare<std::equal_to<>>>),
    withReceiver("ne", T::Logical, {T::Self, T::Self}, invoke<compare<std::not_equal_to<>>>),
    withReceiver("gt", T::Logical, {T::Self, T::Self}, invoke<compare<std::greater<>>>),
    withReceiver("ge", T::Logical, {T::Self, T::Self}, invoke<compare<std::greater_equal<>>>),
    withReceiver("lt", T::Logical, {T::Self, T::Self}, invoke<compare<std::less<>>>),
    withReceiver("le", T::Logical, {T::Self, T::Self}, invoke<compare<std::less_equal<>>>),
};

}  // namespace

void EnumerationWrapper::initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) {
  Vocabulary names;
  names.define(T::Self, scriptName(entry_));
  addMethods(*hostClass, methods, names, &entry_);
  int code = 0;
  for (std::string_view name : entry_.literals)
    addMethod(*hostClass, {name, 0, T::Self, T::None, {}, invoke<literal>}, names, &entry_, code++);
  addMethods(*hostClass, comparisons, names, &entry_);
}

namespace {

std::string descriptionOf(Collection collection, const std::string& name) {
  switch (collection) {
    case Collection::Sequence:
      return "A sequence of " + name + " whose values can be changed";
    case Collection::ImmutableSequence:
      return "A non-modifiable sequence of " + name + " whose values can be changed";
    default:
      return "A iterator for traversing a modifiable list of " + name + " objects";
  }
}

}  // namespace

EnumerationCollectionWrapper::EnumerationCollectionWrapper(Collection collection,
                                                           const metamodel::Enumeration& entry)
    : CollectionWrapper(collection, {entry}, entry.name),
      text_(descriptionOf(collection, std::string(entry.name))) {}

void registerEnumerationClasses(hobs::HOBPackage* package, const metamodel::Enumeration& entry) {
  addClass(package, std::make_unique<EnumerationWrapper>(entry));
  for (Collection collection : collections)
    addClass(package, std::make_unique<EnumerationCollectionWrapper>(collection, entry));
}

}  // namespace K2T::mi
