// Memory can run out at any moment. Each test fails the first allocation of a call, then the
// second, and so on until none is left to fail.
#include <dlfcn.h>

#include <cstdlib>
#include <functional>
#include <new>
#include <optional>
#include <string>
#include <vector>

#include "platform/host/describe.h"
#include "platform/host/package.h"
#include "platform/kernel/extensions.h"
#include "platform/kernel/words.h"
#include "tests/library.h"
#include "tests/script.h"

namespace {

/// Which allocation of the call fails, counted from 1, and whether all after it fail too.
int failing = 0;
bool isForGood = false;
/// Whether the call got to the allocation that fails.
bool hasFailed = false;

/// How many allocations there are up to the next one that fails; 0 while memory is plentiful.
int countdown = 0;

bool mustFail() {
  if (countdown == 0 || --countdown > 0) return false;
  countdown = isForGood;
  return hasFailed = true;
}

/// The library's function of this name, which this program replaces with its own.
template <class Function>
Function* next(const char* name) {
  return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

}  // namespace

// All that the module, the host and the kernel allocate comes from these three. `calloc` itself
// does not fail: the C library also needs it where it can't report an error.

void* operator new(std::size_t size) {
  static auto* const allocate = next<void*(std::size_t)>("_Znwm");
  if (mustFail()) throw std::bad_alloc();
  return allocate(size);
}

void* operator new[](std::size_t size) {
  static auto* const allocate = next<void*(std::size_t)>("_Znam");
  if (mustFail()) throw std::bad_alloc();
  return allocate(size);
}

void* qvAllocateZeroed(std::size_t size) {
  static auto* const allocate = next<void*(std::size_t)>("_Z16qvAllocateZeroedm");
  if (mustFail()) foundation::core::except::throwBadAlloc();
  return allocate(size);
}

#ifdef __clang__
// clang's address sanitizer has no `operator new` for `next` to find, so the C++ library's is used.
// Without this option, the sanitizer would refuse to free that memory with its own `operator
// delete`.
extern "C" const char* __asan_default_options() {
  return "alloc_dealloc_mismatch=0";
}
#endif

namespace {

using Work = std::function<void()>;

/// Runs the test once for each allocation in its `tryCall`, which then fails.
void failEachAllocation(const Work& test) {
  for (bool forGood : {false, true}) {
    isForGood = forGood;
    failing = 0;
    do {
      SCOPED_TRACE("allocation " + std::to_string(++failing) +
                   (forGood ? " and all after it fail" : " fails"));
      hasFailed = false;
      test();
    } while (hasFailed && !testing::Test::HasFailure());
  }
}

/// Makes the call while allocation number `failing` fails. If the call throws, none of its objects
/// may be left, and the same call must then work.
void tryCall(const Work& call, const Work& expectUnchanged = {}) {
  const auto objects = K2T::ReferenceCountingIntf::live;
  const auto arrays = hobs::liveArrays;
  // Blocks kept in the pool would be used without an allocation that can fail.
  hobs::Pool::clear();
  countdown = failing;
  try {
    call();
    countdown = 0;
  } catch (const std::exception&) {
    countdown = 0;
    EXPECT_EQ(K2T::ReferenceCountingIntf::live, objects);
    EXPECT_EQ(hobs::liveArrays, arrays);
    if (expectUnchanged) expectUnchanged();
    EXPECT_NO_THROW(call());
  }
}

const std::string root = "Kestrix.metamodel.orvanta";

[[noreturn]] void openTheLibrary() {
  std::optional<hobs::Host> host;
  tryCall([&] { host.emplace(ORVANTA_MODULE); },
          [] { EXPECT_FALSE(hobs::HOBPackage::getPackage("Kestrix")); });
  EXPECT_EQ(host->call(root + ".MetaPackage").className(), "K2T.ImmutablePackage");
  host.reset();
  std::exit(testing::Test::HasFailure() ? 1 : hasFailed ? 2 : 0);
}

TEST(OutOfMemory, OpeningTheLibrary) {
  // Each time in a process of its own, as only the first opening does everything.
  failEachAllocation([] {
    EXPECT_EXIT(
        openTheLibrary(),
        [](int status) {
          hasFailed = testing::ExitedWithCode(2)(status);
          return hasFailed || status == 0;
        },
        "");
  });
}

/// The library stays loaded: to load it anew for each allocation takes most of the time.
class OutOfMemoryInAHost : public testing::Test {
  const Library library_{MODULE};
};

/// What a script finds in a host where nothing has failed.
template <class Look>
auto inNewHost(Look look) {
  hobs::Host host(ORVANTA_MODULE);
  return look();
}

TEST_F(OutOfMemoryInAHost, LoadingAPackage) {
  const auto look = [] {
    const auto* package = hobs::HOBPackage::find(root + ".composition");
    if (!package) return std::pair(std::size_t{0}, std::size_t{0});
    return std::pair(package->classes().size(), package->functions().size());
  };
  const auto expected = inNewHost(look);
  failEachAllocation([&] {
    hobs::Host host(ORVANTA_MODULE);
    tryCall(look);
    EXPECT_EQ(look(), expected);
  });
}

struct AnotherK2T final : hobs::HOBPackageInfo {
  const char* getName() const override { return "K2T"; }
  void initializePackage(hobs::HOBPackage*) override {}
};

TEST_F(OutOfMemoryInAHost, LookingUpBesideALibraryThatFails) {
  failEachAllocation([] {
    hobs::Host host(ORVANTA_MODULE);
    hobs::factory::registerHobsPackage(
        "Failing", [](auto*) { throw std::runtime_error("It can't be loaded"); });
    tryCall([] { hobs::HOBClass::find("Failing.Missing"); });
    EXPECT_ERROR(hobs::HOBClass::get("Failing.Missing"), "can't be loaded");
    hobs::HOBPackage::global().addSubPackage(std::make_unique<AnotherK2T>());
    EXPECT_ERROR(hobs::HOBClass::get("Missing"), "another 'K2T' already");
  });
}

/// All that scripts can use of a class, its superclasses' members included.
std::vector<std::string> membersOf(const std::string& name) {
  std::vector<std::string> members;
  for (const hobs::HOBClass* declaring : hobs::HOBClass::get(name).lineage()) {
    for (const auto& method : declaring->methods()) members.push_back(hobs::describe(*method));
    for (const auto& property : declaring->properties()) members.push_back(property->getName());
  }
  return members;
}

void initialiseClass(const std::string& name, const Work& before) {
  const auto look = [&] { return membersOf(root + name); };
  const auto expected = inNewHost(look);
  failEachAllocation([&] {
    hobs::Host host(ORVANTA_MODULE);
    before();
    tryCall([&] { hobs::HOBClass::find(root + name); });
    EXPECT_EQ(look(), expected);
  });
}

TEST_F(OutOfMemoryInAHost, InitialisingTheFirstClass) {
  initialiseClass(".common.ArxmlFilePackagingKind",
                  [] { hobs::HOBPackage::find(root + ".common"); });
}

TEST_F(OutOfMemoryInAHost, InitialisingAClassAfterItsSuperclass) {
  initialiseClass(".common.Package", [] { hobs::HOBClass::find(root + ".common.Identifiable"); });
}

TEST_F(OutOfMemoryInAHost, InitialisingAClassWithAnExtension) {
  const std::string name = root + ".common.ImmutableSymbolProps";
  const auto look = [&] { return membersOf(name); };
  const auto without = inNewHost(look);
  const auto extension = K2T::mi::HobsExtensionsRegistry::instance().add(
      root + ".common.SymbolProps",
      [](hobs::HOBClass* added, auto*) { added->addSuperClass("K2T.ImmutableType"); });
  const auto with = inNewHost(look);
  failEachAllocation([&] {
    hobs::Host host(ORVANTA_MODULE);
    tryCall([&] { hobs::HOBClass::find(name); });
    const hobs::Error error = hobs::HOBClass::get(name).missingError("It is missing");
    const bool isExtended = std::string_view(error.text()) == "It is missing";
    EXPECT_EQ(look(), isExtended ? with : without) << error.what();
  });
}

TEST_F(OutOfMemoryInAHost, AClassThatFailedInOneHostIsAsNewInTheNext) {
  const std::string name = root + ".common.ArxmlFilePackagingKind";
  failEachAllocation([&] {
    {
      hobs::Host host(ORVANTA_MODULE);
      hobs::HOBPackage::find(root + ".common");
      countdown = failing;
      try {
        hobs::HOBClass::find(name);
      } catch (const hobs::Error&) {
      }
      countdown = 0;
    }
    hobs::Host host(ORVANTA_MODULE);
    EXPECT_EQ(hobs::HOBClass::get(name).getClassName(), hobs::Name(name));
  });
}

TEST_F(OutOfMemoryInAHost, CreatingAnElement) {
  const std::string className = root + ".component.AtomicComponent";
  const hobs::Member create = "createmetamodelorvantacomponentAtomicComponent";
  const Value name = "a name with memory of its own";
  for (const bool byFactory : {false, true})
    failEachAllocation([&] {
      hobs::Host host(ORVANTA_MODULE);
      hobs::HOBClass::find(className);
      const Value model = host.call(root + ".Factory.createNewModel");
      const Value factory = host.call(root + ".Factory.createNewFactory", model);
      const Value part = host.call(root + ".instance.ComponentInstanceRef", model);
      Value made;
      tryCall(
          [&] {
            made = byFactory ? factory.call(create, part, name)
                             : host.call(className, model, part, name);
          },
          [&] { EXPECT_TRUE(part["Owner"].isEmpty()); });
      EXPECT_EQ(made["instanceMapping"], part);
      EXPECT_EQ(made["Name"], name);
      expectSound(kernelObject<K2T::Model>(model));
    });
}

class OutOfMemoryInAModel : public Script {};

TEST_F(OutOfMemoryInAModel, DescribingAnElement) {
  const Value package = create("commonPackage", "a name with memory of its own");
  failEachAllocation([&] {
    const auto arrays = hobs::liveArrays;
    tryCall([&] { package.describe(); });
    EXPECT_EQ(hobs::liveArrays, arrays);
  });
}

TEST_F(OutOfMemoryInAModel, WritingAText) {
  for (const auto& [property, before] : {std::pair{"Name", "Parts"}, {"category", ""}})
    failEachAllocation([&, property = property, before = before] {
      const Value package = create("commonPackage", "Parts");
      tryCall([&] { package[property] = "a text with memory of its own"; },
              [&] { EXPECT_EQ(package[property], before); });
      EXPECT_EQ(package[property], "a text with memory of its own");
    });
}

TEST_F(OutOfMemoryInAModel, ChangingASequenceOfAnElement) {
  using Change = Value (*)(const Value& list, const Value& begin, const Value& x);
  const std::tuple<std::string, Change, std::string> cases[] = {
      // What is there before, what is done, and what is there then.
      {"", [](auto& list, auto&, auto& x) { return list.call("push_front", x); }, "x"},
      {"ab", [](auto& list, auto&, auto& x) { return list.call("push_front", x); }, "xab"},
      {"ab", [](auto& list, auto& begin, auto& x) { return list.call("insert", begin, x); }, "xab"},
      {"ab", [](auto& list, auto&, auto& x) { return list.call("replace", 1, x); }, "xb"},
      {"ab", [](auto& list, auto&, auto&) { return list.call("append", list.call("front")); },
       "ba"},
      {"ab", [](auto& list, auto& begin, auto&) { return list.call("erase", begin); }, "b"},
  };
  for (const auto& [before, change, after] : cases)
    failEachAllocation([&, before = before, change = change, after = after] {
      SCOPED_TRACE(after);
      const Value package = create("commonPackage"), elements = package["PackagedElement"];
      for (const char name : before)
        elements.call("append", create("commonModeDeclarationGroup", std::string(1, name)));
      const Value added = create("commonModeDeclarationGroup", "x");
      const Value begin = elements.call("begin");
      Value answer;
      tryCall([&] { answer = change(elements, begin, added); },
              [&] {
                EXPECT_EQ(namesIn(elements), before);
                EXPECT_TRUE(added["Owner"].isEmpty());
              });
      EXPECT_EQ(namesIn(elements), after);
      EXPECT_TRUE(answer.isEmpty() || answer.call("item") == elements.call("front"));
    });
}

TEST_F(OutOfMemoryInAModel, EditingASequenceOfAScript) {
  for (const char* make : {"make", "makeUnique"})
    for (const bool areTexts : {false, true})
      failEachAllocation([&] {
        const Value first = areTexts ? Value("one") : create("commonPackage");
        const Value second = areTexts ? Value("a long text") : create("commonPackage");
        const std::string className =
            areTexts ? "K2T.SequenceOfString." : root + ".common.SequenceOfPackage.";
        const Value sequence = host.call(className + make, model);
        sequence.call("append", first);
        tryCall([&] { sequence.call("push_front", second); },
                [&] { EXPECT_EQ(valuesIn(sequence), std::vector{first}); });
        EXPECT_EQ(valuesIn(sequence), (std::vector{second, first}));
      });
}

TEST_F(OutOfMemoryInAModel, ASequenceThatGetsLong) {
  const Value first = create("commonPackage"), second = create("commonPackage");
  failEachAllocation([&] {
    const Value sequence = call("common.SequenceOfPackage.make", model);
    const std::vector<Value> expected(K2T::Words::few, first);
    for (const Value& element : expected) sequence.call("append", element);
    tryCall([&] { sequence.call("push_front", second); },
            [&] { EXPECT_EQ(valuesIn(sequence), expected); });
    EXPECT_EQ(sequence.call("size"), K2T::Words::few + 1);
    EXPECT_EQ(sequence.call("front"), second);
  });
}

}  // namespace
