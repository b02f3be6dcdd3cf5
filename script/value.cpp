/*
 * Carries a script's values to the host and back: makes and reads arrays, tests what a value is,
 * and runs methods and constructors. `callMember` (an error if there is no such method) and `ask`
 * (an empty value instead) both end in `invoke`, which chooses an overload and passes the values
 * on. Tests such as `isNull` use `ask` themselves, so merely looking at a value may run native
 * code. Errors take their place from the shared `Line::current`, so it must be set before anything
 * that can throw.
 */
#include "script/value.h"

#include <algorithm>
#include <cstring>

#include "platform/host/describe.h"
#include "platform/host/package.h"
#include "platform/host/text.h"
#include "script/call.h"
#include "script/property.h"

namespace hobs {

// Keeps the property together with its class's serial, which tells for which class the answer
// holds. The rest only looks for the most helpful error.
void Member::findProperty(const HOBInterface& object) const {
  const HOBClass& hostClass = object.getClass();
  if (const HOBPropInfo* found = hostClass.findProperty(name_)) {
    property_ = {found, found->getDataType().form()};
    propertyClass_ = hostClass.serial();
    return;
  }
  const std::string name(name_.text()), className(hostClass.getClassName().text());
  if (!object.getNativeObject())
    throw Error("There is nothing to have a '" + name + "', but a null " + className);
  const std::string message = "'" + className + "' has no property '" + name + "'";
  if (!hostClass.findMethods(name_).empty()) throw Error(message + ", but a method of that name");
  std::vector<std::string_view> names;
  for (const HOBPropInfo* property : hostClass.allProperties())
    names.push_back(property->getName());
  throw hostClass.missingError(message + suggest(name, names, names));
}

// An unknown name is no error here: `methods_` then points to an empty set, which `isList`, `ask`
// and `callMember` test for.
void Member::findMethods(const HOBClass& hostClass) const {
  methods_ = &hostClass.findMethods(name_);
  methodClass_ = hostClass.serial();
}

// Needs a value that holds an array. A logical array of one element becomes a `bool`, an Int32 one
// an `int`, and other classes a `double`.
void Value::unwrapNumber() {
  if (!isNumber()) return;
  const hvClass classId = asArray()->classId;
  const double number = numberAt(asArray(), 0);
  *this = classId == hvClass::Logical ? Value(number != 0)
          : classId == hvClass::Int32 ? Value(static_cast<int>(number))
                                      : Value(number);
}

hvArray* Value::createText(std::string_view text) {
  return withHostErrors([=] { return hvCreateString_UTF16(toUtf16(text)); });
}

// Checked first, as making a `std::string_view` from a null pointer is undefined.
hvArray* Value::createText(const char* text) {
  if (!text) throw Error("A text was expected, not a null pointer");
  return createText(std::string_view(text));
}

void Value::throwTooLong(const std::string& number) {
  Line::current.isPassed = true;
  throw Error("The number " + number +
              " would lose digits: use a `double`, or a text with `std::to_string`");
}

// Three numbers make a matrix of 1 by 3, none make one of 0 by 0.
Value Value::array(std::initializer_list<double> numbers, hvClass classId) {
  Value made(hvCreateNumericMatrix(numbers.size() ? 1 : 0, numbers.size(), classId));
  std::size_t index = 0;
  for (double number : numbers) setNumberAt(made.asArray(), index++, number);
  return made;
}

Value Value::array(std::initializer_list<Value> objects) {
  std::vector<HOBValue> hostValues;
  for (const Value& object : objects) hostValues.push_back(HOBValue::of(&object.object()));
  return Value(omCreateArray(hostValues.data(), hostValues.size()));
}

bool Value::hasNoElements() const {
  return asArray() ? hvArrayElementCount(asArray()) == 0 : form() == Form::Void;
}

// A null reference is an array with one element, so counting elements doesn't find it: its native
// object tells.
bool Value::refersToNothing() const {
  return asObject() ? !object().getNativeObject() : hasNoElements();
}

// Also true for an object that still has a native object but whose `isvalid` says no. Without such
// a method the answer is empty, and `isNumber` keeps that from counting as a no.
bool Value::isNull() const {
  static const Member isValid = "isvalid";
  if (refersToNothing()) return true;
  const Value answer = ask(isValid, {*this});
  return answer.isNumber() && !answer;
}

bool Value::isEmpty() const {
  static const Member isEmpty = "isEmpty";
  return isNull() || (isList() && ask(isEmpty, {*this}));
}

// Texts are excluded before counting, or "a" with its single element would pass for a number.
bool Value::isNumber() const {
  if (isScalar(form())) return true;
  const hvArray* array = asArray();
  return array && !isText() && !isObject() && hvArrayElementCount(array) == 1;
}

namespace {
const Member sizeOfList = "size";
}

// Asks only the class, so a null reference to a list is a list, too. Who needs its elements must
// also check `refersToNothing`, as `size` does.
bool Value::isList() const {
  // A `size` alone doesn't make a list: another library may have added one to elements. But all
  // elements have an `isvalid`, and no list has one.
  static const Member isValid = "isvalid";
  return asObject() && !sizeOfList.methodsOf(object().getClass()).empty() &&
         isValid.methodsOf(object().getClass()).empty();
}

// When the standard library calls `begin` or `size`, the default argument names a line in its
// headers, which would tell a script's author nothing.
bool isInScript(const Line& line) {
  return !line.file || !std::strstr(line.file, "/include/c++/");
}

int Value::size(const Line& line) const {
  if (isInScript(line))
    Line::current = line;
  else
    Line::current.isPassed = true;
  if (!isList() || refersToNothing()) throwUnexpected("A list");
  return static_cast<int>(ask(sizeOfList, {*this}).number());
}

HOBInterface& Value::objectInArray() const {
  if (!isObject()) throwUnexpected("An object");
  HOBInterface& first = *omGetArrayElement(asArray(), 0);
  // Called only for its error: an object of a closed host throws here instead of passing for a
  // null reference.
  first.getClass();
  if (!asObject()) throwUnexpected("A single object");
  return first;
}

double Value::numberInArray(const Line& line) const {
  if (!isNumber()) throwUnexpected("A number", line);
  return numberAt(asArray(), 0);
}

// Stays a `double` until it has been checked, as casting one that doesn't fit to an integer is
// undefined.
double Value::wholeNumber(int digits, bool isSigned, const Line& line) const {
  if (const double whole = number(line); isWhole(whole, digits, isSigned)) return whole;
  throwUnexpected("A whole number that fits", line);
}

const std::string Value::text(const Line& line) const {
  static const Member toString = "toString";
  if (isText()) return toUtf8(matrix::get_ustring(asArray()));
  if (isNumber()) return toText(number());
  // Goes only one level deep: the inner `text` is called on a value already known to be a text.
  if (const Value name = ask(toString, {*this}); name.isText()) return name.text();
  throwUnexpected("A text", line);
}

ClassName Value::className(const Line& line) const {
  Line::current = line;
  return {object().getClass().getClassName().text()};
}

// A name that no class has is an error, not `false`, so a misspelt comparison can't go unnoticed.
bool operator==(ClassName name, std::string_view text) {
  if (std::string_view(name) == text) return true;
  if (HOBClass::find(text)) return false;
  throw Error("There is no class '" + std::string(text) + "'" +
              suggest(text, HOBPackage::allNames()));
}

std::string Value::describe() const {
  if (isScalar(form())) return hobs::describe(number());
  return hobs::describe(asArray() ? asArray() : hvEmptyArray());
}

void Value::throwUnexpected(const char* expected, const Line& line) const {
  Line::current = line;
  throw Error(std::string(expected) + " was expected, not " + describe());
}

// `given` starts with the object itself. `owner`, the object whose property gave this one, serves
// only the suggestion in the error.
Value Value::callMember(const Member& method, std::span<const Value> given,
                        const Value* owner) const {
  const HOBClass& hostClass = object().getClass();
  const Overloads& methods = method.methodsOf(hostClass);
  if (methods.empty()) [[unlikely]]
    throwNoMethod(hostClass, method.name(), findTaker(method.name(), given, owner));
  return invoke(methods, true, given);
}

// Finds a property whose list would take the element in `given[1]`, by putting each property's
// value in the receiver's place. `accepts` gets only the first overload. The owner is asked
// without an owner of its own, so the search goes up one level at most.
std::string Value::findTaker(Name method, std::span<const Value> given, const Value* owner) const {
  // Without an element to put in, every list would do: suggest none.
  if (given.size() < 2 || !given[1].isObject() || isNull()) return {};
  std::vector<Value> others(given.begin(), given.end());
  for (const HOBPropInfo* property : object().getClass().allProperties()) {
    try {
      others[0] = (*this)[Member(property->getName(), Line::current)];
    } catch (const Error&) {
      // A property that can't be read mustn't replace the error that is being put together.
      continue;
    }
    if (!others[0].asObject()) continue;
    // The list's own method counts. An inherited one may take elements that the list refuses.
    const Overloads& methods = others[0].object().getClass().findMethods(method);
    if (!methods.empty() && accepts(methods.front(), true, others)) return property->getName();
  }
  // Another list of the element that has this one may have been meant.
  return owner ? owner->findTaker(method, given) : "";
}

// `given` must not be empty, as its first value is the receiver. Errors of the method itself still
// get through.
Value Value::ask(const Member& method, std::initializer_list<Value> given) {
  const Value& object = *given.begin();
  if (!object.asObject() || object.refersToNothing()) return {};
  const Overloads& methods = method.methodsOf(object.object().getClass());
  return methods.empty() ? Value() : invoke(methods, true, given);
}

Value Value::invoke(const Overloads& methods, bool hasReceiver, std::span<const Value> given) {
  // The call may change the property that was named last, so its value is read before.
  Property::readUnread();
  return withHostErrors([&] {
    const Overload& chosen = choose(methods, hasReceiver, given);
    // A receiver that the chosen overload doesn't take is dropped: of an object and one argument,
    // only the argument is left.
    return invoke(chosen, given.subspan(hasReceiver && !chosen.takesReceiver));
  });
}

Value Value::invoke(const Overload& chosen, std::span<const Value> given) {
  const HOBMethodSignature& signature = *chosen.signature;
  // Room for the object or model, and for all initial values.
  std::array<HOBValue, 10> hostValues;
  if (given.size() > hostValues.size())
    throw Error("A call has room for " + std::to_string(hostValues.size()) + " values, not for " +
                std::to_string(given.size()));
  const bool isReceiverApart(signature.self);
  if (isReceiverApart) hostValues[0] = HOBValue::of(&given[0].object());
  // With the receiver apart, the types are shifted by one: `given[1]` has the type `arguments[0]`.
  // Otherwise `given[0]` has it.
  for (std::size_t i = isReceiverApart; i < given.size(); ++i)
    hostValues[i] = hostValueFor(signature.arguments[i - isReceiverApart].form(), given[i]);

  // A constructor fills this object, which stays a null reference if the constructor fails.
  HOBValue result;
  Value underConstruction;
  if (chosen.method->isConstructor()) {
    result = HOBValue::of(new HOBInterface(HOBClass::get(signature.result), nullptr));
    // Holds the array before the native call, so it isn't lost if that throws.
    underConstruction = Value(result.array());
  }
  int resultCount = 0;
  const HOBClient client{chosen.calledOn};
  chosen.method->invoke(&client, resultCount, &result, static_cast<int>(given.size()),
                        hostValues.data());
  if (chosen.method->isConstructor()) return underConstruction;
  const Form form = signature.result.form();
  // The count is tested first, as `result` means nothing if the method gave none.
  return resultCount == 0 || form == Form::Void ? Value() : Value(form, result);
}

// Copies all elements up front, so a loop may change the list while it walks. Places count from 1:
// a list of three is asked for 1, 2 and 3.
Walk::Walk(const Value& list, const Line& line) {
  static const Member at = "at";
  const int size = list.size(line);
  auto values = std::make_shared<std::vector<Value>>();
  values->reserve(size);
  for (int place = 1; place <= size; ++place) values->push_back(Value::ask(at, {list, place}));
  values_ = std::move(values);
  skipDestroyed();
}

void Walk::checkIsNotAtEnd() const {
  if (!values_) throw Error("There is nothing at the end of a list");
}

// Passes over null references, too. Past the last element the walk becomes a default one, which is
// what `end` gives; an empty list gets there at once, with 0 equal to 0.
void Walk::skipDestroyed() {
  const auto isDestroyed = [](const Value& value) { return value.isObject() && value.isNull(); };
  while (next_ < values_->size() && isDestroyed((*values_)[next_])) ++next_;
  if (next_ == values_->size()) *this = {};
}

}  // namespace hobs
