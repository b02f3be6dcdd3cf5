// Prints what a package, class, property, method or literal is to scripts.
#include <algorithm>
#include <cctype>
#include <functional>
#include <iostream>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "platform/host/describe.h"
#include "platform/host/package.h"
#include "platform/host/text.h"
#include "platform/kernel/metamodel.h"
#include "platform/kernel/model.h"
#include "script/host.h"
#include "tools/standard_names.h"

using hobs::HOBClass;
using hobs::HOBPackage;
using hobs::HOBPropInfo;
using hobs::Name;
using hobs::Value;

namespace {

const std::string root = "Kestrix.metamodel.orvanta.";

void replaceAll(std::string& text, const std::string& part, const std::string& other) {
  for (std::size_t at; (at = text.find(part)) != std::string::npos;)
    text.replace(at, part.size(), other);
}

/// Leaves out the root package's name: `./run` needs none.
std::string shorten(std::string text) {
  replaceAll(text, root, "");
  return text;
}

using Lines = std::vector<std::string>;

void print(const char* title, const Lines& lines) {
  if (!lines.empty()) std::cout << '\n' << title << '\n';
  for (const std::string& line : lines) std::cout << "  " << shorten(line) << '\n';
}

/// The class that a script class was made for: "port.Port" for "port.SequenceOfImmutablePort".
std::string servedBy(Name name) {
  std::string served(name.text());
  for (std::string_view addition : {"MetaProperty", "Iterator", "Immutable"})
    if (served.ends_with(addition)) served.resize(served.size() - addition.size());
  const auto start = served.rfind('.') + 1;
  for (std::string_view addition : {"Immutable", "SequenceOf", "Immutable"})
    if (served.compare(start, addition.size(), addition) == 0) served.erase(start, addition.size());
  return served;
}

std::vector<const HOBClass*> allClasses() {
  std::vector<const HOBClass*> all;
  for (std::string_view name : HOBPackage::allNames())
    if (const HOBClass* found = HOBClass::find(name)) all.push_back(found);
  return all;
}

void print(const HOBPackage& package) {
  Lines packages, classes, enumerations, functions;
  for (const HOBPackage* below : package.subPackages()) packages.emplace_back(below->name().text());
  for (const auto& listed : package.classes()) {
    const Name name = listed->getClassName();
    if (const Name served = servedBy(name); served != name && HOBClass::find(served)) continue;
    const HOBClass& known = HOBClass::get(name);
    const bool isAbstract = K2T::Metamodel::findClass(name.text()) && known.constructors().empty();
    (known.literals().empty() ? classes : enumerations)
        .push_back(listed->info().getName() + std::string(isAbstract ? " (abstract)" : ""));
  }
  std::ranges::sort(classes);
  std::ranges::sort(enumerations);
  for (const auto& function : package.functions()) functions.push_back(hobs::describe(*function));
  std::cout << "package " << package.name().text() << '\n';
  print("packages", packages);
  print("classes", classes);
  print("enumerations", enumerations);
  print("functions", functions);
}

/// An element of the class, in a model of its own and in the view that `className` names. The class
/// may be abstract.
Value makeElement(Name className) {
  const Name served = servedBy(className);
  const K2T::Ref<K2T::Model> model = new K2T::Model;
  const auto made = model->create(*K2T::Metamodel::findClass(served.text()));
  // The host object holds one reference.
  made->addRef();
  return {hobs::Form::Object,
          hobs::factory::basic::BindingRegistry::announce(
              K2T::DeviantRegistry::getId(made.get(), className != served), className)};
}

/// The property's name and type, and its value in a new element if that is a literal or a number.
std::string describe(const HOBPropInfo& property, const Value& element) {
  const Name served = servedBy(element.className());
  const bool isView = served != element.className();
  const K2T::Shape& shape = K2T::Shape::of(*K2T::Metamodel::findClass(served.text()));
  const auto slot = shape.findSlot(property.getName());
  const Value value = element[property.getName()];

  std::string text = property.getName();
  text += ": ";
  if (!value.isObject()) {
    text += hobs::describe(property.getDataType());
    if (property.getDataType().form() == hobs::Form::Object) text += " or empty";
    if (value.form() == hobs::Form::Logical)
      text += value ? " = true" : " = false";
    else if (value.isNumber())
      text += " = " + value.text();
  } else if (slot && value.isNull()) {
    // The class that declares the property may take more than this one does.
    text += K2T::Shape::of(*shape.property(*slot).type.classEntry).scriptName(isView).text();
  } else {
    text += value.className();
    if (!value.isEmpty()) text += " = " + value.text();
  }
  if (slot && shape.property(*slot).isPart) text += " (held)";
  if (isView || property.getMemberSetAccess() != 0) text += " (read-only)";
  return text;
}

/// The same with the declaring class's name in front.
std::string describeWithClass(const HOBPropInfo& property, const HOBClass& declaring) {
  const std::string name = servedBy(declaring.getClassName());
  return name + "." + describe(property, makeElement(name));
}

std::string describeMethod(const hobs::HOBMethodInfo& method) {
  const std::string_view name = method.getName();
  if (name.starts_with("createmetamodelorvanta"))
    return "createmetamodelorvanta<package><Class>(...): as a constructor, but without the model";
  return (method.isStatic() ? "static " : "") + hobs::describe(method) +
         (name == "destroy" ? " (elements only)" : "");
}

Lines describeMethods(const HOBClass& described) {
  Lines lines;
  const auto literals = described.literals();
  // The methods that all objects have are only printed for the class that declares them.
  const HOBClass& object =
      HOBClass::get(described.isKindOf("K2T.Object") ? "K2T.Object" : "K2T.ImmutableObject");
  const bool isDerived = &described != &object && described.isKindOf(object.getClassName());
  // Of methods with one name, the nearest class's count: the others take what this class refuses.
  std::map<std::string_view, const HOBClass*> nearest;
  for (const HOBClass* declaring : described.lineage())
    for (const auto& method : declaring->methods()) {
      const std::string_view name = method->getName();
      if (method->isConstructor() || !method->isVisible() || std::ranges::count(literals, name))
        continue;
      if (isDerived && !object.findMethods(name).empty()) continue;
      if (nearest.try_emplace(name, declaring).first->second == declaring)
        lines.push_back(describeMethod(*method));
    }
  // One line stands for hundreds of the factory's methods.
  lines.erase(std::unique(lines.begin(), lines.end()), lines.end());
  if (isDerived) lines.push_back("those of " + std::string(object.getClassName().text()));
  return lines;
}

/// The properties that hold an element of the class, and those that refer to this very class.
Lines describePlaces(const HOBClass& described) {
  Lines places;
  for (const HOBClass* declaring : allClasses())
    for (const auto& property : declaring->properties()) {
      const std::string taken = servedBy(property->getDataType());
      if (!described.isKindOf(taken)) continue;
      const std::string place = describeWithClass(*property, *declaring);
      if (taken == described.getClassName().text() || place.ends_with("(held)"))
        places.push_back(place);
    }
  return places;
}

void print(const HOBClass& described) {
  const Name name = described.getClassName();
  const auto literals = described.literals();
  Lines superclasses, derived, constructors, shown, others;
  for (Name above : described.superclasses()) superclasses.emplace_back(above.text());
  for (const auto& overload : described.constructors())
    constructors.push_back(hobs::describe(*overload.method));
  if (const auto all = described.allProperties(); !all.empty()) {
    const Value element = makeElement(name);
    for (const HOBPropInfo* property : all)
      (property->hasAttribute(HOBPropInfo::shown) ? shown : others)
          .push_back(describe(*property, element));
    // Properties that ask for the class take these, too.
    for (const HOBClass* other : allClasses())
      if (other != &described && other->isKindOf(name) && !other->constructors().empty())
        derived.emplace_back(other->getClassName().text());
  }
  std::cout << "class " << name.text() << '\n';
  if (const char* text = described.info().getDescription(); *text) std::cout << text << '\n';
  if (!shown.empty() && constructors.empty() && derived.empty())
    std::cout << "Nothing can create an element of it\n";
  print("literals", {literals.begin(), literals.end()});
  print("superclasses", superclasses);
  print("derived classes to create", derived);
  print("constructors", constructors);
  print("properties", shown);
  print("more properties, for scripts only", others);
  print("where it goes", describePlaces(described));
  print("methods", describeMethods(described));
}

/// Whether the names differ only in capital letters and hyphens.
bool areAlike(std::string_view name, std::string given) {
  const auto toSmall = [](unsigned char letter) { return std::tolower(letter); };
  std::erase(given, '-');
  return std::ranges::equal(name, given, {}, toSmall, toSmall);
}

/// A property, literal or method.
struct Member {
  /// Its class's name and its own: "port.ClientPort.Interface".
  std::string name;
  std::function<std::string()> describe;

  std::string_view shortName() const { return Name(name).shortName(); }
};

/// Adds the methods that scripts call. One that all lists have is added once, as "list.insert" for
/// example, and likewise for iterators, elements and literals.
void addMethods(std::vector<Member>& members) {
  // Each of these classes stands for all that have the same methods.
  const std::pair<std::string, std::string> examples[] = {
      {root + "common.SequenceOfPackage", "list"}, {root + "common.PackageIterator", "iterator"},
      {root + "common.Package", "element"},        {root + "common.ImmutablePackage", "element"},
      {"K2T.ImmutableObject", "element"},          {"K2T.Object", "element"},
      {root + "behavior.IrvKind", "literal"},
  };
  const HOBClass& object = HOBClass::get("K2T.Object");
  std::set<std::string> known;
  for (const HOBClass* declaring : allClasses()) {
    const Name name = declaring->getClassName();
    const bool isExample = std::ranges::any_of(
        examples, [=](const auto& example) { return example.first == name.text(); });
    const bool isLikeOthers = servedBy(name) != name || !declaring->literals().empty();
    for (const auto& method : declaring->methods()) {
      if (method->isConstructor() || std::ranges::count(declaring->literals(), method->getName()))
        continue;
      std::string line = std::string(name.text()) + "." + hobs::describe(*method);
      if (isExample)
        for (const auto& [example, word] : examples) replaceAll(line, example, word);
      else if (isLikeOthers || !object.findMethods(method->getName()).empty())
        continue;
      if (method->isStatic()) line.insert(0, "static ");
      if (known.insert(line).second)
        members.push_back(
            {std::string(name.text()) + "." + method->getName(), [=] { return line; }});
    }
  }
}

std::vector<Member> allMembers() {
  std::vector<Member> members;
  for (const HOBClass* declaring : allClasses()) {
    const std::string before = servedBy(declaring->getClassName()) + ".";
    for (const auto& property : declaring->properties())
      members.push_back({before + property->getName(), [declaring, property = property.get()] {
                           return describeWithClass(*property, *declaring);
                         }});
    for (std::string_view literal : declaring->literals()) {
      const std::string name = before + std::string(literal);
      members.push_back({name, [=] { return name; }});
    }
  }
  addMethods(members);
  return members;
}

/// Prints what is known of the members of this name, in any spelling. Returns whether there are
/// any. If the name is the standard's, an error tells what it is called here.
bool printMembers(const std::string& given) {
  bool isThere = false;
  for (const Member& member : allMembers())
    // The standard calls a list after one of its elements.
    if (areAlike(member.shortName(), given) || areAlike(member.shortName(), given + 's') ||
        member.name.ends_with("." + given)) {
      std::cout << shorten(member.describe()) << '\n';
      isThere = true;
    }
  for (const auto& [name, here] : standardNames)
    if (areAlike(name, given))
      throw hobs::Error("The standard's " + std::string(name) + " is called " + here);
  return isThere;
}

/// Prints the class or package of this name. Returns whether there is one.
bool printNamed(const std::string& given) {
  std::string_view exact, alike;
  for (std::string_view name : HOBPackage::allNames()) {
    // Of two with the same name, this library's is meant.
    if (("." + std::string(name)).ends_with("." + given) && !exact.starts_with(root)) exact = name;
    if (areAlike(Name(name).shortName(), given) && HOBClass::find(name) && !alike.starts_with(root))
      alike = name;
  }
  const Name meant = exact.empty() ? alike : exact;
  if (const HOBClass* found = HOBClass::find(meant)) {
    print(*found);
    // In another spelling, a member may have the class's name: `dataAccess` is a property, and
    // `DataAccess` a class.
    Lines others;
    if (exact.empty())
      for (const Member& member : allMembers())
        if (areAlike(member.shortName(), given)) others.push_back(member.describe());
    print(("members called " + given).c_str(), others);
    return true;
  }
  if (const HOBPackage* found = HOBPackage::find(meant)) return print(*found), true;
  return false;
}

void printWhatIsCalled(const std::string& given) {
  if (printNamed(given) || printMembers(given)) return;
  // Files spell a list PORTS and a reference INTERFACE-TREF.
  std::string attribute = given;
  for (std::string_view ending : {"S", "-REF", "-TREF", "-IREF"})
    if (attribute.ends_with(ending)) attribute.resize(attribute.size() - ending.size());
  if (printMembers(attribute) || printNamed(attribute)) return;
  auto names = HOBPackage::allNames();
  for (const auto& [name, here] : standardNames) names.push_back(name);
  const auto members = allMembers();
  for (const Member& member : members) names.push_back(member.shortName());
  throw hobs::Error("There is no package, class or member '" + given + "', nor a file in example/" +
                    shorten(hobs::suggest(given, names)));
}

}  // namespace

int main(int, char** arguments) {
  try {
    hobs::Host host(ORVANTA_MODULE);
    printWhatIsCalled(arguments[1]);
  } catch (const hobs::Error& error) {
    std::cerr << error.text() << '\n';
    return 1;
  }
}
