#include "platform/host/script.h"

#include <ostream>

#include "platform/host/call.h"
#include "platform/host/describe.h"
#include "platform/host/errors.h"
#include "platform/host/text.h"

namespace hobs {

namespace {

/// Reports that a class has no such member. One that is spelt differently is named.
template <class Members>
[[noreturn]] void throwNoMember(const HOBClass& classOf, const char* kind, std::string_view name,
                                Members members) {
  std::string message = "'" + std::string(classOf.getClassName().text()) + "' has no " + kind +
                        " '" + std::string(name) + "'";
  for (const HOBClass* declaring : classOf.lineage())
    for (const auto& member : (declaring->*members)())
      if (areEqualButForCase(member->getName(), name))
        throw Error(message + "; there is '" + member->getName() + "'");
  throw Error(message);
}

/// One object, and not an array of several.
bool isOneObject(const Value& value) {
  return value.isObject() && hvArrayElementCount(value.asArray()) == 1;
}

/// No value, an array without elements, or an object that refers to nothing.
bool isNothing(const Value& value) {
  if (!value.asArray()) return value.form() == Form::Void;
  return hvArrayElementCount(value.asArray()) == 0 || (isOneObject(value) && value.isNull());
}

/// What an object answers if its class has a method for the question, as scripts' operators ask it.
template <class... Arguments>
Value ask(const Value& object, std::string_view question, const Arguments&... arguments) {
  if (!isOneObject(object) || object.isNull()) return {};
  if (object.object().getClass().findMethods(question).empty()) return {};
  return object.call(question, arguments...);
}

}  // namespace

void Member::findProperty(const HOBClass& classOf) const {
  const HOBPropInfo* found = classOf.findProperty(name_);
  if (!found) throwNoMember(classOf, "property", name_.text(), &HOBClass::properties);
  property_ = {found, found->getDataType().form()};
  propertyClass_ = classOf.number();
}

void Member::findMethods(const HOBClass& classOf) const {
  const Overloads& found = classOf.findMethods(name_);
  if (found.empty()) throwNoMember(classOf, "method", name_.text(), &HOBClass::methods);
  methods_ = &found;
  methodClass_ = classOf.number();
}

Value PropertyOf::read() const {
  object_.getClass();  // A closed host has taken it away, and the property with it.
  return reportErrors([&] {
    const HOBValue given = property_.info->getValue(&object_);
    // What the property gave out stays its own.
    if (!isScalar(property_.form)) ++given.array()->references;
    Value value(property_.form, given);
    property_.info->releaseValue(&object_, given);
    return value;
  });
}

PropertyOf PropertyOf::operator[](const Member& member) const {
  Value object = read();
  if (object.isObject() && object.isNull())
    throw Error("'" + std::string(property_.info->getName()) + "' is not set");
  return {std::move(object), member};
}

void PropertyOf::operator=(const Value& value) && {
  object_.getClass();
  const auto set = [&](HOBValue word) {
    reportErrors([&] { property_.info->setValue(&object_, word); });
  };
  const bool mustFit = isScalar(property_.form)
                           ? value.form() != property_.form
                           : property_.form == Form::Object && !property_.info->checksClass();
  if (mustFit && !fits(property_.info->getDataType(), value))
    throw Error("'" + std::string(property_.info->getName()) + "' takes a value of type " +
                std::string(property_.info->getDataType().text()) + ", not " + value.describe());
  if (isScalar(property_.form)) {
    set(wordFor(property_.form, value));
  } else if (isScalar(value.form())) {
    // Where an array is asked for, a plain number is the 1-by-1 array of it.
    set(Value::array({value.number()}).word());
  } else {
    // What is left of a closed host's object would pass for a null reference.
    if (value.isObject()) value.object();
    set(wordFor(property_.form, value));
  }
}

Value::Value(const std::string& text) : Value(toUtf16(text)) {}

void Value::unwrapNumber() {
  if (!isNumber()) return;
  const hvArray* array = word_.array();
  const double number = numberAt(array, 0);
  *this = array->classId == hvClass::Logical ? Value(number != 0)
          : array->classId == hvClass::Int32 ? Value(static_cast<int>(number))
                                             : Value(number);
}

bool Value::isNumber() const {
  if (isScalar(form_)) return true;
  const hvArray* array = asArray();
  return array && array->classId != hvClass::Char && array->classId != hvClass::Object &&
         hvArrayElementCount(array) == 1;
}

double Value::numberInArray() const {
  if (!isNumber()) throwUnexpected("A number");
  return numberAt(asArray(), 0);
}

void Value::throwUnexpected(const char* expected) const {
  throw Error(std::string(expected) + " was expected, not " + describe());
}

Value Value::array(std::initializer_list<double> numbers, hvClass classId) {
  Value made(hvCreateNumericMatrix(numbers.size() ? 1 : 0, numbers.size(), classId));
  std::size_t index = 0;
  for (double number : numbers) setNumberAt(made.asArray(), index++, number);
  return made;
}

Value Value::array(std::initializer_list<Value> objects) {
  std::vector<HOBValue> words;
  for (const Value& object : objects) words.push_back(HOBValue::of(&object.object()));
  return Value(omCreateArray(words.data(), words.size()));
}

bool Value::isEmpty() const {
  return isNothing(*this) || ask(*this, "isEmpty") == true;
}

std::u16string_view Value::text() const& {
  if (!asArray()) throwUnexpected("A text");
  return matrix::get_ustring(asArray());
}

std::string Value::describe() const {
  if (isScalar(form_)) return hobs::describe(number());
  return hobs::describe(asArray() ? asArray() : hvEmptyArray());
}

bool operator==(const Value& one, const Value& other) {
  if (one.isNumber() && other.isNumber()) return one.number() == other.number();
  const hvArray* ones = one.asArray();
  const hvArray* others = other.asArray();
  if (ones && others && ones->classId == hvClass::Char && others->classId == hvClass::Char)
    return one.text() == other.text();
  if ((ones && ones == others) || (isNothing(one) && isNothing(other))) return true;
  return isOneObject(one) && isOneObject(other) && one.className() == other.className() &&
         ask(one, "eq", other) == true;
}

std::ostream& operator<<(std::ostream& out, const Value& value) {
  if (value.isNumber()) return out << toText(value.number());
  if (value.asArray() && value.asArray()->classId == hvClass::Char)
    return out << toUtf8(value.text());
  const Value text = ask(value, "toString");
  return text.asArray() ? out << text : out << value.describe();
}

Value Value::invoke(const Overloads& methods, bool hasReceiver, std::span<const Value> given) {
  return reportErrors([&] {
    const Overload& chosen = choose(methods, hasReceiver, given);
    return invoke(chosen,
                  given.subspan(hasReceiver && chosen.receiver == Overload::Receiver::None));
  });
}

Value Value::invoke(const Overload& chosen, std::span<const Value> given) {
  const HOBMethodSignature& signature = *chosen.signature;
  std::array<HOBValue, 10> words;
  if (given.size() > words.size())
    throw Error("A call has room for " + std::to_string(words.size()) + " values, not for " +
                std::to_string(given.size()));
  const bool isReceiverApart = chosen.receiver == Overload::Receiver::Apart;
  if (isReceiverApart) words[0] = HOBValue::of(&given[0].object());
  for (std::size_t i = isReceiverApart; i < given.size(); ++i)
    words[i] = wordFor(signature.arguments[i - isReceiverApart].form(), given[i]);

  // A constructor fills an object that is there before it; if it fails, nothing was bound to it.
  HOBValue result;
  Value underConstruction;
  if (chosen.method->isConstructor()) {
    result = HOBValue::of(new HOBInterface(HOBClass::get(signature.result), nullptr));
    underConstruction = Value(result.array());
  }
  int resultCount = 0;
  const HOBClient client{chosen.calledOn};
  chosen.method->invoke(&client, resultCount, &result, static_cast<int>(given.size()),
                        words.data());
  if (chosen.method->isConstructor()) return underConstruction;
  const Form form = signature.result.form();
  return resultCount == 0 || form == Form::Void ? Value() : Value(form, result);
}

}  // namespace hobs
