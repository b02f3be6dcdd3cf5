#include "script/property.h"

#include "script/call.h"

namespace hobs {

const Property* Property::unread = nullptr;

void Property::readNow() const noexcept {
  // Reading may run lines of a script, which name other properties.
  unread = nullptr;
  // An error tells where the property was named.
  const Line next = std::exchange(Line::current, line_);
  try {
    withHostErrors([this] {
      const auto& [info, form] = meaning_;
      HOBInterface& object = object_.object();
      const HOBValue given = info->getValue(&object);
      // The array stays the property's, so take a reference of our own.
      if (!isScalar(form)) ++given.array()->references;
      value_ = Value(form, given);
      info->releaseValue(&object, given);
    });
  } catch (...) {
    failure_ = std::current_exception();
  }
  Line::current = next;
}

void Property::operator=(const Value& value) && {
  if (unread == this) unread = nullptr;
  readUnread();
  HOBInterface& object = object_.object();
  const auto& [info, form] = meaning_;
  if (!isScalar(form) && isScalar(value.form()))
    return std::move(*this) = Value::array({value.number()});
  // Properties that check values have an error of their own for this.
  if (info->getMemberSetAccess() != 0 && !info->checksValues())
    throw Error("'" + std::string(info->getName()) + "' can only be read");
  const bool isFine = isScalar(form) ? value.form() == form
                                     : info->checksValues() || value.refersToNothing() ||
                                           (form == Form::Optional && value.isNumber());
  if (!isFine && !fits(info->getDataType(), value))
    throw Error("'" + std::string(info->getName()) + "' takes a value of type " +
                std::string(info->getDataType().text()) + ", not " + value.describe());
  // An object of a closed host would pass for a null reference: this throws.
  if (value.isObject()) omGetArrayElement(value.asArray(), 0)->getClass();
  withHostErrors([&] { meaning_.info->setValue(&object, hostValueFor(meaning_.form, value)); });
}

void Property::throwNotSet(const Line& line, const std::string& why) const {
  Line::current = line;
  // First, as it throws if the host has been closed, and the property's description with it.
  const std::string object = object_.describe();
  throw Error("'" + std::string(meaning_.info->getName()) + "' of " + object + " is not set" + why);
}

Value Property::callMember(const Member& method, std::span<const Value> given) const {
  const Value& called = neededObject(method.line());
  try {
    return called.callMember(method, given, &object_);
  } catch (const Error& error) {
    if (!isSet()) throwNotSet(Line::current, std::string(": ") + error.text());
    throw;
  }
}

}  // namespace hobs
