/*
 * Gives scripts a class for each enumeration, with a static method for each literal, and the
 * classes of its sequences and iterators. The functions serve all enumerations: initializeClass
 * stores the entry's address as each method's target, where a call finds it again. Literals come
 * in through unboxEnumValue as codes, and texts and comparisons are made from these. An empty
 * value or a null reference therefore reads as the literal with code 0.
 */
#include "runtime/enumerations.h"

#include <string>

#include "platform/host/text.h"
#include "platform/host/utilities.h"
#include "platform/kernel/metamodel.h"
#include "runtime/classes.h"
#include "runtime/methods.h"

namespace K2T::mi {

namespace {

// The cast is unchecked, so functions that use this may only be registered with an Enumeration as
// their target.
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

// Widens each char by itself, which is right for ASCII names; other UTF-8 text would need a real
// conversion.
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

// Compares codes, so literals rank in the order in which the enumeration lists them: the third,
// with code 2, is greater than the second, with code 1. A null reference has code 0 and so equals
// the first. A literal of another enumeration is an error, even for `ne`.
template <class Comparison>
bool compare(const Invoker& invoker, HOBValue one, HOBValue other) {
  const metamodel::Enumeration& enumeration = enumerationOf(invoker);
  return Comparison()(unboxEnumValue(enumeration, one), unboxEnumValue(enumeration, other));
}

using namespace type;

constexpr Method methods[] = {
    {"isvalid", 0, logical, self, {}, invoke<isValid>},
    {"MetaDataType", 0, immutableDataType, noReceiver, {}, invoke<metaDataType>},
    {"getMetaDataType", 0, immutableDataType, self, {}, invoke<getMetaDataType>},
    {"getMetaType", Hidden, immutableType, object, {}, invoke<getMetaType>},
    {"fromString", 0, self, noReceiver, {text}, invoke<fromString>},
    {"toString", 0, charVector, self, {}, invoke<toString>},
    withReceiver("disp", noResult, {self}, invoke<display>),
};

// InvokedMethod checks only the first argument against the class. The second is checked when
// `compare` unboxes it.
constexpr Method comparisons[] = {
    withReceiver("eq", logical, {self, self}, invoke<compare<std::equal_to<>>>),
    withReceiver("ne", logical, {self, self}, invoke<compare<std::not_equal_to<>>>),
    withReceiver("gt", logical, {self, self}, invoke<compare<std::greater<>>>),
    withReceiver("ge", logical, {self, self}, invoke<compare<std::greater_equal<>>>),
    withReceiver("lt", logical, {self, self}, invoke<compare<std::less<>>>),
    withReceiver("le", logical, {self, self}, invoke<compare<std::less_equal<>>>),
};

}  // namespace

void EnumerationWrapper::initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) {
  const Vocabulary names{{self, scriptName(entry_)}};
  addMethods(*hostClass, methods, names, &entry_);
  // A literal's code is its place in the list, counted from 0: the names A, B and C get 0, 1 and
  // 2. The code is stored as the method's number, from which `literal` reads it. Nothing may be
  // skipped in the loop without also advancing the code.
  int code = 0;
  for (std::string_view name : entry_.literals)
    addMethod(*hostClass, {name, 0, self, noReceiver, {}, invoke<literal>}, names, &entry_, code++);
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

// The text is built once and kept, as getDescription hands out a pointer into it.
EnumerationCollectionWrapper::EnumerationCollectionWrapper(Collection collection,
                                                           const metamodel::Enumeration& entry)
    : CollectionWrapper(collection, {entry}, entry.name),
      text_(descriptionOf(collection, std::string(entry.name))) {}

// `entry` must outlive the registered classes, because EnumerationWrapper keeps a reference to it
// and the methods keep its address.
void registerEnumerationClasses(hobs::HOBPackage* package, const metamodel::Enumeration& entry) {
  addClass(package, std::make_unique<EnumerationWrapper>(entry));
  for (Collection collection : collections)
    addClass(package, std::make_unique<EnumerationCollectionWrapper>(collection, entry));
}

}  // namespace K2T::mi
