#include "platform/host/script.h"

#include <cmath>
#include <limits>

#include "platform/host/describe.h"
#include "platform/host/errors.h"

namespace hobs {

namespace {

hvArray* emptyArray() {
  static hvArray empty(hvClass::Double, 0, 0, nullptr);
  return &empty;
}

bool isScalar(Form form) {
  return form == Form::Logical || form == Form::Integer || form == Form::Real;
}

/// Whether a value can be handed over as the declared type.
bool fits(Name declared, const Value& value) {
  switch (declared.form()) {
    case Form::Logical:
    case Form::Real:
      return isScalar(value.form());
    case Form::Integer: {
      if (!isScalar(value.form())) return false;
      using Limits = std::numeric_limits<std::int32_t>;
      const double number = value.number();
      return number == std::trunc(number) && number >= Limits::min() && number <= Limits::max();
    }
    case Form::Text:
      return value.asArray() && value.asArray()->classId == hvClass::Char;
    case Form::Object: {
      if (value.isEmpty()) return true;
      const HOBInterface* object =
          value.asArray() ? omGetArrayElement(value.asArray(), 0) : nullptr;
      return object && (!object->getNativeObject() || object->getClass().isKindOf(declared));
    }
    default:
      return false;
  }
}

/// The word of a call that carries a value which fits the type.
HOBValue wordFor(Form form, const Value& value) {
  switch (form) {
    case Form::Logical:
      return HOBValue::of(value.number() != 0);
    case Form::Integer:
      return HOBValue::of(static_cast<std::int32_t>(value.number()));
    case Form::Real:
      return HOBValue::of(value.number());
    default:
      return HOBValue::of(value.asArray() ? value.asArray() : emptyArray());
  }
}

/// How a method takes the values of a call: whether the receiver is one of them.
std::span<const Value> argumentsFor(const HOBMethodInfo& method, bool hasReceiver,
                                    std::span<const Value> given) {
  const bool isReceiverApart = method.getMethodSignature().self || method.isStatic();
  return hasReceiver && isReceiverApart ? given.subspan(1) : given;
}

bool accepts(const HOBMethodInfo& method, bool hasReceiver, std::span<const Value> given) {
  const HOBMethodSignature& signature = method.getMethodSignature();
  if (signature.self && !hasReceiver) return false;
  const auto arguments = argumentsFor(method, hasReceiver, given);
  if (arguments.size() != signature.arguments.size()) return false;
  for (std::size_t i = 0; i < arguments.size(); ++i)
    if (!fits(signature.arguments[i], arguments[i])) return false;
  return true;
}

bool isNarrower(Name one, Name other) {
  return one != other && one.form() == Form::Object && other.form() == Form::Object &&
         HOBClass::get(one).isKindOf(other);
}

/// Whether one method asks for narrower types than the other, and for no wider one.
bool isNarrower(const HOBMethodInfo& one, const HOBMethodInfo& other) {
  const auto& ones = one.getMethodSignature().arguments;
  const auto& others = other.getMethodSignature().arguments;
  if (ones.size() != others.size()) return false;
  bool isAnyNarrower = false;
  for (std::size_t i = 0; i < ones.size(); ++i) {
    if (isNarrower(others[i], ones[i])) return false;
    isAnyNarrower = isAnyNarrower || isNarrower(ones[i], others[i]);
  }
  return isAnyNarrower;
}

const HOBMethodInfo& choose(const Overloads& methods, bool hasReceiver,
                            std::span<const Value> given) {
  const HOBMethodInfo* best = nullptr;
  for (const HOBMethodInfo* method : methods)
    if (accepts(*method, hasReceiver, given) && (!best || isNarrower(*method, *best)))
      best = method;
  if (best) return *best;

  std::string message = "No '" + std::string(methods.front()->getName()) + "' takes (";
  const auto arguments = given.subspan(hasReceiver);
  for (const Value& argument : arguments)
    message += (&argument == arguments.data() ? "" : ", ") + argument.describe();
  message += "). There is";
  for (const HOBMethodInfo* method : methods)
    message += (method == methods.front() ? " " : "; ") + describe(*method);
  throw Error(message);
}

}  // namespace

const HOBPropInfo& Member::propertyOf(const HOBClass& classOf) const {
  if (&classOf != propertyClass_) {
    property_ = classOf.findProperty(name_);
    if (!property_)
      throw Error("'" + std::string(classOf.getClassName().text()) + "' has no property '" +
                  std::string(name_.text()) + "'");
    propertyClass_ = &classOf;
  }
  return *property_;
}

const Overloads& Member::methodsOf(const HOBClass& classOf) const {
  if (&classOf != methodClass_) {
    methods_ = &classOf.findMethods(name_);
    if (methods_->empty())
      throw Error("'" + std::string(classOf.getClassName().text()) + "' has no method '" +
                  std::string(name_.text()) + "'");
    methodClass_ = &classOf;
  }
  return *methods_;
}

PropertyOf::PropertyOf(Value object, const Member& member)
    : object_(std::move(object)), property_(member.propertyOf(object_.object().getClass())) {}

Value PropertyOf::read() const {
  return reportErrors(
      [&] { return Value(property_.getDataType().form(), property_.getValue(&object_.object())); });
}

PropertyOf& PropertyOf::operator=(const Value& value) {
  const Name type = property_.getDataType();
  if (isScalar(type.form()) && !fits(type, value))
    throw Error("'" + std::string(property_.getName()) + "' takes a value of type " +
                std::string(type.text()) + ", not " + value.describe());
  HOBValue word = wordFor(type.form(), value);
  // Where an array is asked for, a plain number is the 1-by-1 array of it.
  std::uint64_t number = 0;
  hvArray scalar(value.form() == Form::Logical   ? hvClass::Logical
                 : value.form() == Form::Integer ? hvClass::Int32
                                                 : hvClass::Double,
                 1, 1, &number);
  if (!isScalar(type.form()) && isScalar(value.form())) {
    number = std::bit_cast<std::uint64_t>(value.word());
    word = HOBValue::of(&scalar);
  }
  reportErrors([&] { property_.setValue(&object_.object(), word); });
  return *this;
}

Value::Value(Form declared, HOBValue result)
    : form_(isScalar(declared) ? declared : Form::Object), word_(result) {
  if (declared != Form::Optional) return;
  // Scripts know no difference between a number and the 1-by-1 array of it.
  hvArray* array = result.array();
  if (hvArrayElementCount(array) == 1) {
    const double number = numberAt(array, 0);
    *this = array->classId == hvClass::Logical ? Value(number != 0)
            : array->classId == hvClass::Int32 ? Value(static_cast<int>(number))
                                               : Value(number);
  }
}

Value Value::array(std::initializer_list<double> numbers, hvClass classId) {
  Value made(hvCreateNumericMatrix(numbers.size() ? 1 : 0, numbers.size(), classId));
  std::size_t index = 0;
  for (double number : numbers) setNumberAt(made.asArray(), index++, number);
  return made;
}

Value Value::array(std::initializer_list<Value> objects) {
  std::vector<HOBValue> words;
  for (const Value& object : objects) words.push_back(object.word());
  return Value(omCreateArray(words.data(), words.size()));
}

bool Value::isEmpty() const {
  return form_ == Form::Void || (form_ == Form::Object && hvArrayElementCount(word_.array()) == 0);
}

double Value::number() const {
  switch (form_) {
    case Form::Logical:
      return word_.logical();
    case Form::Integer:
      return word_.integer();
    case Form::Real:
      return word_.real();
    default:
      throw Error("A number was expected, not " + describe());
  }
}

std::u16string_view Value::text() const {
  return matrix::get_ustring(asArray() ? asArray() : emptyArray());
}

HOBInterface& Value::object() const {
  if (HOBInterface* found = asArray() ? omGetArrayElement(asArray(), 0) : nullptr) return *found;
  throw Error("An object was expected, not " + describe());
}

std::string Value::describe() const {
  if (isScalar(form_)) return hobs::describe(number());
  return hobs::describe(asArray() ? asArray() : emptyArray());
}

bool operator==(const Value& one, const Value& other) {
  if (isScalar(one.form()) && isScalar(other.form())) return one.number() == other.number();
  const hvArray* ones = one.asArray();
  const hvArray* others = other.asArray();
  if (ones && others && ones->classId == hvClass::Char && others->classId == hvClass::Char)
    return one.text() == other.text();
  return ones ? ones == others : one.isEmpty() && other.isEmpty();
}

Value Value::invoke(const Overloads& methods, bool hasReceiver, std::span<const Value> given) {
  return reportErrors(
      [&] { return invoke(choose(methods, hasReceiver, given), hasReceiver, given); });
}

Value Value::invoke(const HOBMethodInfo& method, bool hasReceiver, std::span<const Value> given) {
  const HOBMethodSignature& signature = method.getMethodSignature();
  std::array<HOBValue, 10> words;
  std::size_t count = 0;
  if (signature.self) words[count++] = HOBValue::of(&given[0].object());
  const auto arguments = argumentsFor(method, hasReceiver, given);
  for (std::size_t i = 0; i < arguments.size(); ++i)
    words[count++] = wordFor(signature.arguments[i].form(), arguments[i]);

  // A constructor fills an object that is there before it; if it fails, nothing was bound to it.
  HOBValue result;
  Value underConstruction;
  if (method.isConstructor()) {
    result = HOBValue::of(new HOBInterface(HOBClass::get(signature.result), nullptr));
    underConstruction = Value(result.array());
  }
  int resultCount = 0;
  static constexpr HOBClient client;
  method.invoke(&client, resultCount, &result, static_cast<int>(count), words.data());
  if (method.isConstructor()) return underConstruction;
  return resultCount == 0 ? Value() : Value(signature.result.form(), result);
}

}  // namespace hobs
