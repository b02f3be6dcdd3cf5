#include "platform/host/describe.h"

#include <memory>
#include <sstream>

#include "platform/host/class.h"
#include "platform/host/errors.h"
#include "platform/host/text.h"

namespace hobs {

std::string describe(Name type) {
  if (type.form() == Form::Text) return "char vector";
  if (type.form() == Form::Optional) return std::string(type.text().substr(3)) + " scalar or empty";
  return std::string(type.text());
}

std::string describe(const HOBMethodInfo& method) {
  const HOBMethodSignature& signature = method.getMethodSignature();
  // Left out of the arguments, as scripts write the receiver before the method's name.
  const bool takesReceiver = !signature.self && !method.isStatic() && !method.isConstructor();
  std::ostringstream out;
  out << method.getName() << '(';
  std::istringstream names(method.getArgumentNames());
  for (std::size_t i = takesReceiver; i < signature.arguments.size(); ++i) {
    if (i > takesReceiver) out << ", ";
    if (std::string name; std::getline(names >> std::ws, name, ',') && !name.empty())
      out << name << ": ";
    out << describe(signature.arguments[i]);
  }
  out << ')';
  if (signature.result.form() != Form::Void && !method.isConstructor())
    out << ": " << describe(signature.result);
  return out.str();
}

std::string describe(double value) {
  return "the number " + toText(value);
}

namespace {

/// The object's name with a blank before it, " 'Vehicle'"; empty if the object has none.
std::string nameOf(HOBInterface& object) {
  const HOBPropInfo* property = object.getClass().findProperty("Name");
  if (!object.getNativeObject() || !property || property->getDataType().form() != Form::Text)
    return {};
  try {
    return withHostErrors([&]() -> std::string {
      const auto release = [&](hvArray* name) {
        property->releaseValue(&object, HOBValue::of(name));
      };
      const std::unique_ptr<hvArray, decltype(release)> name(property->getValue(&object).array(),
                                                             release);
      const std::u16string_view text = matrix::get_ustring(name.get());
      return text.empty() ? "" : " " + quote(text);
    });
  } catch (const Error&) {
    // The object has been destroyed, and its name with it.
    return {};
  }
}

}  // namespace

std::string describe(const hvArray* value) {
  const std::size_t count = hvArrayElementCount(value);
  if (count == 0) return "an empty value";
  if (value->classId == hvClass::Object && count > 1)
    return "an array of " + std::to_string(count) + " objects";
  if (HOBInterface* object = omGetArrayElement(value, 0))
    return (object->getNativeObject() ? "a " : "a null ") +
           std::string(object->getClass().getClassName().text()) + nameOf(*object);
  if (value->classId == hvClass::Char) return "the text " + quote(matrix::get_ustring(value));
  return count == 1 ? describe(numberAt(value, 0))
                    : "an array of " + std::to_string(count) + " numbers";
}

}  // namespace hobs
