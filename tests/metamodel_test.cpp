// The metamodel as a whole: what no single entry of a table shows.
#include <set>

#include "platform/host/package.h"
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
  const HOBPackage& all = *HOBPackage::find(root);
  std::vector<const HOBPackage*> packages{&all};
  for (const HOBPackage* below : all.subPackages())
    packages.push_back(HOBPackage::find(below->name()));

  std::set<std::string_view> names;
  std::size_t enumerations = 0, creatable = 0, abstract = 0;
  const auto expectExists = [](hobs::Name type, std::string_view user) {
    const bool isClass = type && type.form() == hobs::Form::Object;
    EXPECT_TRUE(!isClass || HOBClass::find(type)) << user << " uses " << type.text();
  };
  for (const HOBPackage* package : packages)
    for (const auto& listed : package->classes()) {
      const std::string_view name = listed->getClassName().text();
      EXPECT_TRUE(names.insert(name).second) << name << " is there twice";
      const HOBClass& checked = HOBClass::get(listed->getClassName());
      enumerations += std::string_view(checked.info().getDescription()) == "An enumeration";
      for (hobs::Name above : checked.superclasses()) expectExists(above, name);
      for (const auto& property : checked.properties()) expectExists(property->getDataType(), name);
      for (const auto& method : checked.methods()) {
        expectExists(method->getMethodSignature().result, name);
        for (hobs::Name type : method->getMethodSignature().arguments) expectExists(type, name);
      }
      // Each metamodel class has a meta-property class beside its mutable view.
      if (!HOBClass::find(std::string(name) + "MetaProperty")) continue;
      if (checked.constructors().empty()) {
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

}  // namespace
