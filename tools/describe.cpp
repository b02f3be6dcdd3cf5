// Prints what a package or a class offers to scripts.
#include <algorithm>
#include <cctype>
#include <iostream>
#include <map>
#include <string>
#include <vector>

#include "platform/host/describe.h"
#include "platform/host/host.h"
#include "platform/host/package.h"
#include "platform/host/text.h"
#include "platform/kernel/metamodel.h"
#include "platform/kernel/model.h"
#include "tools/standard_names.h"

using hobs::HOBClass;
using hobs::HOBPackage;
using hobs::Name;
using hobs::Value;

namespace {

const std::string root = "Kestrix.metamodel.orvanta.";

/// Names are printed as short as they may be given.
std::string shorten(std::string text) {
  for (std::size_t at; (at = text.find(root)) != std::string::npos;) text.erase(at, root.size());
  // Some values are called after their class, too: "aKestrix_metamodel_..._DataElements".
  if (const auto at = text.find("Kestrix_"); at != std::string::npos)
    text.erase(at, text.rfind('_') + 1 - at);
  return text;
}

using Lines = std::vector<std::string>;

void print(const char* title, const Lines& lines) {
  if (!lines.empty()) std::cout << '\n' << title << '\n';
  for (const std::string& line : lines) std::cout << "  " << shorten(line) << '\n';
}

/// The class that a class of this name serves, as its read-only view, as a list of it or the like.
std::string servedBy(Name name) {
  std::string served(name.text());
  for (std::string_view addition : {"MetaProperty", "Iterator", "Immutable"})
    if (served.ends_with(addition)) served.resize(served.size() - addition.size());
  const auto start = served.rfind('.') + 1;
  for (std::string_view addition : {"Immutable", "SequenceOf", "Immutable"})
    if (served.compare(start, addition.size(), addition) == 0) served.erase(start, addition.size());
  return served;
}

void describe(const HOBPackage& package) {
  Lines packages, classes, enumerations, functions;
  for (const HOBPackage* below : package.subPackages()) packages.emplace_back(below->name().text());
  for (const auto& listed : package.classes()) {
    const Name name = listed->getClassName();
    if (const Name served = servedBy(name); served != name && HOBClass::find(served)) continue;
    const bool isEnumeration = !HOBClass::get(name).literals().empty();
    (isEnumeration ? enumerations : classes).emplace_back(listed->info().getName());
  }
  for (const auto& function : package.functions()) functions.push_back(hobs::describe(*function));
  std::cout << "package " << package.name().text() << '\n';
  print("packages", packages);
  print("classes", classes);
  print("enumerations", enumerations);
  print("functions", functions);
}

/// An element of the class, in one of its views and in a model of its own. The class may be
/// abstract.
Value makeElement(Name className) {
  const Name served = servedBy(className);
  const K2T::Ref<K2T::Model> model = new K2T::Model;
  const auto made = model->create(*K2T::Metamodel::findClass(served.text()));
  // The script's hold.
  made->addRef();
  return {hobs::Form::Object,
          hobs::factory::basic::BindingRegistry::announce(
              K2T::DeviantRegistry::getId(made.get(), className != served), className)};
}

/// Whether what a property shows lives in the element, and not somewhere else in the model.
bool holdsParts(const hobs::HOBPropInfo& property, const Value& element) {
  const auto* native = K2T::DeviantRegistry::getVariantInfo(element.object().getNativeObject());
  const K2T::Shape& shape = static_cast<const K2T::Element*>(native)->shape();
  const auto slot = shape.findSlot(property.getName());
  return slot && shape.property(*slot).isPart;
}

/// The type of a property that has no object in a new element, as people understand it.
std::string describePlain(Name type) {
  switch (type.form()) {
    case hobs::Form::Text:
      return "char vector";
    case hobs::Form::Optional:  // "k2tint32"
      return std::string(type.text().substr(3)) + " scalar or empty";
    case hobs::Form::Object:  // a literal that may be missing
      return std::string(type.text()) + " or empty";
    default:
      return std::string(type.text());
  }
}

/// What a property holds. Its declared type would be the read-only view of that.
std::string describe(const hobs::HOBPropInfo& property, const Value& element) {
  const hobs::Member name = property.getName();
  const Value value = element[name];
  std::string text = property.getName();
  text.append(": ").append(value.isObject() ? std::string(value.className())
                                            : describePlain(property.getDataType()));
  if (holdsParts(property, element)) text += " (held)";
  // A list isn't set but changed.
  if (text.find(".SequenceOf") != std::string::npos) return text;
  try {
    element[name] = value;
    return text;
  } catch (const hobs::Error&) {
    return text + " (read-only)";
  }
}

void describe(const HOBClass& described) {
  const auto literals = described.literals();
  Lines superclasses, constructors, properties, methods;
  for (Name name : described.superclasses()) superclasses.emplace_back(name.text());
  for (const auto& overload : described.constructors())
    constructors.push_back(hobs::describe(*overload.method));
  if (const auto all = described.allProperties(); !all.empty()) {
    const Value element = makeElement(described.getClassName());
    for (const auto* property : all) properties.push_back(describe(*property, element));
  }
  // Of the methods with one name, the nearest class's count: the others take what this one refuses.
  std::map<std::string_view, const HOBClass*> nearest;
  for (const HOBClass* declaring : described.lineage())
    for (const auto& method : declaring->methods()) {
      if (!method->isConstructor() && method->isVisible() &&
          std::ranges::find(literals, method->getName()) == literals.end() &&
          nearest.try_emplace(method->getName(), declaring).first->second == declaring)
        methods.push_back((method->isStatic() ? "static " : "") + hobs::describe(*method));
    }
  std::cout << "class " << described.getClassName().text() << '\n';
  if (const char* text = described.info().getDescription(); *text) std::cout << text << '\n';
  print("literals", {literals.begin(), literals.end()});
  print("superclasses", superclasses);
  print("constructors", constructors);
  print("properties", properties);
  print("methods", methods);
}

/// Whether a class has the given name, which may be spelt as in files: RUNNABLE-ENTITY.
bool isCalled(std::string_view name, std::string given) {
  const auto toUpper = [](char letter) { return static_cast<char>(std::toupper(letter)); };
  if (!std::ranges::equal(given, given, {}, toUpper)) return name == given;
  std::erase(given, '-');
  // A package may have the same letters.
  return std::isupper(name[0]) && std::ranges::equal(name, given, {}, toUpper);
}

void describe(const std::string& given) {
  for (const auto& [name, here] : standardNames)
    if (isCalled(name, given))
      throw hobs::Error("The standard's " + std::string(name) + " is called " + here);
  const auto names = HOBPackage::allNames();
  std::string_view meant;
  for (std::string_view name : names)
    // Of two with the same name, most people mean this library's.
    if ((("." + std::string(name)).ends_with("." + given) ||
         isCalled(name.substr(name.rfind('.') + 1), given)) &&
        !meant.starts_with(root))
      meant = name;
  if (meant.empty())
    throw hobs::Error("There is no package or class '" + given + "', nor a file in example/" +
                      shorten(hobs::suggest(given, names)));
  if (const HOBClass* found = HOBClass::find(meant))
    describe(*found);
  else
    describe(*HOBPackage::find(meant));
}

}  // namespace

int main(int, char** arguments) {
  try {
    hobs::Host host(ORVANTA_MODULE);
    describe(std::string(arguments[1]));
  } catch (const hobs::Error& error) {
    std::cerr << error.text() << '\n';
    return 1;
  }
}
