/*
 * Finds the method that fits a script's call and turns values into the words that carry them.
 * `choose` drops the overloads whose argument count or types don't match, using `fits` for each
 * value, and keeps the one with the narrowest types. `wordFor` converts without checking, so it
 * may only be given a value for which `fits` has said yes.
 */
#include "platform/host/call.h"

#include <cmath>
#include <limits>
#include <string>

#include "platform/host/describe.h"
#include "platform/host/errors.h"

namespace hobs {

namespace {

bool accepts(const Overload& overload, bool hasReceiver, std::span<const Value> given) {
  using enum Overload::Receiver;
  if (overload.receiver == Apart && !hasReceiver) return false;
  const auto& types = overload.signature->arguments;
  const auto arguments = given.subspan(hasReceiver && overload.receiver != FirstArgument);
  // The counts have to be equal: no argument is optional.
  if (arguments.size() != types.size()) return false;
  for (std::size_t i = 0; i < arguments.size(); ++i)
    if (!fits(types[i], arguments[i])) return false;
  return true;
}

bool isNarrower(Name one, Name other) {
  // Only classes can be narrower. An integer isn't narrower than a real, so between such overloads
  // the earlier one wins. `HOBClass::get` throws if the class doesn't exist.
  return one != other && one.form() == Form::Object && other.form() == Form::Object &&
         HOBClass::get(one).isKindOf(other);
}

/// Whether one method asks for narrower types than the other, and for no wider one.
bool isNarrower(const Overload& one, const Overload& other) {
  const auto& ones = one.signature->arguments;
  const auto& others = other.signature->arguments;
  if (ones.size() != others.size()) return false;
  bool isAnyNarrower = false;
  for (std::size_t i = 0; i < ones.size(); ++i) {
    // One wider argument settles it. If B derives from A, then (B, B) is narrower than (A, B), but
    // neither of (B, A) and (A, B) is narrower than the other.
    if (isNarrower(others[i], ones[i])) return false;
    isAnyNarrower = isAnyNarrower || isNarrower(ones[i], others[i]);
  }
  return isAnyNarrower;
}

}  // namespace

/// Whether a value can be handed over as the declared type.
bool fits(Name declared, const Value& value) {
  if (isScalar(value.form()) && value.form() == declared.form()) return true;
  switch (declared.form()) {
    case Form::Logical:
      // NaN is neither true nor false, so it is refused.
      return value.isNumber() && !std::isnan(value.number());
    case Form::Real:
      return value.isNumber();
    case Form::Integer: {
      if (!value.isNumber()) return false;
      using Limits = std::numeric_limits<std::int32_t>;
      const double number = value.number();
      // 3.0 fits and 3.5 doesn't. Both limits are exact in a double, so they can be inclusive; NaN
      // fails the first comparison.
      return number == std::trunc(number) && number >= Limits::min() && number <= Limits::max();
    }
    case Form::Text:
      return value.asArray() && value.asArray()->classId == hvClass::Char;
    case Form::Object: {
      // Only the first element is looked at, so it speaks for the whole array.
      const HOBInterface* object =
          value.asArray() ? omGetArrayElement(value.asArray(), 0) : nullptr;
      // Without an object, only an empty value fits, and it fits every class.
      if (!object) return value.isEmpty();
      // An object with no native object behind it is accepted whatever its class.
      return object->getClass().isKindOf(declared) || !object->getNativeObject();
    }
    default:
      return false;
  }
}

/// The word of a call that carries a value which fits the type.
HOBValue wordFor(Form form, const Value& value) {
  if (value.form() == form) return value.word();
  switch (form) {
    case Form::Logical:
      return HOBValue::of(value.number() != 0);
    case Form::Integer:
      // The cast is defined only because `fits` has checked the range.
      return HOBValue::of(static_cast<std::int32_t>(value.number()));
    case Form::Real:
      return HOBValue::of(value.number());
    default:
      // A value without an array travels as the shared empty array.
      return HOBValue::of(value.asArray() ? value.asArray() : hvEmptyArray());
  }
}

const Overload& choose(const Overloads& methods, bool hasReceiver, std::span<const Value> given) {
  const Overload* best = nullptr;
  // A later method replaces the best one only if it is strictly narrower. On a tie the earlier
  // stays, and as `findMethods` lists the most derived class first, an override wins over the
  // method it overrides.
  for (const Overload& method : methods)
    if (accepts(method, hasReceiver, given) && (!best || isNarrower(method, *best))) best = &method;
  if (best) return *best;

  // `front` needs at least one method, so callers must deal with an unknown name before they come
  // here.
  std::string message = "No '" + std::string(methods.front().method->getName()) + "' takes (";
  // The flag serves as an offset: 1 leaves the receiver out of the message, 0 keeps all values.
  const auto arguments = given.subspan(hasReceiver);
  for (const Value& argument : arguments)
    message += (&argument == arguments.data() ? "" : ", ") + argument.describe();
  message += "). There is";
  for (const Overload& method : methods)
    message += (&method == &methods.front() ? " " : "; ") + describe(*method.method);
  throw Error(message);
}

}  // namespace hobs
