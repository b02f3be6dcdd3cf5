// Hosts come and go. What one leaves behind does no harm to the next one, nor to the process.
#include <algorithm>
#include <array>
#include <functional>
#include <optional>
#include <vector>

#include "platform/host/package.h"
#include "platform/host/ready_descriptions.h"
#include "platform/kernel/extensions.h"
#include "tests/library.h"
#include "tests/neighbour.h"
#include "tests/published.h"
#include "tests/script.h"

namespace {

using hobs::HOBValue;
using hobs::Host;
using hobs::Member;

const std::string root = "Kestrix.metamodel.orvanta.";

/// A package in a model of its own, as the start of everything that a script may hold.
Value newPackage(Host& host) {
  return host.call(root + "common.Package", host.call(root + "Factory.createNewModel"), "Parts");
}

TEST(Hosts, ALibraryThatStaysLoadedIsPublishedToEach) {
  const Library kept(MODULE);
  EXPECT_ERROR(kept.find<void()>("ZuInitialize_mm_orvanta_mi")(), "There is no host");
  const auto& packageOfHost = kept.find<hobs::HOBPackage*()>(
      "_ZN7Kestrix9metamodel7orvanta6common2mi19getcommonHOBPackageEv");
  for (int round = 0; round < 3; ++round) {
    EXPECT_FALSE(packageOfHost());
    Host host(ORVANTA_MODULE);
    EXPECT_EQ(hobs::HOBPackage::find("Kestrix.metamodel.orvanta")->subPackages().size(),
              packageCount);
    EXPECT_EQ(newPackage(host)["Name"], "Parts");
    EXPECT_TRUE(packageOfHost());
  }
}

TEST(Hosts, ThereIsOneAtATime) {
  EXPECT_ERROR(Host("./missing.so"), "./missing.so: cannot open");
  Host host(ORVANTA_MODULE);
  const Value package = newPackage(host);
  EXPECT_ERROR(Host(ORVANTA_MODULE), "There is a host already");
  EXPECT_EQ(package["Name"], "Parts");
  EXPECT_EQ(newPackage(host)["Name"], "Parts");
}

TEST(Hosts, ALineKnowsItsClassFromALaterOneAtTheSameAddress) {
  std::vector<Member> lines;
  std::array packages{"common", "port"};
  for (int round = 0; round < 5; ++round) {
    Host host(ORVANTA_MODULE);
    std::vector<Member> newLines;
    for (const char* package : packages)
      for (const auto& listed : hobs::HOBPackage::find(root + package)->classes()) {
        const auto& known = hobs::HOBClass::get(listed->getClassName());
        const hobs::Overloads& casts = known.findMethods("cast");
        if (casts.empty()) continue;
        for (const Member& line : lines) EXPECT_EQ(&Member(line).methodsOf(known), &casts);
        newLines.emplace_back("cast").methodsOf(known);
      }
    lines = std::move(newLines);
    std::ranges::reverse(packages);
  }
}

TEST(Hosts, WhatOutlivesItsHostCanOnlyBeDropped) {
  std::optional<Host> host(ORVANTA_MODULE);
  const Member name = "Name", isValid = "isvalid";
  const Value package = newPackage(*host), packages = Value::array({package, package});
  EXPECT_EQ(package.call(isValid), true);
  auto place = package[name];
  const Value model = host->call(root + "Factory.createNewModel");
  const auto unset = host->call(root + "manifest.ResourceGroup", model)["MemUsage"];
  const auto last = package[name];
  host.reset();
  EXPECT_EQ(place, "Parts");
  EXPECT_EQ(last, "Parts");

  const std::function<void()> uses[] = {
      [&] { package[name].text(); },   [&] { package[name] = "x"; },
      [&] { package.call(isValid); },  [&] { packages.call(isValid); },
      [&] { std::move(place) = "x"; }, [&] { package.isNull(); },
      [&] { package.describe(); },     [&] { unset.number(); },
  };
  const auto expectErrors = [&] {
    for (const auto& use : uses) EXPECT_ERROR(use(), "host has been closed");
  };
  expectErrors();

  host.emplace(ORVANTA_MODULE);
  const Value other = newPackage(*host);
  EXPECT_EQ(other[name], "Parts");
  EXPECT_EQ(other.call(isValid), true);
  expectErrors();
  EXPECT_ERROR(other["adminData"] = package, "host has been closed");
  EXPECT_ERROR(other["NestedPackage"].call("append", package), "host has been closed");
  EXPECT_ERROR(host->call(root + "common.Package", package), "host has been closed");
}

TEST(Hosts, TheErrorOfALookUpOutlivesTheLibraryThatFailed) {
  std::exception_ptr errors[3];
  {
    const Library library(NEIGHBOUR);
    Host host(ORVANTA_MODULE);
    library.find<neighbour::PublishRefusing>("publishRefusing")();
    const auto keep = [](auto lookUp, hobs::Name name = "Refusing") {
      try {
        lookUp(name);
      } catch (...) {
        return std::current_exception();
      }
      return std::exception_ptr();
    };
    errors[0] = keep([](hobs::Name name) { hobs::HOBClass::find(name); });
    errors[1] = keep([](hobs::Name name) { hobs::HOBClass::get(name); });
    errors[2] = keep([](hobs::Name name) { hobs::HOBClass::get(name); }, "RefusingToo");
  }
  for (const std::exception_ptr& error : errors) {
    ASSERT_TRUE(error);
    EXPECT_ERROR(std::rethrow_exception(error), "The neighbour refuses");
  }
}

/// Calls `run` when the object that contains this one is destroyed.
struct Ending {
  ~Ending() {
    if (run) run();
  }
  std::function<void()> run;
};

/// An object that has nothing to do with models, and holds a value of the script's.
struct Gadget final : hobs::factory::basic::Identity {
  Value held;
  Ending ending;
};
Gadget& behind(const hobs::HOBInterface& object) {
  return static_cast<Gadget&>(*object.getNativeObject());
}

/// A property whose value is the gadget's `held`. `getValue` returns that array itself, not a copy,
/// so `releaseValue` does nothing.
struct Held final : hobs::HOBPropInfo {
  Held(const char* name, hobs::Name type) : name(name), type(type) {}

  const char* getName() const override { return name; }
  const char* getDescription() const override { return ""; }
  hobs::Name getDataType() const override { return type; }
  bool hasAttribute(unsigned) const override { return false; }
  HOBValue getValue(hobs::HOBInterface* gadget) const override {
    return behind(*gadget).held.hostValue();
  }
  void setValue(hobs::HOBInterface* gadget, HOBValue value) const override {
    ++value.array()->references;
    behind(*gadget).held = Value(value.array());
  }
  void releaseValue(hobs::HOBInterface*, HOBValue) const override {}

  const char* name;
  hobs::Name type;
};

struct AnswersNothing final : hobs::factory::HobsMethod {
  explicit AnswersNothing(unsigned attributes = 0) : HobsMethod("nothing", {attributes}, "") {
    if (!isStatic()) signature_.self = "Gadget";
    signature_.result = "k2tdouble";
  }
  void invoke(const hobs::HOBClient*, int& resultCount, HOBValue* results, int,
              const HOBValue*) const override {
    resultCount = 1;
    results[0] = HOBValue::of(hvEmptyArray());
  }
};

struct GadgetInfo final : hobs::factory::HobsFactoryClassInfo {
  GadgetInfo() : HobsFactoryClassInfo("Gadget", "") {}
  void initializeClass(hobs::HOBClass* gadget, const hobs::HOBClient*) override {
    for (const auto& [name, type] :
         {std::pair{"Size", "k2tdouble"}, {"Label", "char"}, {"Peer", "Gadget"}})
      gadget->addProperty(std::make_unique<Held>(name, type));
    gadget->addMethod(std::make_unique<AnswersNothing>());
  }
  void handleReleasedHook(void*, hobs::HOBInterface::Identity* native) const noexcept override {
    delete static_cast<Gadget*>(native);
  }

  Ending ending;
};

Value newGadget(hobs::Name className) {
  return {hobs::Form::Object,
          hobs::factory::basic::BindingRegistry::announce(new Gadget, className)};
}

TEST(Hosts, OtherLibrariesObjectsAreNoLiteralsAndMayHoldEachOther) {
  Host host(ORVANTA_MODULE);
  hobs::HOBClass::addGlobalClass(std::make_unique<GadgetInfo>());
  const Value one = newGadget("Gadget"), other = newGadget("Gadget");
  one["Peer"] = other;
  other["Peer"] = one;
  const Value access =
      host.call(root + "behavior.FlowDataAccess", host.call(root + "Factory.createNewModel"));
  EXPECT_ERROR(access["Kind"] = one, "DataAccessKind was expected, not a Gadget");
}

TEST(Hosts, OtherLibrariesMayKeepAndLendWhatTheyAreGiven) {
  Host host(ORVANTA_MODULE);
  hobs::HOBClass::addGlobalClass(std::make_unique<GadgetInfo>());
  const std::pair<const char*, Value> cases[] = {
      {"Size", 0.5}, {"Label", "a text"}, {"Peer", newGadget("Gadget")}};
  for (const auto& [property, value] : cases) {
    const Value gadget = newGadget("Gadget");
    EXPECT_TRUE(gadget[property].isEmpty());
    gadget[property] = value;
    for (int time = 0; time < 3; ++time) EXPECT_EQ(gadget[property], value);
    gadget[property] = Value();
    for (int time = 0; time < 3; ++time) {
      EXPECT_TRUE(gadget[property].isEmpty());
      EXPECT_TRUE(gadget.call("nothing").isEmpty());
    }
  }
  // The shared empty array, which `nothing` returned, must not be used for a new array.
  EXPECT_NE(Value::array({1}).asArray(), hvEmptyArray());
}

TEST(Hosts, OtherLibrariesGetOnlyObjectsOfTheClassThatTheyDeclare) {
  Host host(ORVANTA_MODULE);
  hobs::HOBClass::addGlobalClass(std::make_unique<GadgetInfo>());
  const Value gadget = newGadget("Gadget"), package = newPackage(host);
  for (const Value& other : {package, Value::array({gadget, package}), Value(5), Value("x")})
    EXPECT_ERROR(gadget["Peer"] = other, "'Peer' takes a value of type Gadget, not ");
  EXPECT_TRUE(gadget["Peer"].isEmpty());
  EXPECT_ERROR(gadget["Label"] = package, "'Label' takes a value of type char, not ");
  EXPECT_ERROR(gadget["Size"] = "abc", "'Size' takes a value of type k2tdouble, not ");
}

TEST(Hosts, ObjectsOutliveTheFailureOfTheirPackage) {
  Host host(ORVANTA_MODULE);
  Value made;
  hobs::factory::registerHobsPackage("Failing", [&](hobs::HOBPackage* package) {
    package->addClass(std::make_unique<GadgetInfo>());
    made = newGadget("Failing.Gadget");
    throw std::runtime_error("It can't be loaded");
  });
  EXPECT_ERROR(hobs::HOBClass::get("Failing.Missing"), "can't be loaded");
  EXPECT_EQ(made.className(), "Failing.Gadget");
  // Errors about names outside the package 'Failing' don't mention its failure.
  for (const char* name : {"Elsewhere.Gadget", "FailingElsewhere.Gadget"})
    EXPECT_STREQ(hobs::HOBPackage::missingError(name, "It is missing").text(), "It is missing");
}

struct NamedInfo final : hobs::factory::HobsFactoryClassInfo {
  explicit NamedInfo(const char* name, hobs::Name above = {})
      : HobsFactoryClassInfo(name, ""), above(above) {}
  void initializeClass(hobs::HOBClass* named, const hobs::HOBClient*) override {
    if (above) named->addSuperClass(above);
  }
  void handleReleasedHook(void*, hobs::HOBInterface::Identity*) const noexcept override {}

  hobs::Name above;
};

struct PartsInfo final : hobs::HOBPackageInfo {
  const char* getName() const override { return "Parts"; }
  void initializePackage(hobs::HOBPackage* package) override {
    package->addClass(std::make_unique<GadgetInfo>());
  }
};

struct OtherPartsInfo final : hobs::HOBPackageInfo {
  const char* getName() const override { return "Parts"; }
  void initializePackage(hobs::HOBPackage*) override {}
};

TEST(Hosts, ALoadThatFailsHalfWayTakesNothingAndGoesOnTheNextTime) {
  Host host(ORVANTA_MODULE);
  bool canLoad = false;
  int others = 0;
  hobs::HOBPackage* const shared =
      hobs::factory::registerHobsPackage("Shared", [&](hobs::HOBPackage* package) {
        package->addSubPackage(std::make_unique<PartsInfo>());
        if (!canLoad) throw std::runtime_error("It can't be loaded");
        package->addFunction(std::make_unique<AnswersNothing>());
      });
  const auto addGadget = [&](hobs::HOBPackage* package) {
    ++others;
    package->addClass(std::make_unique<GadgetInfo>());
  };
  EXPECT_EQ(hobs::factory::registerHobsPackage("Shared", addGadget), shared);
  hobs::factory::registerHobsPackage("Shared.Parts.Own", addGadget);
  EXPECT_ERROR(host.call("Shared.nothing"), "can't be loaded");
  EXPECT_TRUE(hobs::HOBClass::find("Shared.Parts.Own.Gadget"));
  canLoad = true;
  for (const char* name : {"Shared.Gadget", "Shared.Parts.Gadget"})
    EXPECT_TRUE(hobs::HOBClass::find(name)) << name;
  EXPECT_TRUE(shared->findFunction("nothing"));
  EXPECT_EQ(others, 2);

  // Publishing the same things again changes nothing. Something else under the same name is a
  // clash.
  shared->addSubPackage(std::make_unique<PartsInfo>());
  addGadget(shared);
  EXPECT_EQ(std::pair(shared->classes().size(), shared->subPackages().size()), std::pair(1ul, 1ul));
  EXPECT_STREQ(hobs::HOBPackage::missingError("Shared.Missing", "It is missing").text(),
               "It is missing");
  const auto expectClash = [](const std::string& name) {
    EXPECT_ERROR(hobs::HOBClass::get("Shared.Missing"), "There is another '" + name + "' already");
  };
  for (const char* name : {"Gadget", "nothing"}) {
    shared->addClass(std::make_unique<NamedInfo>(name));
    expectClash("Shared." + std::string(name));
  }
  shared->addSubPackage(std::make_unique<OtherPartsInfo>());
  expectClash("Shared.Parts");
  EXPECT_STREQ(hobs::HOBPackage::missingError("Elsewhere.Missing", "It is missing").text(),
               "It is missing");
  // The nearest clash is told.
  for (const char* name : {"Outer.Inner", "Outer"}) {
    addGadget(hobs::factory::registerHobsPackage(name));
    hobs::factory::registerHobsPackage(name)->addClass(std::make_unique<NamedInfo>("Gadget"));
  }
  EXPECT_ERROR(hobs::HOBClass::get("Outer.Inner.Missing"), "another 'Outer.Inner.Gadget' already");
}

void publish(const char* package, hobs::HOBPackage::LoadCallback work) {
  hobs::factory::registerHobsPackage(package, std::move(work));
}
void addGadget(hobs::HOBPackage* package) {
  package->addClass(std::make_unique<GadgetInfo>());
}
void addFunction(hobs::HOBPackage* package) {
  package->addFunction(std::make_unique<AnswersNothing>(hobs::factory::MethodAttributes::Static));
}

TEST(Hosts, AFirstLineFindsWhatIsPublishedOnTheWay) {
  const Library module(MODULE);
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"by a package that has nothing to do with it",
       [] {
         publish("Other", [](auto*) { addFunction(hobs::factory::registerHobsPackage("Own")); });
       }},
      {"by work that adds work",
       [] { publish("Other", [](auto*) { publish("Own", addFunction); }); }},
      {"by a class that was asked for",
       [] {
         publish("Own", [](auto*) { hobs::HOBClass::find("Other.Gadget"); });
         publish("Other", [](auto*) { publish("Own", addFunction); });
       }},
      {"by another package, after the own one has failed",
       [] {
         publish("Own", [](hobs::HOBPackage* package) {
           hobs::HOBClass::get("Own.Gadget");
           addFunction(package);
         });
         publish("Other", [](auto*) { addGadget(hobs::factory::registerHobsPackage("Own")); });
       }},
      {"by two libraries that need each other",
       [] {
         publish("Own", [](hobs::HOBPackage* package) {
           hobs::HOBClass::find("Own.Missing");
           addGadget(package);
         });
         publish("Own", [](hobs::HOBPackage* package) {
           hobs::HOBClass::get("Own.Gadget");
           addFunction(package);
         });
       }},
      {"by four libraries, each of which needs the one before",
       [] {
         publish("Own", [](hobs::HOBPackage* package) {
           hobs::HOBClass::get("Own.Gadget");
           package->addClass(std::make_unique<NamedInfo>("Second"));
         });
         publish("Own", [](hobs::HOBPackage* package) {
           hobs::HOBClass::get("Own.Second");
           package->addClass(std::make_unique<NamedInfo>("Third"));
         });
         publish("Own", addGadget);
         publish("Own", [](hobs::HOBPackage* package) {
           hobs::HOBClass::get("Own.Third");
           addFunction(package);
         });
       }},
  };
  for (const auto& [how, publishAll] : cases) {
    SCOPED_TRACE(how);
    // This module publishes nothing.
    Host host(NEIGHBOUR);
    publishAll();
    EXPECT_TRUE(host.call("Own.nothing").isEmpty());
  }
  for (const char* package : {"Other", "Kestrix", "Kestrix.metamodel.orvanta.port"}) {
    SCOPED_TRACE(package);
    Host host(NEIGHBOUR);
    publish(package, [&](auto*) { module.find<void()>("ZuInitialize_mm_orvanta_mi")(); });
    EXPECT_EQ(newPackage(host)["Name"], "Parts");
  }
}

TEST(Hosts, AClassAndAnExtensionFindTheirSuperclassWhoeverPublishesThat) {
  Host host(ORVANTA_MODULE);
  publish("Other", [](auto*) { addGadget(hobs::factory::registerHobsPackage("Own")); });
  publish("Parts", [](hobs::HOBPackage* package) {
    package->addClass(std::make_unique<NamedInfo>("Wheel", "Own.Gadget"));
  });
  EXPECT_ERROR(host.call("Parts.Wheel"), "it has no constructor");
  publish("Last", [](auto*) { addGadget(hobs::factory::registerHobsPackage("Late")); });
  const auto extension = K2T::mi::HobsExtensionsRegistry::instance().add(
      root + "common.Package", [](auto* added, auto*) { added->addSuperClass("Late.Gadget"); });
  EXPECT_TRUE(newPackage(host).object().getClass().isKindOf("Late.Gadget"));
}

TEST(Hosts, ALibraryLosesNothingThroughOthersThatFailOrHaveTheSameNames) {
  Host host(ORVANTA_MODULE);
  int tries = 0;
  publish("Kestrix", [](auto*) { throw std::runtime_error("It can't be loaded"); });
  publish("Kestrix.metamodel.orvanta.port", [&](hobs::HOBPackage* package) {
    ++tries;
    package->addClass(std::make_unique<NamedInfo>("ClientPort"));
    if (!hobs::HOBClass::find("Kestrix.Optional")) addGadget(package);
  });
  EXPECT_TRUE(hobs::HOBClass::find(root + "port.Gadget"));
  EXPECT_TRUE(hobs::HOBPackage::find(root + "port"));
  const Value model = host.call(root + "Factory.createNewModel");
  EXPECT_EQ(host.call(root + "port.ClientPort", model, Value(), "calls")["Name"], "calls");
  EXPECT_EQ(tries, 1);
}

TEST(Hosts, LoadsThatFailedAreTriedAgainInTheirOrder) {
  Host host(ORVANTA_MODULE);
  bool canLoad = false;
  std::string loaded;
  for (const std::string name : {"first", "second"})
    publish("Own", [&, name](auto*) {
      if (!canLoad) throw std::runtime_error("The " + name + " one can't be loaded");
      loaded += name + " ";
    });
  for (int time = 0; time < 2; ++time)
    EXPECT_ERROR(hobs::HOBClass::get("Own.Missing"), "The first one can't be loaded");
  canLoad = true;
  EXPECT_FALSE(hobs::HOBClass::find("Own.Missing"));
  EXPECT_EQ(loaded, "first second ");
}

TEST(Hosts, WhatWorkHadCapturedMayLookSomethingUpAsItEnds) {
  Host host(ORVANTA_MODULE);
  bool isFound = false;
  const auto look = [&] { isFound = hobs::HOBClass::find("Own.Gadget"); };
  publish("Own", [ending = std::shared_ptr<Ending>(new Ending{look})](auto*) {});
  publish("Own", addGadget);
  EXPECT_TRUE(hobs::HOBClass::find("Own.Gadget"));
  EXPECT_TRUE(isFound);
}

TEST(Hosts, AnErrorNamesItsOwnLineAfterOtherWorkRanLines) {
  Host host(ORVANTA_MODULE);
  publish("Own", [&](auto*) { newPackage(host); });
  publish("Own", [](auto*) { throw std::runtime_error("It can't be loaded"); });
  hobs::Line::current = hobs::Line::here();
  const std::string here = "host_test.cpp:" + std::to_string(__LINE__ - 1) + ": ";
  EXPECT_ERROR(hobs::HOBClass::get("Own.Missing"), here + "It can't be loaded");
}

TEST(Hosts, LoadsThatAlwaysFailAreTriedOnceForALine) {
  Host host(ORVANTA_MODULE);
  int tries = 0;
  for (int library = 0; library < 20; ++library)
    hobs::factory::registerHobsPackage("Kestrix", [&](hobs::HOBPackage*) {
      ++tries;
      hobs::HOBClass::get("Kestrix.Missing");
    });
  host.call(root + "Factory.createNewModel");
  EXPECT_EQ(tries, 20);
  EXPECT_ERROR(host.call(root + "port.ClientPrt"),
               "Did you mean 'Kestrix.metamodel.orvanta.port.ClientPort'? Not all could be loaded");
}

TEST(Hosts, ALoadThatAddsWorkAndFailsIsNotTriedForEver) {
  Host host(ORVANTA_MODULE);
  int tries = 0;
  publish("Own", [&](auto*) {
    if (++tries < 1000) publish("Other", [](auto*) {});
    hobs::HOBClass::get("Own.Missing");
  });
  EXPECT_FALSE(hobs::HOBClass::find("Other.Gadget"));
  EXPECT_ERROR(hobs::HOBClass::get("Own.Gadget"), "There is no class 'Own.Missing'");
  EXPECT_LT(tries, 1000);
}

TEST(Hosts, LibrariesMayPublishBeforeTheModule) {
  const Library library(MODULE);
  const std::string orvanta = "Kestrix.metamodel.orvanta";
  for (const std::string& name :
       {std::string("Kestrix"), std::string("Kestrix.metamodel"), std::string("K2T"), orvanta,
        orvanta + ".port", orvanta + ".port.Own"}) {
    SCOPED_TRACE(name);
    // This module publishes nothing.
    Host host(NEIGHBOUR);
    hobs::factory::registerHobsPackage(
        name, [](hobs::HOBPackage* package) { package->addClass(std::make_unique<GadgetInfo>()); });
    // These classes are published before the module's: they stay, and the module's are left out.
    for (const char* taken : {"ImmutableClientPortInfo", "ServerPort"})
      hobs::factory::registerHobsPackage(orvanta + ".port")
          ->addClass(std::make_unique<NamedInfo>(taken, "K2T.ImmutableObject"));
    library.find<void(hobs::HOBPackage*)>(
        "_ZN7Kestrix9metamodel7orvanta4port2mi22initportPackageWrapperEPN4hobs10HOBPackageE")(
        nullptr);
    library.find<void()>("ZuInitialize_mm_orvanta_mi")();
    EXPECT_TRUE(hobs::HOBClass::find(name + ".Gadget"));
    EXPECT_EQ(hobs::HOBPackage::find(orvanta)->subPackages().size(), packageCount);
    const Value model = host.call(root + "Factory.createNewModel");
    EXPECT_EQ(host.call(root + "port.ClientPort", model, Value(), "calls")["Name"], "calls");
    const std::string clash = "another '" + root + "port.ServerPort' already";
    for (const char* missing : {"port.NoPort", "port.ServerPort"})
      EXPECT_ERROR(host.call(root + missing), clash);
    const Value factory = host.call(root + "Factory.createNewFactory", model);
    EXPECT_ERROR(factory.call("createFromString", "port.ServerPort"), clash);
    EXPECT_ERROR(factory.call("createFromString", "port.ServerPort"), "K2T::mi::ClassMetaData");
    EXPECT_ERROR(host.call(root + "port.ClientPortInfo", model).call("asImmutable"), clash);
  }
}

TEST(Hosts, ALibraryTakesNoNameOfAModuleThatWasOpenedBefore) {
  Host host(ORVANTA_MODULE);
  hobs::factory::registerHobsPackage(root + "common")
      ->addClass(std::make_unique<NamedInfo>("Package"));
  EXPECT_EQ(newPackage(host)["Name"], "Parts");
}

TEST(Hosts, LibrariesMayStillMakeAndPublishWhileTheirHostCloses) {
  std::optional<Host> host(ORVANTA_MODULE);
  bool isFound = true, isOver = false;
  auto last = std::make_unique<GadgetInfo>(), first = std::make_unique<GadgetInfo>();
  last->ending.run = [&] { isOver = true; };
  first->ending.run = [&] {
    isFound = hobs::HOBClass::find("Gadget");
    hobs::HOBClass::addGlobalClass(std::move(last));
  };
  hobs::HOBClass::addGlobalClass(std::move(first));
  const Value gadget = newGadget("Gadget");
  Value made;
  behind(gadget.object()).ending.run = [&] { made = newGadget("Gadget"); };
  host.reset();
  EXPECT_ERROR(made.className(), "host has been closed");
  EXPECT_FALSE(isFound);
  EXPECT_TRUE(isOver);
}

TEST(Hosts, AModuleThatFailsToTerminateGoesAllTheSame) {
  std::optional<Host> host(NEIGHBOUR);
  host.reset();
  host.emplace(ORVANTA_MODULE);
  EXPECT_EQ(newPackage(*host)["Name"], "Parts");
}

TEST(Hosts, AnErrorTellsAllOfANameWithANulInIt) {
  Host host(ORVANTA_MODULE);
  EXPECT_ERROR(host.call(std::string("no\0class", 8)), "'no?class'");
  const Value factory =
      host.call(root + "Factory.createNewFactory", host.call(root + "Factory.createNewModel"));
  EXPECT_ERROR(factory.call("createFromString", std::string("no\0class", 8)), "'no?class'");
}

/// Fills a variable of a script with something that has parts, texts and literals.
void fill(Host& host, Value& variable) {
  variable = newPackage(host);
  const Value port =
      host.call(root + "port.ClientPort", host.call(root + "Factory.createNewModel"));
  variable = Value::array(
      {Value(variable["PackagedElement"]), port, host.call(root + "behavior.IrvKind.Explicit")});
}

TEST(Hosts, AProcessEndsQuietlyWithOneOpen) {
  void (*const endings[])() = {
      [] {
        static Host host(ORVANTA_MODULE);
        static Value variable;
        fill(host, variable);
        std::exit(0);
      },
      [] {
        static Value variable;
        static Host host(ORVANTA_MODULE);
        fill(host, variable);
        std::exit(0);
      },
      [] {
        static Value variable;
        Host host(ORVANTA_MODULE);
        fill(host, variable);
        std::exit(0);
      },
  };
  for (auto* end : endings) EXPECT_EXIT(end(), testing::ExitedWithCode(0), "^$");
}

}  // namespace
