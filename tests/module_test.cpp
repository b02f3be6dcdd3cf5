// The module as a library: what it exports, and what its functions do when they are called again.
#include <dlfcn.h>

#include <algorithm>
#include <set>
#include <sstream>
#include <string_view>

#include "platform/host/package.h"
#include "tests/command.h"
#include "tests/library.h"
#include "tests/neighbour.h"
#include "tests/published.h"
#include "tests/script.h"

namespace {

/// A function of the module, which the host has opened, by its linker name.
template <class Function>
Function* exported(const char* name) {
  // The temporary handle is closed when this returns, so the pointer is usable only while
  // something else, here the host, holds the module open.
  return &Library(MODULE).find<Function>(name);
}

// Runs the module's exit and entry functions again in a process where everything is published
// already. `root` is fetched before and read after, so the same package object has to survive
// both, with as many subpackages and classes as before.
TEST_F(Script, WhatWasPublishedStaysPublishedOnce) {
  const auto* root = hobs::HOBPackage::find("Kestrix.metamodel.orvanta");
  const auto before = std::pair(root->subPackages().size(), root->classes().size());
  exported<void()>("ZuTerminate_mm_orvanta_mi")();
  exported<void()>("ZuInitialize_mm_orvanta_mi")();
  exported<void(hobs::HOBPackage*)>(
      "_ZN7Kestrix9metamodel7orvanta4port2mi22initportPackageWrapperEPN4hobs10HOBPackageE")(
      nullptr);
  EXPECT_EQ(std::pair(root->subPackages().size(), root->classes().size()), before);
  EXPECT_EQ(call("common.Package", model, "still here")["Name"], "still here");
}

// Until a script asks for something in `port`, the getter answers null. Looking for
// `port.ClientPort` loads the package, and the getter then returns it.
TEST_F(Script, APackageIsLoadedWhenAScriptFirstNeedsIt) {
  auto* const portPackage =
      exported<hobs::HOBPackage*()>("_ZN7Kestrix9metamodel7orvanta4port2mi17getportHOBPackageEv");
  ASSERT_TRUE(portPackage);
  EXPECT_EQ(portPackage(), nullptr);
  call("port.ClientPort", model);
  // The initialiser gets null although the package is loaded by now. That must not replace the
  // package which the getter returns.
  exported<void(hobs::HOBPackage*)>(
      "_ZN7Kestrix9metamodel7orvanta4port2mi22initportPackageWrapperEPN4hobs10HOBPackageE")(
      nullptr);
  ASSERT_TRUE(portPackage());
  EXPECT_EQ(portPackage()->name().text(), "Kestrix.metamodel.orvanta.port");
}

// With null in place of a package, the enumerations' classes become global names, found without a
// prefix, while element classes such as `ClientPort` are left out.
TEST_F(Script, WithoutAPackageOnlyEnumerationsArePublished) {
  exported<void(hobs::HOBPackage*)>(
      "_ZN7Kestrix9metamodel7orvanta4port2mi27portStaticInitializePackageEPN4hobs10HOBPackageE")(
      nullptr);
  EXPECT_TRUE(hobs::HOBClass::find("ImmutableSequenceOfDataLimitKind"));
  EXPECT_FALSE(hobs::HOBClass::find("ClientPort"));
  // Whatever a script then asks for, they stay.
  EXPECT_ERROR(host.call("(global).ClientPort"), "There is no class");
  EXPECT_TRUE(hobs::HOBClass::find("ImmutableSequenceOfDataLimitKind"));
}

// Publishes the classes of `common` into the foundation package, which has a `Package` of its own.
// The initialiser is expected to return normally; the clash is reported by the next lookup in that
// package, though it asks for a different name.
TEST_F(Script, TwoClassesOfOneNameInALibraryAreAClash) {
  exported<void(hobs::HOBPackage*)>(
      "_ZN7Kestrix9metamodel7orvanta6common2mi29commonStaticInitializePackageEPN4hobs10HOBPackage"
      "E")(hobs::HOBPackage::find("Kestrix.metamodel.foundation"));
  EXPECT_ERROR(host.call("Kestrix.metamodel.foundation.Missing"),
               "another 'Kestrix.metamodel.foundation.Package' already");
}

TEST_F(Script, AnotherLibraryGetsAnAnswerOrAnError) {
  // The cases, their texts and their functions lie in the neighbour's memory, so this handle has
  // to outlive the loop.
  const Library library(NEIGHBOUR);
  // The second time, the answers must not depend on what was remembered.
  for (int time = 0; time < 2; ++time)
    for (const neighbour::Case& tried : library.find<neighbour::Cases>("neighbourCases")) {
      std::string answer;
      try {
        // An answer's description and an error's message land in the same string, so a case gives
        // one expected part and needn't say which of the two it waits for.
        answer = hobs::withHostErrors([&] { return tried.run({host, model}); }).describe();
      } catch (const hobs::Error& error) {
        answer = error.what();
      }
      EXPECT_NE(answer.find(tried.expected), std::string::npos) << tried.what << ": " << answer;
    }
}

TEST_F(Script, AMetamodelGoesWithItsLibraryAndLeavesTheOthersAlone) {
  const Value package = create("commonPackage", "Parts");
  Library(NEIGHBOUR).find<neighbour::CreateThing>("createThing")(kernelObject<K2T::Model>(model));
  // `RTLD_NOLOAD` loads nothing and gives a handle only if the library is still in memory. Null
  // therefore proves that the temporary handle above was the last one, without which the rest
  // would test nothing.
  ASSERT_FALSE(dlopen(NEIGHBOUR, RTLD_NOW | RTLD_NOLOAD));
  // What is left of the neighbour's element has lost the names that were in the library's memory.
  std::vector<std::string> left;
  kernelObject<K2T::Model>(model).forEachElement([&](const K2T::Element& element) {
    // Joins an element's description to the name of its first property. The neighbour's element
    // was created last, so it is at the back, and its `Label` has to be missing there.
    left.push_back(K2T::describe(element) + std::string(element.shape().property(0).name));
  });
  EXPECT_EQ(left.back(), "neighbour.Thing");
  EXPECT_ERROR(hobs::HOBClass::get("neighbour.Thing"), "There is no class");
  EXPECT_EQ(package["Name"], "Parts");
  EXPECT_EQ(create("commonPackage", "More")["Name"], "More");
}

TEST(Module, ElementsReferToAnotherLibrarysDataTypesAndHoldThem) {
  const Library library(DATA_TYPES);
  hobs::Host host(ORVANTA_MODULE);
  library.find<void()>("publishDataTypes")();
  const std::string orvanta = "Kestrix.metamodel.orvanta.";
  const Value model = host.call(orvanta + "Factory.createNewModel");
  const Value byte = host.call("dataTypes.Integer", model, 8, "Byte");
  const Value point = host.call("dataTypes.Record", model, "Point");
  point["Fields"].call("append", host.call("dataTypes.Field", model, byte, "x"));
  const Value sent = host.call(orvanta + "interface.FlowData", model);
  sent["Type"] = point;
  EXPECT_EQ(sent["Type"]["Fields"].call("front")["Type"]["Bits"], 8);

  const Value package = host.call(orvanta + "common.Package", model, "Types");
  for (const Value& type : {byte, point}) package["PackagedElement"].call("append", type);
  std::string met;
  for (const Value element : package["PackagedElement"]) met += element["Name"] + " ";
  EXPECT_EQ(met, "Byte Point ");
  package.call("destroy");
  // The package owned both types, so they went with it, and the reference from outside is cleared
  // instead of dangling.
  EXPECT_TRUE(sent["Type"].isNull());

  // It exports nothing of its copy of `runtime/`, which would take the place of the module's.
  const std::string exports = outputOf("nm -DC --defined-only \"" DATA_TYPES "\"");
  // Shows first that `nm` delivered names at all; with empty output, the next check would pass
  // without meaning anything.
  EXPECT_NE(exports.find("publishDataTypes"), std::string::npos) << exports;
  EXPECT_EQ(exports.find("K2T::mi::CollectionWrapper"), std::string::npos) << exports;
}

TEST(Module, AnotherLibrarysTablesMeanWhatTheySay) {
  const Library library(DATA_TYPES);
  hobs::Host host(ORVANTA_MODULE);
  library.find<void()>("publishRailway")();
  const Value model = host.call("Kestrix.metamodel.orvanta.Factory.createNewModel");
  const Value lamp = host.call("Kestrix.metamodel.foundation.ValueSpecification", model);

  // A constructor asks once for what has several names.
  const Value signal = host.call("railway.MainSignal", model, "A1", lamp);
  for (const char* name : {"Name", "Designation"}) EXPECT_EQ(signal[name], "A1");
  for (const char* name : {"lamp", "Light"}) EXPECT_EQ(signal[name], lamp);

  // What one superclass narrows keeps its place in calls, and can't be unset under any name.
  const Value ramp = host.call("railway.Ramp", model, 1, 2);
  EXPECT_EQ(ramp["Length"], 1);
  EXPECT_EQ(ramp["Height"], 2);
  for (const char* name : {"Slope", "Side"}) {
    EXPECT_FALSE(ramp[name].isEmpty());
    EXPECT_ERROR(ramp[name] = Value(), "It needs a value and can't be unset");
  }

  // Several properties may redefine one that has no value.
  const Value yard = host.call("railway.Yard", model, "North");

  // Errors have the new name of a renamed list, also if a subclass narrows the old one.
  const Value shed = host.call("railway.Shed", model, "South");
  for (const Value& holder : {yard, shed})
    EXPECT_ERROR(holder["Lanes"].call("append", lamp), "'Lanes': ");

  // An owner of another class isn't shown.
  const Value package = host.call("Kestrix.metamodel.orvanta.common.Package", model);
  package["PackagedElement"].call("append", signal);
  // `Owner` may show a package, but `Route` reads as null rather than as an owner of the wrong
  // class. Once a route holds the signal instead, both `Route` and `Line` give that route.
  EXPECT_EQ(signal["Owner"], package);
  EXPECT_TRUE(signal["Route"].isNull());
  package["PackagedElement"].call("clear");
  const Value route = host.call("railway.Route", model);
  route["Signals"].call("append", signal);
  for (const char* name : {"Route", "Line"}) EXPECT_EQ(signal[name], route);

  EXPECT_ERROR(host.call("railway.Aspect.Caution"), "There is another 'railway.Aspect' already");
}

TEST(Module, ExportsWhatOtherLibrariesLookForAndNotEverything) {
  const hobs::Host host(ORVANTA_MODULE);
  const auto isEnumeration = [](const auto* known) { return !known->literals().empty(); };
  const std::size_t enumerations = std::ranges::count_if(publishedClasses(), isEnumeration);
  // Each table of a class or enumeration is exported, also those of the siblings.
  std::vector<const hobs::HOBClass*> all = publishedClasses();
  for (const char* sibling : {"Kestrix.metamodel.foundation", "Kestrix.metamodel.types"})
    for (const auto& listed : hobs::HOBPackage::find(sibling)->classes())
      all.push_back(&hobs::HOBClass::get(listed->getClassName()));
  const std::size_t tables = std::ranges::count_if(all, [=](const auto* known) {
    return isEnumeration(known) || known->getClassName().text().ends_with("MetaProperty");
  });
  // A set, because several properties may hold the same enumeration, while `boxAndSet` is expected
  // once for each. The prefix leaves out the enumerations of the siblings.
  std::set<std::string_view> held;
  for (const hobs::HOBClass* known : publishedClasses())
    for (const auto& property : known->properties())
      if (const hobs::Name type = property->getDataType();
          type.text().starts_with("Kestrix.metamodel.orvanta.") &&
          isEnumeration(hobs::HOBClass::find(type)))
        held.insert(type.text());

  struct {
    /// How the names begin, what they contain, and how many there are.
    std::string_view begin, part;
    // `HOBPackage` finds three functions for a package: the getter by its own name,
    // `init...PackageWrapper` and `...StaticInitializePackage` by their parameter's type.
    // `IteratorWrapper()` counts double since a constructor has one symbol for complete objects
    // and one for base parts, and both demangle to the same text. An empty `part` matches each
    // name with that beginning.
    std::size_t count;
    const char* hint = "";
    std::size_t found = 0;
  } expected[] = {
      {"Kestrix::metamodel::orvanta::", "HOBPackage", 3 * (packageCount + 1)},
      {"Kestrix::metamodel::orvanta::mi::orvantaModuleRegistration::", "registerThis", 1},
      {"K2T::mi::SequenceWrapper<", "::insert(", enumerations},
      {"K2T::mi::IteratorWrapper<", "::IteratorWrapper()", 2 * enumerations},
      {"vtable for K2T::mi::", "Wrapper<", 4 * enumerations},
      {"vtable for K2T::mi::CollectionWrapper", "", 1, "Unoptimized libraries refer to it"},
      {"typeinfo for K2T::mi::", "Wrapper<", 4 * enumerations},
      {"K2T::mi::PropHelper<", "::boxAndSet(", held.size(),
       "Those that a property holds one of need EXPORT_ENUMERATION"},
  };
  const std::string exports = outputOf("nm -DC --defined-only \"" MODULE "\"");
  // Comes before the counts are compared, because a wrong count can't tell which enumeration is
  // absent. Dots become the `::` of the demangled name, so `behavior.IrvKind` is looked for as
  // `behavior::IrvKind`.
  for (const hobs::HOBClass* known : publishedClasses()) {
    if (!isEnumeration(known)) continue;
    std::string name;
    for (char letter : known->getClassName().text())
      name += letter == '.' ? "::" : std::string(1, letter);
    ASSERT_NE(exports.find("K2T::mi::SequenceWrapper<" + name + ">::insert("), std::string::npos)
        << name << " is missing in module/exported_enumerations.cpp";
  }
  std::size_t entries = 0;
  std::istringstream names(exports);
  for (std::string name; std::getline(names, name);) {
    // A line of `nm` is an address, a letter and the name. Cutting behind the second space turns
    // "00a0 T K2T::f" into "K2T::f" and keeps names whole that contain spaces, such as "vtable for
    // ...".
    name = name.substr(name.find(' ', name.find(' ') + 1) + 1);
    // What begins with `Kestrix::` and isn't in an `mi` namespace counts as a table, so another
    // function or variable exported there makes the comparison with `tables` fail.
    entries += name.starts_with("Kestrix::") && name.find("::mi::") == std::string::npos;
    for (auto& known : expected)
      known.found += name.starts_with(known.begin) && name.find(known.part) != std::string::npos;
  }
  EXPECT_EQ(entries, tables);
  for (const auto& known : expected)
    EXPECT_EQ(known.found, known.count) << known.begin << "..." << known.part << ". " << known.hint;
}

}  // namespace
