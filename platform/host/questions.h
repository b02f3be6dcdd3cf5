// What a value is, and what objects answer to the questions that scripts' operators ask them.
#pragma once

#include <initializer_list>

#include "platform/host/script.h"

namespace hobs {

/// One object, and not an array of several.
inline bool isOneObject(const Value& value) {
  return value.isObject() && hvArrayElementCount(value.asArray()) == 1;
}
inline bool isText(const Value& value) {
  return value.asArray() && value.asArray()->classId == hvClass::Char;
}
/// No value, or an array without elements.
inline bool isVoid(const Value& value) {
  return value.asArray() ? hvArrayElementCount(value.asArray()) == 0 : value.form() == Form::Void;
}
/// The same, or an object that refers to nothing.
inline bool isNothing(const Value& value) {
  return isVoid(value) || (isOneObject(value) && !value.object().getNativeObject());
}
bool isDestroyed(const Value& value);

/// The names of the methods that answer. They stay, and with them their inline caches.
struct Questions {
  Member at = "at", eq = "eq", fromString = "fromString", isEmpty = "isEmpty", isValid = "isvalid",
         lt = "lt", size = "size", toString = "toString";
};
const Questions& questions();

/// What the first value answers if it is an object whose class has the method; nothing otherwise.
Value ask(const Member& question, std::initializer_list<Value> given);
/// Whether it has an answer, and that is this one.
bool says(const Member& question, bool answer, std::initializer_list<Value> given);

}  // namespace hobs
