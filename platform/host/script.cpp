/*
 * Reads, sets and calls things on host objects by name. A Member resolves its name against the
 * class of the object at hand and remembers the outcome by class serial; Property uses that to
 * fetch or set a value, and callMember to find overloads. Arguments travel as Values, become words
 * in the forms that the chosen signature declares, and a result word comes back as a Value that
 * holds its array. Line::current is kept up to date along the way, as errors name the line from
 * it.
 */
#include "platform/host/script.h"

#include <algorithm>
#include <cmath>

#include "platform/host/call.h"
#include "platform/host/describe.h"
#include "platform/host/errors.h"
#include "platform/host/package.h"
#include "platform/host/questions.h"
#include "platform/host/text.h"

namespace hobs {

namespace {

// A method of the same name is looked for first, since a spelling hint would mislead then.
// Otherwise the property names serve twice: as candidates for a near match, and as the list to
// print when none is near.
[[noreturn]] void throwNoProperty(const HOBClass& hostClass, Name name) {
  std::string message = "'" + std::string(hostClass.getClassName().text()) + "' has no property '" +
                        std::string(name.text()) + "'";
  if (!hostClass.findMethods(name).empty()) throw Error(message + ", but a method of that name");
  std::vector<std::string_view> names;
  for (const HOBPropInfo* property : hostClass.allProperties())
    names.push_back(property->getName());
  throw Error(message + suggest(name.text(), names, names));
}

}  // namespace

// The slow path of propertyOf, for a class other than the last one. The cache is written after the
// checks, so a failed lookup leaves the former meaning together with its serial.
void Member::findProperty(const HOBInterface& object) const {
  const HOBClass& hostClass = object.getClass();
  const HOBPropInfo* found = hostClass.findProperty(name_);
  if (!found && !object.getNativeObject())
    throw Error("There is nothing to have a '" + std::string(name_.text()) + "', but a null " +
                std::string(hostClass.getClassName().text()));
  if (!found) throwNoProperty(hostClass, name_);
  // A set access of 0 makes the property read-only, and Property then reads it once on
  // construction.
  property_ = {found, found->getDataType().form(), found->getMemberSetAccess() != 0};
  propertyClass_ = hostClass.serial();
}

// Having no such method is no error here: the empty set is cached like another, and callMember and
// isList test for it.
void Member::findMethods(const HOBClass& hostClass) const {
  methods_ = &hostClass.findMethods(name_);
  methodClass_ = hostClass.serial();
}

Value Property::read() const {
  // Only an array is served from here, ahead of the checks below. A read-only number or logical
  // has no array and is fetched anew.
  if (kept_.asArray()) return kept_;
  object_.getClass();  // A closed host has taken it away, and the property with it.
  Value value = reportErrors([&] {
    const HOBValue given = property_.info->getValue(&object_);
    // What the property gave out stays its own.
    if (!isScalar(property_.form)) ++given.array()->references;
    // Takes over the reference counted above without adding one. Without that count, the array
    // would be given back twice: by releaseValue and by the destructor of the Value.
    Value own(property_.form, given);
    property_.info->releaseValue(&object_, given);
    return own;
  });
  // A list is the same one whatever happens.
  if (object_.changes() != changes_ && !value.isList()) [[unlikely]] {
    // Blames the line that took the property, not the one that ran last. The test follows the read
    // because the value itself shows whether it is a list.
    Line::current = line_;
    throw Error("'" + std::string(name()) +
                "' was kept with `auto` while its object changed. Write `Value` to keep a value");
  }
  return value;
}

Value Property::readSet(const Line& line) const {
  Value value = read();
  // From here on, the line that needs the value is to blame.
  Line::current = line;
  checkIsSet(value);
  return value;
}

// In `object["A"]["B"]`, an unset A is reported by its own name before B is looked up.
Property Property::operator[](const Member& member) const {
  return {readSet(member.line()), member};
}

// A property of Form::Text is exempt, so an empty text counts as set.
void Property::checkIsSet(const Value& value, std::string_view why) const {
  if (property_.form != Form::Text && isNothing(value))
    throw Error("'" + std::string(name()) + "' of " + holder_.describe() + " is not set" +
                (why.empty() ? "" : ": ") + std::string(why));
}

bool Property::takes(const Value& value) const {
  if (isScalar(property_.form))
    return value.form() == property_.form || fits(property_.info->getDataType(), value);
  // Nothing is accepted by each form that is not scalar. A property that checks values itself is
  // left to refuse them in setValue.
  if (property_.info->checksValues() || isNothing(value)) return true;
  return property_.form == Form::Optional ? value.isNumber()
                                          : fits(property_.info->getDataType(), value);
}

// A 3 for a property that is not scalar becomes the array {3} and comes through here again. That
// array has Form::Object, so there is no third round.
void Property::operator=(const Value& value) && {
  object_.getClass();
  // Where an array is asked for, a plain number is the 1-by-1 array of it.
  if (isScalar(value.form()) && !isScalar(property_.form))
    return std::move(*this) = Value::array({value.number()});
  if (!takes(value))
    throw Error("'" + std::string(name()) + "' takes a value of type " +
                std::string(property_.info->getDataType().text()) + ", not " + value.describe());
  // What is left of a closed host's object would pass for a null reference.
  if (value.isObject()) omGetArrayElement(value.asArray(), 0)->getClass();
  reportErrors([&] { property_.info->setValue(&object_, wordFor(property_.form, value)); });
  // Counted after the setter has succeeded. Properties of this object that were kept from before
  // now differ in changes_, which is what read tests.
  object_.countChange();
}

hvArray* Value::createText(std::string_view text) {
  return reportErrors([=] { return hvCreateString_UTF16(toUtf16(text)); });
}

// Catches a null pointer before string_view would search it for its end, which is undefined.
hvArray* Value::createText(const char* text) {
  if (!text) throw Error("A text was expected, not a null pointer");
  return createText(std::string_view(text));
}

// Logical and Int32 keep their kind, and other numbers become a double: an Int32 array of one 5
// turns into the integer 5. Arrays of several elements stay arrays.
void Value::unwrapNumber() {
  if (!isNumber()) return;
  const hvArray* array = word_.array();
  const double number = numberAt(array, 0);
  *this = array->classId == hvClass::Logical ? Value(number != 0)
          : array->classId == hvClass::Int32 ? Value(static_cast<int>(number))
                                             : Value(number);
}

// Char and Object are ruled out before the count, so neither a text of one letter nor a single
// object passes for a number.
bool Value::isNumber() const {
  if (isScalar(form_)) return true;
  const hvArray* array = asArray();
  return array && array->classId != hvClass::Char && array->classId != hvClass::Object &&
         hvArrayElementCount(array) == 1;
}

HOBInterface& Value::objectInArray() const {
  if (!isObject()) throwUnexpected("An object");
  HOBInterface& first = *omGetArrayElement(asArray(), 0);
  // Asked before the count, so that what is left of a closed host is reported as such.
  first.getClass();
  if (!isOneObject(*this)) throwUnexpected("A single object");
  return first;
}

double Value::numberInArray(const Line& line) const {
  if (!isNumber()) throwUnexpected("A number", line);
  return numberAt(asArray(), 0);
}

// For an int, digits is 31 and the limit 2147483648: -2147483648 still passes, 2147483648 doesn't.
// For an unsigned type the lower bound is 0. NaN fails as it is unequal to itself, and infinities
// fail the bounds.
double Value::wholeNumber(int digits, bool isSigned, const Line& line) const {
  const double whole = number(line), limit = std::ldexp(1, digits);
  if (whole == std::trunc(whole) && whole < limit && whole >= (isSigned ? -limit : 0)) return whole;
  throwUnexpected("A whole number that fits", line);
}

// The implicit conversions of Value pass an empty line, as they can't know theirs. The last known
// line then stays and is marked as passed.
void Value::throwUnexpected(const char* expected, const Line& line) const {
  if (line.file)
    Line::current = line;
  else
    Line::current.isPassed = true;
  throw Error(std::string(expected) + " was expected, not " + describe());
}

Value Value::array(std::initializer_list<double> numbers, hvClass classId) {
  Value made(hvCreateNumericMatrix(numbers.size() ? 1 : 0, numbers.size(), classId));
  std::size_t index = 0;
  for (double number : numbers) setNumberAt(made.asArray(), index++, number);
  return made;
}

// An element that is not exactly one object makes object() throw before the array is created.
Value Value::array(std::initializer_list<Value> objects) {
  std::vector<HOBValue> words;
  for (const Value& object : objects) words.push_back(HOBValue::of(&object.object()));
  return Value(omCreateArray(words.data(), words.size()));
}

bool Value::isNull() const {
  return isNothing(*this) || isDestroyed(*this);
}

bool Value::isEmpty() const {
  return isNull() || says(questions().isEmpty, true, {*this});
}

const std::string Value::text(const Line& line) const {
  if (isText(*this)) return toUtf8(matrix::get_ustring(asArray()));
  if (isNumber()) return toText(number());
  // The answer is used if it is a text, so the inner call ends in the first branch and can't ask
  // again.
  if (const Value name = ask(questions().toString, {*this}); isText(name)) return name.text();
  throwUnexpected("A text", line);
}

ClassName Value::className(const Line& line) const {
  Line::current = line;
  if (!isObject()) throwUnexpected("An object");
  return {object().getClass().getClassName().text()};
}

// Equal names need no lookup. Of unequal ones, the text has to name a known class to give false.
bool operator==(ClassName name, std::string_view text) {
  if (std::string_view(name) == text) return true;
  if (HOBClass::find(text)) return false;
  throw Error("There is no class '" + std::string(text) + "'" +
              suggest(text, HOBPackage::allNames()));
}

std::string Value::describe() const {
  if (isScalar(form_)) return hobs::describe(number());
  return hobs::describe(asArray() ? asArray() : hvEmptyArray());
}

Value Value::callMember(const Member& method, std::span<const Value> given,
                        const Property* source) {
  // A null reference has methods.
  if (source && !given[0].isObject()) source->checkIsSet(given[0]);
  const Overloads& methods = method.methodsOf(given[0].object().getClass());
  if (methods.empty()) [[unlikely]]
    throwNoMethod(method.name(), given, source);
  try {
    return invoke(methods, true, given);
  } catch (const Error& error) {
    // If the property turns out to be unset, this throws an error that names it and adds the first
    // one as the reason. Otherwise the first error goes on unchanged.
    if (source) source->checkIsSet(given[0], error.text());
    throw;
  }
}

// Looks among the properties of the receiver first, then among those of the object that the
// receiver was read from, in case the call was meant for a neighbour.
void Value::throwNoMethod(Name method, std::span<const Value> given, const Property* source) {
  std::string taker = given[0].findTaker(method, given);
  if (taker.empty() && source) taker = source->holder_.findTaker(method, given);
  hobs::throwNoMethod(given[0].object().getClass(), method, taker);
}

std::string Value::findTaker(Name method, std::span<const Value> given) const {
  // Any list can be cleared; which one was meant shows only in what is given.
  if (given.size() < 2 || !given[1].isObject() || isNull()) return {};
  // Place 0 is the receiver. It is replaced by the value of one property after another while the
  // arguments stay, so each try looks like the call that may have been meant.
  std::vector<Value> others(given.begin(), given.end());
  for (const HOBPropInfo* property : object().getClass().allProperties()) {
    try {
      // A property that can't be read is passed over: this search serves an error message and must
      // not replace it with another error.
      others[0] = (*this)[Member(property->getName(), Line::current)];
    } catch (const Error&) {
      continue;
    }
    if (!isOneObject(others[0])) continue;
    // What it inherits may take elements that the list itself refuses.
    const Overloads& methods = others[0].object().getClass().findMethods(method);
    if (!methods.empty() && accepts(methods.front(), true, others)) return property->getName();
  }
  return {};
}

bool Value::isList() const {
  // isOneObject has to come first, as object() throws for everything else.
  return isOneObject(*this) && !questions().size.methodsOf(object().getClass()).empty();
}

int Value::size(const Line& line) const {
  Line::current = line;
  const Value size = ask(questions().size, {*this});
  if (!size.isNumber()) throwUnexpected("A list");
  return static_cast<int>(size.number());
}

Walk::Walk(const Value& list, const Line& line) {
  auto values = std::make_shared<std::vector<Value>>();
  // Places count from 1, and the size is asked once. Copies of a Walk share this vector.
  for (int place = 1, size = list.size(line); place <= size; ++place)
    values->push_back(ask(questions().at, {list, place}));
  values_ = std::move(values);
  skipDestroyed();
}

void Walk::skipDestroyed() {
  while (next_ < values_->size() && isDestroyed((*values_)[next_])) ++next_;
  // Dropping the vector makes this equal to the default Walk, which is what end() returns. An
  // empty list gets here straight from the constructor.
  if (next_ == values_->size()) *this = {};
}

Value Value::invoke(const Overloads& methods, bool hasReceiver, std::span<const Value> given) {
  return reportErrors([&] {
    const Overload& chosen = choose(methods, hasReceiver, given);
    // The flag serves as an offset: 1 leaves out a receiver that the chosen method doesn't take, 0
    // passes on everything.
    return invoke(chosen, given.subspan(hasReceiver && !chosen.takesReceiver));
  });
}

Value Value::invoke(const Overload& chosen, std::span<const Value> given) {
  const HOBMethodSignature& signature = *chosen.signature;
  std::array<HOBValue, 10> words;
  // Has to precede the loop, which writes to words without checking the index.
  if (given.size() > words.size())
    throw Error("A call has room for " + std::to_string(words.size()) + " values, not for " +
                std::to_string(given.size()));
  // Such a receiver is not among the declared arguments, so given[1] goes with arguments[0].
  // Otherwise both count alike.
  const bool isReceiverApart(signature.self);
  if (isReceiverApart) words[0] = HOBValue::of(&given[0].object());
  for (std::size_t i = isReceiverApart; i < given.size(); ++i)
    words[i] = wordFor(signature.arguments[i - isReceiverApart].form(), given[i]);

  // A constructor fills an object that is there before it; if it fails, nothing was bound to it.
  HOBValue result;
  Value underConstruction;
  if (chosen.method->isConstructor()) {
    result = HOBValue::of(new HOBInterface(HOBClass::get(signature.result), nullptr));
    // Holds the new object during the call, so that it is given back if the constructor throws.
    underConstruction = Value(result.array());
  }
  int resultCount = 0;
  const HOBClient client{chosen.calledOn};
  chosen.method->invoke(&client, resultCount, &result, static_cast<int>(given.size()),
                        words.data());
  if (chosen.method->isConstructor()) return underConstruction;
  const Form form = signature.result.form();
  // Takes over the hold that comes with the result, without counting another.
  return resultCount == 0 || form == Form::Void ? Value() : Value(form, result);
}

}  // namespace hobs
