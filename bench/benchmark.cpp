// What scripts pay for. Column "lookups": the time in look-ups in a map of 1,000 elements, which
// makes machines comparable. Column "times", for long lists: what a step costs compared with a list
// of 1,000.
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdint>
#include <cstdio>
#include <map>
#include <memory>
#include <random>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <vector>

#include "platform/host/package.h"
#include "script/host.h"

using benchmark::DoNotOptimize;
using hobs::Member;
using hobs::Value;

namespace {

/// How many elements a script works with, and the sizes of the models that it finds them in.
constexpr std::int64_t accessed = 1'000, small = accessed, large = 1'000'000;

template <class Work>
double secondsFor(Work work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

/// Looks up keys that are all there, in a random order.
class LookUps {
 public:
  LookUps() {
    for (std::int64_t i = 0; i < accessed; ++i) map_.emplace(keys_.emplace_back(random_()), i);
    std::ranges::shuffle(keys_, random_);
  }
  double secondsForOne() const {
    constexpr int rounds = 1'000;
    const double seconds = secondsFor([this] {
      for (int round = 0; round < rounds; ++round)
        for (std::uint64_t key : keys_) DoNotOptimize(std::int64_t{map_.find(key)->second});
    });
    return seconds / (rounds * accessed);
  }

 private:
  std::mt19937_64 random_;
  std::vector<std::uint64_t> keys_;
  std::unordered_map<std::uint64_t, std::int64_t> map_;
};

/// Reports the seconds in look-ups, which are measured now, while the machine is as busy as it was.
void compare(benchmark::State& state, double seconds) {
  static const LookUps lookUps;
  state.counters["lookups"] =
      seconds / static_cast<double>(state.iterations()) / lookUps.secondsForOne();
}

// Starting. Each step is measured in a program that has just started, as scripts meet it.

constexpr char root[] = "Kestrix.metamodel.orvanta";

hobs::Host& host() {
  static hobs::Host host(ORVANTA_MODULE);
  return host;
}
void openLibrary() {
  host();
  hobs::HOBPackage::find(root);
}
void loadPackages() {
  for (const hobs::HOBPackage* package : hobs::HOBPackage::find(root)->subPackages())
    hobs::HOBPackage::find(package->name());
}
void initializeFactory() {
  hobs::HOBClass::get("Kestrix.metamodel.orvanta.Factory");
}
void initializeClasses() {
  const auto initialize = [](const hobs::HOBPackage& package) {
    for (const auto& known : package.classes()) hobs::HOBClass::get(known->getClassName());
  };
  const hobs::HOBPackage& package = *hobs::HOBPackage::find(root);
  initialize(package);
  for (const hobs::HOBPackage* below : package.subPackages()) initialize(*below);
}

struct Start {
  std::string name;
  /// Only the last step is measured.
  std::vector<void (*)()> steps;
};

// Each name has the limit in brackets.
const Start starts[] = {
    {"open the library, publish the root package (1 ms)", {openLibrary}},
    {"load all packages (3 ms)", {openLibrary, loadPackages}},
    {"initialise all classes (50 ms)", {openLibrary, loadPackages, initializeClasses}},
    {"initialise the class Factory (1 ms)", {openLibrary, initializeFactory}},
};

/// Runs this program anew, with the name as its argument. A mere copy of this process would also be
/// charged for each page of memory that it writes to first.
double secondsInNewProgram(const std::string& name) {
  const std::string command = "/proc/" + std::to_string(getpid()) + "/exe '" + name + "'";
  const std::unique_ptr<FILE, int (*)(FILE*)> answer(popen(command.c_str(), "r"), pclose);
  double seconds = 0;
  if (!answer || fscanf(answer.get(), "%lf", &seconds) != 1)
    throw std::runtime_error("The library could not be started");
  return seconds;
}

void addStart(const std::string& name) {
  benchmark::RegisterBenchmark(name.c_str(),
                               [=](benchmark::State& state) {
                                 double total = 0;
                                 for (auto _ : state) {
                                   const double seconds = secondsInNewProgram(name);
                                   state.SetIterationTime(seconds);
                                   total += seconds;
                                 }
                                 compare(state, total);
                               })
      ->UseManualTime()
      ->Unit(benchmark::kMillisecond);
}

// Lines of a script. Their names are resolved once, as in a compiled line.

const char createNewModel[] = "Kestrix.metamodel.orvanta.Factory.createNewModel";
const char createNewFactory[] = "Kestrix.metamodel.orvanta.Factory.createNewFactory";
const char createEvent[] = "createmetamodelorvantabehaviorTimingEvent";

/// A script that holds a thousand events, runnables and data elements of its model.
struct Script {
  explicit Script(std::int64_t size) {
    const Member create = createEvent, createRunnable = "createmetamodelorvantabehaviorRunnable";
    const Member createData = "createmetamodelorvantainterfaceFlowData";
    for (std::int64_t i = 0; i < size; ++i) {
      const Value event = factory.call(create, 0.01, "every 10 ms");
      if (i % (size / accessed) != 0) continue;
      runnables.push_back(factory.call(createRunnable, "control", "control"));
      event["StartOnEvent"] = runnables.back();
      events.push_back(event);
      data.push_back(factory.call(createData));
    }
    std::ranges::shuffle(events, std::mt19937());
    std::ranges::shuffle(data, std::mt19937());
  }

  Value model = host().call(createNewModel);
  Value factory = host().call(createNewFactory, model);
  std::vector<Value> events, runnables, data;
};

using Elements = std::vector<Value> Script::*;

template <class Line>
void addLine(const char* name, Line line, Elements elements = &Script::events) {
  benchmark::RegisterBenchmark(
      name,
      [=](benchmark::State& state) {
        host();
        static std::map<std::int64_t, Script> scripts;
        const Script& script = scripts.try_emplace(state.range(), state.range()).first->second;
        compare(state, secondsFor([&] {
                  while (state.KeepRunningBatch(accessed))
                    for (const Value& element : script.*elements) line(element);
                }));
      })
      ->Arg(small)
      ->Arg(large);
}

/// Fills models and drops them, so that the destruction of the elements counts too.
void createAndDrop(benchmark::State& state) {
  const Member create = createEvent;
  const auto size = state.range();
  Value model, factory;
  std::size_t bytesBefore = 0;
  const auto fill = [&] {
    model = factory = {};
    bytesBefore = mallinfo2().uordblks;
    model = host().call(createNewModel);
    factory = host().call(createNewFactory, model);
    for (auto i = size; i > 0; --i) DoNotOptimize(factory.call(create));
  };
  // The first model gets fresh pages from the system, which takes longer than all that is measured.
  fill();
  compare(state, secondsFor([&] {
            while (state.KeepRunningBatch(size)) fill();
          }));
  state.counters["bytes"] =
      static_cast<double>(mallinfo2().uordblks - bytesBefore) / static_cast<double>(size);
}

// Long lists. Each function returns the seconds for work on all `count` elements.

const hobs::Name createComponent = "Kestrix.metamodel.orvanta.component.AtomicComponent";

/// A component with this many ports, and a list of references to them.
struct Ports {
  explicit Ports(std::int64_t count) {
    const Member append = "append", create = "createmetamodelorvantaportClientPort";
    for (auto i = count; i > 0; --i) {
      all.push_back(factory.call(create));
      parts.call(append, all.back());
      references.call(append, all.back());
    }
  }

  Value model = host().call(createNewModel);
  Value factory = host().call(createNewFactory, model);
  Value component = host().call(createComponent, model),
        other = host().call(createComponent, model);
  Value parts = component["ClientPorts"];
  Value group = factory.call("createmetamodelorvantaportPortGroup");
  Value references = group["outerPort"];
  std::vector<Value> all;
};

double pushFront(std::int64_t count) {
  Ports ports(count);
  ports.parts.call("clear");
  return secondsFor([&, push = Member("push_front")] {
    for (const Value& port : ports.all) ports.parts.call(push, port);
  });
}
double popFront(std::int64_t count) {
  Ports ports(count);
  return secondsFor([&, pop = Member("pop_front")] {
    for (auto i = count; i > 0; --i) ports.parts.call(pop);
  });
}
double destroyFromFirst(std::int64_t count) {
  Ports ports(count);
  return secondsFor([&, destroy = Member("destroy")] {
    for (const Value& port : ports.all) port.call(destroy);
  });
}
double destroyFromLast(std::int64_t count) {
  Ports ports(count);
  std::ranges::reverse(ports.all);
  return secondsFor([&, destroy = Member("destroy")] {
    for (const Value& port : ports.all) port.call(destroy);
  });
}
double destroyAtRandom(std::int64_t count) {
  Ports ports(count);
  std::ranges::shuffle(ports.all, std::mt19937());
  return secondsFor([&, destroy = Member("destroy")] {
    for (const Value& port : ports.all) port.call(destroy);
  });
}
double appendFromTheMiddle(std::int64_t count) {
  const Ports ports(count);
  return secondsFor([&, at = Member("at"), append = Member("append")] {
    for (auto i = count; i > 0; --i)
      ports.parts.call(append, ports.parts.call(at, static_cast<int>(count / 2)));
  });
}
double destroyEverySecond(std::int64_t count) {
  Ports ports(count);
  return 2 * secondsFor([&, destroy = Member("destroy")] {
           for (std::size_t i = 0; i < ports.all.size(); i += 2) ports.all[i].call(destroy);
         });
}
double walk(std::int64_t count) {
  const Ports ports(count);
  return secondsFor([&] {
    for (const Value port : ports.parts) DoNotOptimize(&port);
  });
}
double moveToAnotherList(std::int64_t count) {
  Ports ports(count);
  return secondsFor([&, remove = Member("removeAll"), append = Member("append")] {
    const Value others = ports.other["ClientPorts"];
    for (const Value& port : ports.all) {
      ports.parts.call(remove, port);
      others.call(append, port);
    }
  });
}
double lookAfterHalfIsDestroyed(std::int64_t count) {
  Ports ports(count);
  for (std::size_t i = 0; i < ports.all.size(); i += 2) ports.all[i].call("destroy");
  return secondsFor([&] { DoNotOptimize(ports.references.call("size")); });
}
double lookAfterEachDestruction(const Ports& ports, const std::vector<Value>& destroyed) {
  return secondsFor([&, destroy = Member("destroy"), size = Member("size")] {
    for (const Value& port : destroyed) {
      port.call(destroy);
      DoNotOptimize(ports.references.call(size));
    }
  });
}
double lookAfterEachDestructionThere(std::int64_t count) {
  const Ports ports(count);
  return lookAfterEachDestruction(ports, ports.all);
}
double lookAfterEachDestructionElsewhere(std::int64_t count) {
  const Ports ports(count);
  std::vector<Value> others;
  const Value list = ports.factory.call("createmetamodelorvantaportPortGroup")["outerPort"];
  for (auto i = count; i > 0; --i) {
    others.push_back(ports.factory.call("createmetamodelorvantaportClientPort"));
    list.call("append", others.back());
  }
  return lookAfterEachDestruction(ports, others);
}
double readDerived(std::int64_t count) {
  Ports ports(count);
  return secondsFor([&, all = Member("Port"), at = Member("at")] {
    for (int place = 1; place <= count; ++place)
      DoNotOptimize(ports.component[all].call(at, place));
  });
}
double makeModels(std::int64_t count) {
  std::vector<Value> models;
  for (auto i = count; i > 0; --i) models.push_back(host().call(createNewModel));
  // Half of the models go, so that a name numbered by their count would be taken.
  models.erase(models.begin(), models.begin() + count / 2);
  return secondsFor([&] {
    for (auto i = count; i > 0; --i) DoNotOptimize(host().call(createNewModel));
  });
}

/// Reports what a step costs among `count` elements, in steps among 1,000.
void addLong(const char* name, std::int64_t count, double (*secondsForSteps)(std::int64_t count)) {
  benchmark::RegisterBenchmark(name,
                               [=](benchmark::State& state) {
                                 double longest = 0, shortest = 0;
                                 for (auto _ : state) {
                                   for (auto i = count / small; i > 0; --i)
                                     shortest += secondsForSteps(small);
                                   const double seconds = secondsForSteps(count);
                                   state.SetIterationTime(seconds / static_cast<double>(count));
                                   longest += seconds;
                                 }
                                 state.counters["times"] = longest / shortest;
                               })
      ->UseManualTime()
      ->Iterations(5);
}

}  // namespace

int main(int argc, char** argv) {
  // Started by `secondsInNewProgram`: run one start, and print its seconds.
  for (const auto& [name, steps] : starts)
    if (argc == 2 && argv[1] == name) {
      double seconds = 0;
      for (auto* step : steps) seconds = secondsFor(step);
      return printf("%g", seconds) < 0;
    }

  benchmark::Initialize(&argc, argv);
  // Memory that models have freed stays with the process. Otherwise large models would also be
  // charged for the system's work to hand out fresh pages.
  mallopt(M_TRIM_THRESHOLD, 1 << 30);

  for (const Start& start : starts) addStart(start.name);

  // The limits are in look-ups.
  addLine("read a number (4)",
          [period = Member("Period")](const Value& event) { DoNotOptimize(Value(event[period])); });
  addLine("read a text (10)",
          [name = Member("Name")](const Value& event) { DoNotOptimize(Value(event[name])); });
  addLine("read a reference (10)", [runnable = Member("StartOnEvent")](const Value& event) {
    DoNotOptimize(Value(event[runnable]));
  });
  addLine("write a number (6)",
          [period = Member("Period")](const Value& event) { event[period] = 0.02; });
  addLine(
      "write a literal (6)",
      [access = Member("SwCalibrationAccess")](const Value& data) {
        static const Value literal =
            host().call("Kestrix.metamodel.foundation.SwCalibrationAccessKind.ReadWrite");
        data[access] = literal;
      },
      &Script::data);
  addLine("call a method (12)", [isValid = Member("isvalid")](const Value& event) {
    DoNotOptimize(event.call(isValid));
  });
  benchmark::RegisterBenchmark("create an element and drop it (40)", createAndDrop)
      ->Arg(small)
      ->Arg(large);

  // The limits are in steps among 1,000 elements.
  addLong("push_front, 100,000 parts (10 times)", 100'000, pushFront);
  addLong("pop_front, 100,000 parts (10 times)", 100'000, popFront);
  addLong("destroy from first to last, 100,000 parts (10 times)", 100'000, destroyFromFirst);
  addLong("destroy from last to first, 100,000 parts (10 times)", 100'000, destroyFromLast);
  addLong("destroy every second, 100,000 parts (10 times)", 100'000, destroyEverySecond);
  addLong("destroy at random, 100,000 parts (10 times)", 100'000, destroyAtRandom);
  addLong("append what is in the middle, 100,000 parts (10 times)", 100'000, appendFromTheMiddle);
  addLong("move to another list, 100,000 parts (10 times)", 100'000, moveToAnotherList);
  addLong("walk with a for loop, 100,000 parts (10 times)", 100'000, walk);
  addLong("look after half is destroyed, 10,000 references (4 times)", 10'000,
          lookAfterHalfIsDestroyed);
  addLong("look after each destruction there, 10,000 references (4 times)", 10'000,
          lookAfterEachDestructionThere);
  addLong("look after each destruction elsewhere, 10,000 references (4 times)", 10'000,
          lookAfterEachDestructionElsewhere);
  addLong("read a derived list, 10,000 parts (4 times)", 10'000, readDerived);
  addLong("make a model, 10,000 models (4 times)", 10'000, makeModels);
  benchmark::RunSpecifiedBenchmarks();
}
