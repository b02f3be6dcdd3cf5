// The metamodel as a whole: what no single entry of a table shows.
#include <algorithm>
#include <set>

#include "platform/host/describe.h"
#include "platform/host/package.h"
#include "platform/kernel/metamodel.h"
#include "platform/kernel/shape.h"
#include "tests/published.h"
#include "tests/script.h"

namespace {

using hobs::HOBClass;
using hobs::HOBPackage;

const std::string root = "Kestrix.metamodel.orvanta";

TEST_F(Script, ThirteenPackagesAreThereInTheirOrder) {
  const HOBPackage& all = *HOBPackage::find(root);
  std::string names;
  for (const HOBPackage* package : all.subPackages())
    names += std::string(package->name().text().substr(root.size() + 1)) + " ";
  EXPECT_EQ(names,
            "documentation common variant interface port component behavior instance composition "
            "ecuc manifest timingExtension system ");
}

TEST_F(Script, EveryNameThatATableUsesExists) {
  std::set<std::string_view> names;
  std::size_t enumerations = 0, creatable = 0, abstract = 0;
  const auto expectExists = [](hobs::Name type, std::string_view user) {
    const bool isClass = type && type.form() == hobs::Form::Object;
    EXPECT_TRUE(!isClass || HOBClass::find(type)) << user << " uses " << type.text();
  };
  for (const HOBClass* checked : publishedClasses()) {
    const std::string_view name = checked->getClassName().text();
    EXPECT_TRUE(names.insert(name).second) << name << " is there twice";
    enumerations += !literalsOf(*checked).empty();
    for (hobs::Name above : checked->superclasses()) expectExists(above, name);
    for (const auto& property : checked->properties()) expectExists(property->getDataType(), name);
    for (const auto& method : checked->methods()) {
      expectExists(method->getMethodSignature().result, name);
      for (hobs::Name type : method->getMethodSignature().arguments) expectExists(type, name);
    }
    // Each metamodel class has a meta-property class beside its mutable view.
    if (!HOBClass::find(std::string(name) + "MetaProperty")) continue;
    if (checked->constructors().empty()) {
      EXPECT_ERROR(host.call(name, model), "it has no constructor");
      ++abstract;
    } else {
      EXPECT_EQ(host.call(name, model).className(), name);
      ++creatable;
    }
  }
  EXPECT_EQ(names.size(), 3266u);
  EXPECT_EQ(enumerations, 28u);
  EXPECT_EQ(creatable, 223u);
  EXPECT_EQ(abstract, 61u);
}

TEST_F(Script, EveryElementHasAHome) {
  std::vector<const metamodel::Class*> entries, held;
  const auto add = [&](const char* package) {
    for (const auto& listed : HOBPackage::find(package)->classes())
      if (const auto* entry = K2T::Metamodel::findClass(listed->getClassName().text()))
        entries.push_back(entry);
  };
  for (const HOBPackage* package : HOBPackage::find(root)->subPackages())
    add(package->name().text().data());
  add("Kestrix.metamodel.foundation");
  for (const metamodel::Class* entry : entries)
    for (const metamodel::Property& property : entry->properties)
      if (property.isPart) held.push_back(property.type.classEntry);
  std::string homeless;
  for (const metamodel::Class* entry : entries)
    if (entry->creation == metamodel::concrete &&
        std::ranges::none_of(K2T::ancestryOf(*entry), [&](const metamodel::Class* above) {
          return std::ranges::count(held, above) > 0;
        }))
      homeless.append(entry->name).append(" ");
  // Nothing is made for these two. What derives from them has its home.
  EXPECT_EQ(homeless, "SystemConstDependentFormula OperationAccess ");
}

/// A number that changes with any character that is written.
class Fingerprint {
 public:
  Fingerprint& operator<<(std::string_view text) {
    for (char character : text) value_ = (value_ ^ static_cast<unsigned char>(character)) * prime;
    return *this << std::uint64_t{text.size()};
  }
  Fingerprint& operator<<(std::uint64_t number) {
    value_ = (value_ ^ number) * prime;
    return *this;
  }
  std::uint64_t value() const { return value_; }

 private:
  static constexpr std::uint64_t prime = 0x100000001b3;
  std::uint64_t value_ = 0xcbf29ce484222325;
};

void add(Fingerprint& print, const hobs::HOBMethodInfo& method) {
  const hobs::HOBMethodSignature& signature = method.getMethodSignature();
  print << hobs::describe(method) << signature.argumentNames << signature.self.text();
  for (bool answer : {method.isStatic(), method.isVisible(), method.isConstructor(),
                      method.doesMethodOverrideAllSignatures()})
    print << std::uint64_t{answer};
}

/// All that a package publishes, in its order, and which properties hold parts.
std::uint64_t fingerprintOf(const HOBPackage& package) {
  Fingerprint print;
  for (const auto& function : package.functions()) add(print, *function);
  for (const auto& listed : package.classes()) {
    const HOBClass& published = HOBClass::get(listed->getClassName());
    print << published.getClassName().text() << published.info().getDescription();
    for (hobs::Name above : published.superclasses()) print << above.text();
    for (const auto& method : published.methods()) add(print, *method);
    for (const auto& property : published.properties()) {
      print << property->getName() << property->getDataType().text();
      for (unsigned bit = 0; bit < 16; ++bit) print << std::uint64_t{property->hasAttribute(bit)};
    }
    if (const auto* entry = K2T::Metamodel::findClass(published.getClassName().text()))
      for (const auto& property : entry->properties) print << std::uint64_t{property.isPart};
  }
  return print.value();
}

TEST_F(Script, WhatStoredScriptsRelyOnStaysAsItIs) {
  const std::pair<const char*, std::uint64_t> expected[] = {
      {"orvanta", 7601099431862987772u},
      {"orvanta.documentation", 17594287024803517350u},
      {"orvanta.common", 17119256612857918927u},
      {"orvanta.variant", 1769274407142133115u},
      {"orvanta.interface", 12407084585004492521u},
      {"orvanta.port", 247026124163711290u},
      {"orvanta.component", 15601281627360008507u},
      {"orvanta.behavior", 15777546175442645875u},
      {"orvanta.instance", 4621490552609159372u},
      {"orvanta.composition", 2089035854955281207u},
      {"orvanta.ecuc", 4807594943419447274u},
      {"orvanta.manifest", 836390785797286219u},
      {"orvanta.timingExtension", 4596231068658425070u},
      {"orvanta.system", 4410271428746108291u},
      {"foundation", 15275015653765698585u},
  };
  for (const auto& [name, print] : expected)
    EXPECT_EQ(fingerprintOf(*HOBPackage::find("Kestrix.metamodel." + std::string(name))), print)
        << "'" << name
        << "' publishes something else now. If that is meant, put its new number here";
}

}  // namespace
