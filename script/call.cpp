/*
 * Matches the values of a call against the declared arguments of candidate methods, and converts
 * values that match. `choose` tries the overloads in order through `accepts`, which asks `fits`
 * about each pair, so an earlier overload wins over a later one that would fit as well.
 * `hostValueFor` relies on `fits` having agreed and checks nothing again. The rest builds the
 * errors for calls that find no method.
 */
#include "script/call.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "platform/host/describe.h"
#include "platform/host/errors.h"
#include "platform/host/text.h"

namespace hobs {

namespace {

/// The values for a method's declared arguments. Some signatures list the receiver as the first
/// one.
std::span<const Value> argumentsOf(const Overload& method, bool hasReceiver,
                                   std::span<const Value> given) {
  // The bool counts as 0 or 1 values to skip. For the values (object, 3), a signature with `self`
  // is matched against (3), and so is a method that takes no receiver. One that takes the receiver
  // but has no `self` keeps both, as its first argument is the object.
  return given.subspan(hasReceiver && (!method.takesReceiver || method.signature->self));
}

/// A hint for an error, if a text is given where the method takes a literal; otherwise empty.
std::string suggestLiteralFor(const Overload& method, std::span<const Value> arguments) {
  const auto& types = method.signature->arguments;
  // The size test belongs to the loop condition, so a call with another number of values gets no
  // hint and `arguments[i]` stays in range.
  for (std::size_t i = 0; i < types.size() && arguments.size() == types.size(); ++i)
    if (arguments[i].isText())
      if (const HOBClass* type = HOBClass::find(types[i]); type && !type->literals().empty())
        return suggestLiteral(arguments[i].text(), types[i].text(), type->literals());
  return {};
}

/// The class of the objects that the method is called on; empty for a static method.
Name receiverOf(const Overload& method) {
  const auto& [names, result, self, arguments] = *method.signature;
  return self || !method.takesReceiver || arguments.empty() ? self : arguments[0];
}

}  // namespace

bool fits(Name declared, const Value& value) {
  if (isScalar(value.form()) && value.form() == declared.form()) return true;
  switch (declared.form()) {
    case Form::Logical:
      // NaN is neither true nor false; other numbers pass, and 2 becomes true in `hostValueFor`.
      return value.isNumber() && !std::isnan(value.number());
    case Form::Real:
      return value.isNumber();
    case Form::Integer:
      return value.isNumber() && isWhole(value.number());
    case Form::Text:
      return value.isText() || value.hasNoElements();
    case Form::Object: {
      // An empty value passes for an object of whatever class.
      if (!value.isObject()) return value.isEmpty();
      // The loop ends at the first null element. An object of another class is refused only if it
      // has a native object behind it.
      for (std::size_t i = 0; const auto* object = omGetArrayElement(value.asArray(), i); ++i)
        if (!object->getClass().isKindOf(declared) && object->getNativeObject()) return false;
      return true;
    }
    default:
      return false;
  }
}

HOBValue hostValueFor(Form form, const Value& value) {
  if (value.form() == form) return value.hostValue();
  switch (form) {
    case Form::Logical:
      return HOBValue::of(value.number() != 0);
    case Form::Integer:
      return HOBValue::of(static_cast<std::int32_t>(value.number()));
    case Form::Real:
      return HOBValue::of(value.number());
    default:
      return HOBValue::of(value.asArray() ? value.asArray() : hvEmptyArray());
  }
}

bool accepts(const Overload& method, bool hasReceiver, std::span<const Value> given) {
  if (method.signature->self && !hasReceiver) return false;
  // Unequal counts don't match either, so missing or surplus values rule a method out.
  return std::ranges::equal(method.signature->arguments, argumentsOf(method, hasReceiver, given),
                            fits);
}

// `methods` must not be empty: the error starts from its first entry.
const Overload& choose(const Overloads& methods, bool hasReceiver, std::span<const Value> given) {
  for (const Overload& method : methods)
    if (accepts(method, hasReceiver, given)) return method;

  std::string message = "No '" + std::string(methods.front().method->getName()) + "' takes (";
  const auto arguments = given.subspan(hasReceiver);
  for (const Value& argument : arguments)
    message += (&argument == arguments.data() ? "" : ", ") + argument.describe();
  message += ")";
  if (!hasReceiver && methods.front().signature->self)
    message += " without an object to call it on";
  message += ". There is";
  // A superclass's methods aren't listed: they are overridden, or take what this class refuses.
  const auto isHidden = [&](const Overload& method) {
    // Looks only at the overloads before this one, by address, so `method` must be a reference
    // into `methods` and not a copy.
    return std::any_of(methods.data(), &method, [&](const Overload& nearer) {
      return nearer.signature->arguments == method.signature->arguments;
    });
  };
  for (const Overload& method : methods)
    if (receiverOf(method) == receiverOf(methods.front()) && !isHidden(method))
      message += (&method == &methods.front() ? " " : "; ") + describe(*method.method);
  // Here the hidden overloads count too, and the first hint found ends the search.
  for (const Overload& method : methods)
    if (const auto meant = suggestLiteralFor(method, argumentsOf(method, hasReceiver, given));
        !meant.empty())
      throw Error(message + meant);
  throw Error(message);
}

void throwNoMethod(const HOBClass& hostClass, Name name, const std::string& taker) {
  const std::vector<std::string_view> literals = hostClass.literals();
  const std::string message = "'" + std::string(hostClass.getClassName().text()) + "' has no " +
                              (literals.empty() ? "method '" : "literal '") +
                              std::string(name.text()) + "'";
  if (!taker.empty()) throw Error(message + "; that of '" + taker + "' takes it");
  if (hostClass.findProperty(name)) throw Error(message + ", but a property of that name");
  std::vector<std::string_view> names;
  // An overridden method turns up in several classes of the lineage, but its name is kept once.
  for (const HOBClass* declaring : hostClass.lineage())
    for (const auto& method : declaring->methods())
      if (!method->isConstructor() && method->isVisible() &&
          std::ranges::find(names, method->getName()) == names.end())
        names.push_back(method->getName());
  throw hostClass.missingError(message +
                               suggest(name.text(), names, literals.empty() ? names : literals));
}

}  // namespace hobs
