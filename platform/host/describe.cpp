#include "platform/host/describe.h"

#include <algorithm>
#include <iterator>
#include <set>
#include <sstream>
#include <vector>

#include "platform/host/errors.h"
#include "platform/host/package.h"

namespace hobs {

std::string describe(const HOBMethodInfo& method) {
  const HOBMethodSignature& signature = method.getMethodSignature();
  // Scripts write the receiver before the name, also where it is the first argument.
  const bool takesReceiver = !signature.self && !method.isStatic() && !method.isConstructor();
  std::ostringstream out;
  out << method.getName() << '(';
  std::istringstream names(signature.argumentNames);
  for (std::size_t i = takesReceiver; i < signature.arguments.size(); ++i) {
    if (i > takesReceiver) out << ", ";
    if (std::string name; std::getline(names >> std::ws, name, ',')) out << name << ": ";
    out << signature.arguments[i].text();
  }
  out << ')';
  if (signature.result.form() != Form::Void && !method.isConstructor())
    out << ": " << signature.result.text();
  return out.str();
}

std::string describe(double value) {
  std::ostringstream out;
  out << "the number " << value;
  return out.str();
}

std::string describe(const hvArray* value) {
  constexpr std::size_t longest = 40;
  const std::size_t count = hvArrayElementCount(value);
  if (count == 0) return "an empty value";
  if (value->classId == hvClass::Object && count > 1)
    return "an array of " + std::to_string(count) + " objects";
  if (const HOBInterface* object = omGetArrayElement(value, 0))
    return "a " + std::string(object->getClass().getClassName().text());
  if (value->classId == hvClass::Char) {
    const std::u16string_view text = matrix::get_ustring(value);
    return "the text '" + toUtf8(text.substr(0, longest)) + (count > longest ? "...'" : "'");
  }
  return count == 1 ? describe(numberAt(value, 0))
                    : "an array of " + std::to_string(count) + " numbers";
}

namespace {

/// The methods of a class by name, the nearest class's first. Hidden and overridden ones are left
/// out.
Overloads offeredMethods(const HOBClass& described) {
  Overloads offered;
  std::set<std::string_view> seen;
  for (const HOBClass* declaring : described.lineage())
    for (const auto& method : declaring->methods())
      if (!method->isConstructor() && method->isVisible() && seen.insert(method->getName()).second)
        std::ranges::copy(described.findMethods(method->getName()), std::back_inserter(offered));
  return offered;
}

void describeClass(std::ostream& out, const HOBClass& described) {
  out << "class " << described.getClassName().text() << '\n';
  if (const char* text = described.info().getDescription(); *text) out << text << '\n';
  const auto describeAll = [&](const char* title, const auto& members, auto describeOne) {
    if (std::empty(members)) return;
    out << '\n' << title << '\n';
    for (const auto& member : members) out << "  " << describeOne(member) << '\n';
  };
  const auto describeMethod = [](const Overload& overload) {
    return (overload.method->isStatic() ? "static " : "") + describe(*overload.method);
  };
  describeAll("superclasses", described.superclasses(), [](Name name) { return name.text(); });
  describeAll("constructors", described.constructors(), describeMethod);
  describeAll("methods", offeredMethods(described), describeMethod);
  describeAll("properties", described.allProperties(), [](const HOBPropInfo* property) {
    return property->getName() + (": " + std::string(property->getDataType().text()));
  });
}

void describePackage(std::ostream& out, const HOBPackage& described) {
  out << "package " << described.name().text() << '\n';
  for (const HOBPackage* below : described.subPackages())
    out << "  package " << below->name().text() << '\n';
  for (const auto& function : described.functions()) out << "  " << describe(*function) << '\n';
  for (const auto& made : described.classes()) out << "  " << made->info().getName() << '\n';
}

}  // namespace

std::string describe(Name name) {
  return reportErrors([=] {
    std::ostringstream out;
    if (const HOBClass* found = HOBClass::find(name))
      describeClass(out, *found);
    else if (const HOBPackage* package = HOBPackage::find(name))
      describePackage(out, *package);
    else
      throw Error("There is no package or class '" + std::string(name.text()) + "'");
    return out.str();
  });
}

}  // namespace hobs
