// The metamodel as a whole: what no single entry of a table shows.
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "platform/host/package.h"
#include "platform/kernel/metamodel.h"
#include "platform/kernel/sequence.h"
#include "platform/kernel/shape.h"
#include "tests/command.h"
#include "tests/listing.h"
#include "tests/published.h"
#include "tests/script.h"

namespace {

using hobs::HOBClass;
using hobs::HOBPackage;

TEST_F(Script, EveryNameThatATableUsesExists) {
  // Checks only names of object types. The test for an empty name comes first, and types of
  // another form pass, as no class stands behind them.
  const auto expectExists = [](hobs::Name type, std::string_view user) {
    const bool isClass = type && type.form() == hobs::Form::Object;
    EXPECT_TRUE(!isClass || HOBClass::find(type)) << user << " uses " << type.text();
  };
  for (const HOBClass* checked : publishedClasses()) {
    const std::string_view name = checked->getClassName().text();
    for (hobs::Name above : checked->superclasses()) expectExists(above, name);
    for (const auto& property : checked->properties()) expectExists(property->getDataType(), name);
    for (const auto& method : checked->methods()) {
      expectExists(method->getMethodSignature().result, name);
      for (hobs::Name type : method->getMethodSignature().arguments) expectExists(type, name);
    }
    // Each metamodel class has a meta-property class beside its mutable view.
    if (!HOBClass::find(std::string(name) + "MetaProperty")) continue;
    // A class without a constructor has to refuse the call with a clear error. One with a
    // constructor has to make an element of exactly this class, not of a superclass.
    if (checked->constructors().empty()) {
      EXPECT_ERROR(host.call(name, model), "it has no constructor");
    } else {
      EXPECT_EQ(host.call(name, model).className(), name);
    }
  }
}

TEST_F(Script, EveryEntryIsPublishedUnderItsName) {
  // Looks for entries in the sources themselves, because one that was forgotten in its package
  // can't be found through the published classes. An entry is recognised only if `constexpr`
  // starts its line.
  std::istringstream entries(outputOf("cd '" PROJECT_FOLDER "/packages' && "
                                      "grep -rEo '^constexpr (Class|Enumeration) [A-Za-z0-9]+'"));
  int count = 0;
  for (std::string entry; std::getline(entries, entry); ++count) {
    // A line such as "port/ports.cpp:constexpr Class ClientPort" gives the folder before the first
    // slash, "port", and the word behind the last space, so the name is "port.ClientPort".
    const std::string package = entry.substr(0, entry.find('/'));
    const std::string name = package + "." + entry.substr(entry.rfind(' ') + 1);
    EXPECT_TRUE(HOBClass::find("Kestrix.metamodel.orvanta." + name))
        << name << " is not in packages/" << package << "/package.cpp, or its text is another, or "
        << package << " is not in packages/all_packages.h";
  }
  // If the search found nothing, the loop would check nothing and the test would pass.
  EXPECT_GT(count, 0);
}

/// Another library's metamodel, which is known before the module's.
extern const metamodel::Class Other;
// The properties refer to `Other`, hence its declaration above. The list stands before the
// definition of `Other`, which is built from it. "All" and "Only" are unions: they hold nothing
// themselves and show what other properties hold.
const std::initializer_list<metamodel::Property> otherProperties{
    many("Seen", Other), parts("Things", Other), optionalPart("Lid", Other),
    many("All", Other).asUnion(), optional("Only", Other).asUnion()};
// Has the short name of the module's own `common.Package`, so a lookup by short name could confuse
// the two.
const metamodel::Class Other{"Package", {}, otherProperties};
// The base of many entries below. Its "Name" is a single integer that has to be there.
constexpr metamodel::Class Numbered{"Numbered", {}, {one("Name", metamodel::integer)}};
// The mistake: text doesn't fit an inherited integer.
constexpr metamodel::Class Renamed{
    "Renamed", {&Numbered}, {one("Name", metamodel::text).narrowing()}};
constexpr metamodel::Class Aliased{"Aliased", {}, {many("Name", metamodel::text)}};
// The mistake: the inherited "Name" holds many values, this one a single value.
constexpr metamodel::Class Single{"Single", {&Aliased}, {one("Name", metamodel::text).narrowing()}};
// Adds nothing, so that there is a type one step below `Numbered`.
constexpr metamodel::Class Narrow{"Narrow", {&Numbered}};
constexpr metamodel::Class Holder{"Holder", {}, {parts("Lamps", Narrow)}};
// The mistake: "Lamps" may hold `Narrow` only, and `Numbered` is wider than that.
constexpr metamodel::Class Wide{"Wide", {&Holder}, {parts("Lamps", Numbered).narrowing()}};
// The mistake: inherited parts become mere references.
constexpr metamodel::Class Loose{"Loose", {&Holder}, {many("Lamps", Narrow).narrowing()}};
// The mistake: both superclasses have a "Name", and these are unrelated.
constexpr metamodel::Class Twice{"Twice", {&Numbered, &Aliased}};
// Renames a property within one entry, so both names have to lead to the same value.
constexpr metamodel::Class Beam{
    "Beam",
    {},
    {one("Length", metamodel::integer), preset("Size", metamodel::integer).redefining("Length")}};
constexpr metamodel::Class Plain{"Plain", {&Holder}};
// Gives "Lamps" a new name and leaves its type as it is.
constexpr metamodel::Class Narrower{
    "Narrower", {&Holder}, {parts("Lights", Narrow).redefining("Lamps")}};
// Gets the same property once as "Lamps" through `Plain` and once as "Lights" through `Narrower`.
constexpr metamodel::Class Diamond{"Diamond", {&Plain, &Narrower}};
constexpr metamodel::Class Tiny{"Tiny", {&Narrow}};
constexpr metamodel::Class Narrowest{"Narrowest", {&Holder}, {parts("Lamps", Tiny).narrowing()}};
// Gets `Narrow` from one superclass and `Tiny` from the other. `BothTurned` has them in the other
// order, which must make no difference.
constexpr metamodel::Class Both{"Both", {&Narrower, &Narrowest}};
constexpr metamodel::Class BothTurned{"BothTurned", {&Narrowest, &Narrower}};
constexpr metamodel::Class Small{"Small", {&Narrow}};
// Derives from both `Tiny` and `Small`, so it fits wherever either of them is asked for.
constexpr metamodel::Class Mixed{"Mixed", {&Tiny, &Small}};
constexpr metamodel::Class Smaller{"Smaller", {&Holder}, {parts("Lamps", Small).narrowing()}};
// The mistake: one superclass wants `Tiny`, the other `Small`, and neither type derives from the
// other.
constexpr metamodel::Class Torn{"Torn", {&Narrowest, &Smaller}};
constexpr metamodel::Class Mended{
    "Mended", {&Narrowest, &Smaller}, {parts("Lamps", Mixed).narrowing()}};
constexpr metamodel::Class Misspelt{
    "Misspelt", {&Holder}, {parts("Lights", Narrow).redefining("Lapms")}};
// The mistake: a union is replaced by a property that holds elements itself.
constexpr metamodel::Class Filled{"Filled", {&Other}, {many("All", Other).narrowing()}};
// The mistake: a value that has to be there becomes optional.
constexpr metamodel::Class Unsure{
    "Unsure", {&Numbered}, {optional("Name", metamodel::integer).narrowing()}};
// Correct in itself, but its superclass isn't. The error has to name `Wide`, where the table needs
// the change.
constexpr metamodel::Class BelowWide{"BelowWide", {&Wide}};
// The first redefinition makes the value optional, which doesn't fit. The second would fit, but it
// doesn't make up for the first, so the error names "Count".
constexpr metamodel::Class Repaired{"Repaired",
                                    {&Numbered},
                                    {optional("Count", metamodel::integer).redefining("Name"),
                                     one("Number", metamodel::integer).redefining("Name")}};
// The mistake: repeats an inherited name without saying that it redefines it, so there are two
// properties "Name".
constexpr metamodel::Class OwnerClash{
    "OwnerClash", {&Numbered}, {optional("Name", Other).asOwner()}};
constexpr metamodel::Class Halved{
    "Halved",
    {},
    {optional("Depth", metamodel::integer), one("Extent", metamodel::integer).redefining("Depth")}};
constexpr metamodel::Class Owned{"Owned", {}, {optional("Owner", Other).asOwner()}};
// The mistake: an inherited owner and a new text both called "Owner".
constexpr metamodel::Class Claimed{"Claimed", {&Owned}, {one("Owner", metamodel::text)}};
// Its "Name" is known to the metamodel only and has no value, so it doesn't clash with the "Name"
// of `Aliased` in `ToldFirst` and `ToldLast`.
constexpr metamodel::Class Told{"Told", {}, {many("Name", metamodel::text).metaOnly()}};
constexpr metamodel::Class ToldFirst{"ToldFirst", {&Told, &Aliased}};
constexpr metamodel::Class ToldLast{"ToldLast", {&Aliased, &Told}};
// Redefines the "Name" without a value as one with values. From here on it clashes with that of
// `Aliased`, in whichever order the superclasses come.
constexpr metamodel::Class Shown{
    "Shown", {&Told}, {many("Name", metamodel::text).redefining("Name")}};
constexpr metamodel::Class ShownFirst{"ShownFirst", {&Shown, &Aliased}};
constexpr metamodel::Class ShownLast{"ShownLast", {&Aliased, &Shown}};
// A union with no other property to draw from.
constexpr metamodel::Class Sourceless{"Sourceless", {}, {many("All", Other).asUnion()}};
constexpr metamodel::Class Unlisted{"Unlisted", {}};
// Lists the entries above except `Unlisted`, which is left out to cause the error that the test
// below expects for it.
const metamodel::PackageTable otherPackage{
    "other.common",
    {Other,      Numbered,   Renamed,   Aliased,  Single,   Narrow,     Holder,     Wide,
     Loose,      Twice,      Beam,      Plain,    Narrower, Diamond,    Tiny,       Narrowest,
     Both,       BothTurned, Misspelt,  Filled,   Unsure,   BelowWide,  Sourceless, Repaired,
     OwnerClash, Small,      Mixed,     Smaller,  Torn,     Mended,     Halved,     Owned,
     Claimed,    Told,       ToldFirst, ToldLast, Shown,    ShownFirst, ShownLast}};
const metamodel::PackageTable* const otherPackages[] = {&otherPackage};
// Made before `main` starts, so these tables are there for every test in the program, with their
// mistakes.
const K2T::Metamodel otherMetamodel(otherPackages);

TEST_F(Script, TwoMetamodelsMayHaveTheSameShortNames) {
  // The short name has to lead to the module's class even though "other.common.Package" exists
  // too.
  EXPECT_EQ(factory.call("createFromString", "common.Package").className(),
            "Kestrix.metamodel.orvanta.common.Package");
}

TEST_F(Script, AMistakeInAnotherLibrarysTableIsAnError) {
  auto& home = kernelObject<K2T::Model>(model);
  const K2T::InitialValue five{0, {5, {}}};
  // The first value, at slot 0, is the number 5 for "Name". The names of the correct entries show
  // that they can be used although the same table has faulty ones.
  EXPECT_EQ(K2T::describe(*home.create(Numbered, {&five, 1})), "other.common.Numbered");
  const K2T::Ref<K2T::Element> aliased = home.create(Aliased);
  const K2T::Ref<K2T::Sequence> names = aliased->sequence(0);
  EXPECT_EQ(K2T::describe(*aliased), "other.common.Aliased");
  // Each entry comes with a part of the message that it has to cause. The message names the class
  // and the property, so that whoever writes a table finds the spot.
  const std::pair<const metamodel::Class&, const char*> mistakes[] = {
      {Renamed, "'other.common.Renamed' needs a 'Name' that fits what it redefines"},
      {Single, "'other.common.Single' needs a 'Name' that fits"},
      {Wide, "'other.common.Wide' needs a 'Lamps' that fits"},
      {BelowWide, "'other.common.Wide' needs a 'Lamps' that fits"},
      {Loose, "'other.common.Loose' needs a 'Lamps' that fits"},
      {Filled, "'other.common.Filled' needs a 'All' that fits"},
      {Unsure, "'other.common.Unsure' needs a 'Name' that fits"},
      {Torn, "'other.common.Torn' needs a 'Lamps' that fits"},
      {Repaired, "'other.common.Repaired' needs a 'Count' that fits"},
      {Halved, "'other.common.Halved' needs a 'Extent' that fits"},
      {Claimed, "two properties 'Owner', from 'other.common.Owned' and 'other.common.Claimed'"},
      {ShownFirst, "'other.common.ShownFirst' has two properties 'Name'"},
      {ShownLast, "'other.common.ShownLast' has two properties 'Name'"},
      {OwnerClash, "'other.common.OwnerClash' has two properties 'Name'"},
      {Misspelt, "'other.common.Misspelt' redefines 'Lapms', which it doesn't have"},
      {Twice, "'other.common.Twice' has two properties 'Name'"},
      {Unlisted, "a `PackageTable` has to list it"},
  };
  for (const auto& [entry, expected] : mistakes)
    EXPECT_ERROR(hobs::withHostErrors([&, &entry = entry] { home.create(entry); }), expected);
}

TEST_F(Script, ARenamedPropertyKeepsItsOldNameAndItsPlaceInConstructors) {
  const K2T::Shape& beam = K2T::Shape::of(Beam);
  EXPECT_EQ(beam.findSlot("Length"), beam.findSlot("Size"));
  // The property appears once among the values for a constructor. That "Size" has a preset doesn't
  // remove it from there, since "Length" had to be given.
  EXPECT_EQ(beam.initialSlots(), std::vector{*beam.findSlot("Length")});
  // Looked up by its new name, the property still answers with the old one.
  EXPECT_EQ(beam.property(*beam.findSlot("Size")).name, "Length");
  // Also if the class with the new name is only one of two superclasses.
  const K2T::Shape& diamond = K2T::Shape::of(Diamond);
  EXPECT_EQ(diamond.findSlot("Lamps"), diamond.findSlot("Lights"));
  // Of what two superclasses make of a property, the narrower one holds.
  for (const metamodel::Class* entry : {&Both, &BothTurned}) {
    const K2T::Shape& both = K2T::Shape::of(*entry);
    EXPECT_EQ(both.property(*both.findSlot("Lamps")).type.classEntry, &Tiny);
  }
  // If neither is narrower, the class has to narrow the property itself.
  EXPECT_EQ(K2T::Shape::of(Mended).property(0).type.classEntry, &Mixed);
  // A property without a value gets in nobody's way.
  for (const metamodel::Class* entry : {&ToldFirst, &ToldLast})
    EXPECT_TRUE(K2T::Shape::of(*entry).findSlot("Name"));
}

TEST_F(Script, AUnionShowsTheElementsPartsInPropertiesLikeItself) {
  auto& home = kernelObject<K2T::Model>(model);
  const K2T::Ref<K2T::Element> holder = home.create(Other), lid = home.create(Other);
  const auto slot = [&](const char* name) { return *holder->shape().findSlot(name); };
  // Each gets an element of its own, so the size of the union tells whose elements it shows.
  for (const char* name : {"Seen", "Things"})
    holder->sequence(slot(name))->insert(0, {home.create(Other).get(), {}});
  holder->setReference(slot("Lid"), lid.get());
  const K2T::Ref<K2T::Sequence> all = holder->sequence(slot("All"));
  // Only the element in "Things" counts. "Seen" refers to its element without having it as a part,
  // and "Lid" is a single part, which the single union "Only" shows instead.
  EXPECT_EQ(all->size(), 1);
  EXPECT_EQ(holder->derivedReference(slot("Only")), lid.get());
  // A union can't be changed directly; changes go to the properties that it draws from.
  EXPECT_THROW(all->clear(), K2T::Exception);
  // Also if there is no such property.
  const K2T::Ref<K2T::Element> sourceless = home.create(Sourceless);
  EXPECT_THROW(sourceless->sequence(0)->insert(0, {lid.get(), {}}), K2T::Exception);
}

TEST_F(Script, EveryElementHasAHome) {
  std::vector<const metamodel::Class*> entries, held;
  const auto add = [&](const char* package) {
    // Packages also list classes such as sequences and read-only views. These have no entry in a
    // table, so `findClass` gives null and they are passed over.
    for (const auto& listed : HOBPackage::find(package)->classes())
      if (const auto* entry = K2T::Metamodel::findClass(listed->getClassName().text()))
        entries.push_back(entry);
  };
  for (const HOBPackage* package : HOBPackage::find("Kestrix.metamodel.orvanta")->subPackages())
    add(package->name().text().data());
  add("Kestrix.metamodel.foundation");
  // Does two things in one pass: collects the types that some property holds as parts, and checks
  // that each property states correctly whether it is inherited.
  for (const metamodel::Class* entry : entries)
    for (const metamodel::Property& property : entry->properties) {
      if (property.isPart) held.push_back(property.type.classEntry);
      const bool isNew = property.redefined.empty();
      // The name to look for among the superclasses: the property's own if it is new, otherwise
      // the one that it redefines.
      const metamodel::CapitalName inherited(isNew ? property.name : property.redefined);
      // A property may also redefine an older one of the same entry, which keeps its name.
      const std::span older(entry->properties.begin(), &property);
      if (std::ranges::count(older, property.redefined, &metamodel::Property::name)) continue;
      const auto has = [&](const metamodel::Class* above) {
        return std::ranges::any_of(K2T::metaPropertiesOf(*above), [&](const auto* known) {
          return metamodel::CapitalName(known->name) == inherited;
        });
      };
      // The two have to differ. A new property must not be found above, and a redefining one must
      // be. If "Lamps" is inherited, a plain "Lamps" makes both true and fails, while one with
      // `narrowing()` passes.
      EXPECT_NE(std::ranges::any_of(entry->superclasses, has), isNew)
          << entry->name << " '" << property.name
          << "': what a class inherits takes `narrowing()`, "
          << "`redefining(\"...\")` or `withdrawn()`, and nothing else does";
    }
  std::string homeless;
  // Only concrete entries need a home, as no element is made of an abstract one. A property for a
  // superclass is enough, because it can hold elements of the derived classes too.
  for (const metamodel::Class* entry : entries)
    if (entry->creation == metamodel::concrete &&
        std::ranges::none_of(K2T::ancestryOf(*entry), [&](const metamodel::Class* above) {
          return std::ranges::count(held, above) > 0;
        }))
      homeless.append(entry->name).append(" ");
  // No property holds these two classes, which is intended: properties hold the classes derived
  // from them.
  EXPECT_EQ(homeless, "SystemConstDependentFormula OperationAccess ")
      << "No property holds the others. What stands in packages derives from common::Packageable; "
         "all else needs a property made with `parts`, `onePart` or `optionalPart`";
}

/// `tests/published.txt` lists all that stored scripts rely on, so its diff shows what a change
/// does to them.
TEST_F(Script, WhatStoredScriptsRelyOnStaysAsItIs) {
  Listing listing;
  const HOBPackage& all = *HOBPackage::find("Kestrix.metamodel.orvanta");
  // The order is part of the text: `Listing` leaves out lines that repeat an earlier entry's, so
  // another order would also change which lines appear.
  listing.add(all);
  for (const HOBPackage* package : all.subPackages())
    listing.add(*HOBPackage::find(package->name()));
  listing.add(*HOBPackage::find("Kestrix.metamodel.foundation"));

  std::filesystem::create_directory(PROJECT_FOLDER "/build");
  // The stream is a temporary, so the file is written and closed at the end of this statement,
  // before `diff` reads it.
  std::ofstream(PROJECT_FOLDER "/build/published.txt") << listing.text();
  const std::string difference =
      outputOf("cd '" PROJECT_FOLDER "' && diff -u tests/published.txt build/published.txt");
  // `diff` prints nothing for equal files, so any text is a failure, and it is shown together with
  // the command that accepts it.
  EXPECT_TRUE(difference.empty()) << difference << "\nNew properties and literals go last in their "
                                  << "entry. If all of this is meant, accept it:\n"
                                  << "cp build/published.txt tests/published.txt\n";
}

}  // namespace
