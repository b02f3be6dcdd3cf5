// Whatever a script passes, it gets an answer or an error: all that is published is used with
// values that fit, and with all kinds that don't.
#include <algorithm>
#include <deque>
#include <functional>
#include <limits>
#include <map>
#include <optional>
#include <random>
#include <set>

#include "platform/host/package.h"
#include "script/call.h"
#include "tests/script.h"

namespace {

using hobs::HOBClass;
using hobs::Name;
using Values = std::vector<Value>;

/// A line of a script: it calls something, or reads or writes a property.
struct Line {
  std::string name;
  std::vector<Name> types;
  /// How many values a script can't leave out: the object that the line works on, and the value
  /// that a property is set to.
  std::size_t fixedCount;
  std::function<Value(const Values&)> run;
};

class Misuse : public Script {
 protected:
  Misuse() {
    collect("Kestrix");
    collect("K2T");
    for (const Line& line : lines) ++uses[line.name];
    learnToMake();
  }

  /// Runs a line with values that fit, with a wrong value in each place, with one value too many,
  /// and with one too few. Returns whether the values that fit were accepted.
  bool misuse(const Line& line) {
    const bool isTaken = attempt(line, [](Values&) {}).has_value();
    // Some methods are in hundreds of classes: there, each class tries about one combination in
    // eight, chosen at random.
    const bool isShared = uses[line.name] > 500;
    for (std::size_t place = 0; place < line.types.size(); ++place)
      for (const auto& make : otherKinds)
        if (!isShared || chance() % 8 == 0)
          attempt(line, [&](Values& given) { given[place] = make(line.types[place]); });
    attempt(line, [this](Values& given) { given.push_back(model); });
    if (line.types.size() > line.fixedCount) attempt(line, [](Values& given) { given.pop_back(); });
    return isTaken;
  }

  std::deque<Line> lines;

 private:
  void collect(Name packageName) {
    const hobs::HOBPackage& package = *hobs::HOBPackage::find(packageName);
    for (const hobs::HOBPackage* below : package.subPackages()) collect(below->name());
    for (const auto& function : package.functions()) {
      const hobs::Overload only(*function);
      lines.push_back(callOf(only, {only}));
    }
    for (const auto& listed : package.classes()) {
      const HOBClass& made = HOBClass::get(listed->getClassName());
      // Constructors and properties go to the front of `lines`: all other objects can be made with
      // what they return.
      if (!made.constructors().empty())
        for (const HOBClass* declaring : made.lineage())
          for (const auto& property : declaring->properties())
            addUsesOf(*property, made.getClassName());
      for (const hobs::Overload& constructor : made.constructors())
        lines.push_front(callOf(constructor, made.constructors()));
      for (const auto& method : made.methods())
        if (!method->isConstructor())
          lines.push_back(callOf(hobs::Overload(*method), made.findMethods(method->getName())));
    }
  }

  static Line callOf(const hobs::Overload& method, const hobs::Overloads& overloads) {
    const std::string name = method.method->getName();
    const bool hasReceiver(method.signature->self);
    std::vector<Name> types = method.signature->arguments;
    if (hasReceiver) types.insert(types.begin(), method.signature->self);
    return {name, types, hasReceiver, [=](const Values& given) {
              const Value answer = hasReceiver ? given[0].callMember(name, given)
                                               : Value::invoke(overloads, false, given);
              const hobs::Overloads& methods =
                  hasReceiver ? given[0].object().getClass().findMethods(name) : overloads;
              const Name declared = hobs::choose(methods, hasReceiver, given).signature->result;
              EXPECT_TRUE(!answer.isObject() || answer.object().getClass().isKindOf(declared))
                  << answer.describe() << " is no " << declared.text();
              return answer;
            }};
  }

  void addUsesOf(const hobs::HOBPropInfo& property, Name className) {
    const std::string name = property.getName();
    const auto read = [=, declared = property.getDataType()](const Values& given) {
      const Value value = given[0][name];
      EXPECT_TRUE(!value.isObject() || value.object().getClass().isKindOf(declared))
          << value.describe() << " is no " << declared.text();
      return value;
    };
    const auto write = [=](const Values& given) {
      given[0][name] = given[1];
      return Value();
    };
    lines.push_front({name, {className, property.getDataType()}, 2, write});
    lines.push_front({name, {className}, 1, read});
  }

  /// Runs each line whose values can be made. If the line returns an object, `makers` keeps the
  /// line as the way to make objects of that class.
  void learnToMake() {
    makers["K2T.Model"] = makers["K2T.ImmutableModel"] = nullptr;
    std::vector<const HOBClass*> made;
    const auto isKnown = [this](Name type) {
      return type.form() != hobs::Form::Object || makers.contains(type);
    };
    // The second time, the first lines find what the last ones make.
    for (int round = 0; round < 2; ++round)
      for (const Line& line : lines) {
        if (!std::ranges::all_of(line.types, isKnown)) continue;
        const Value answer = attempt(line, [](Values&) {}).value_or(Value());
        if (isThere(answer) && makers.try_emplace(answer.className(), &line).second)
          made.push_back(&answer.object().getClass());
      }
    // An object also fits where a superclass of its class is declared.
    for (const HOBClass* known : made)
      for (const HOBClass* above : known->lineage())
        makers.try_emplace(above->getClassName(), makers[known->getClassName()]);
  }

  /// Runs a line with values that fit, after `change` has changed them. If the line throws, the
  /// error must have a text, and the given objects must be as before.
  template <class Change>
  std::optional<Value> attempt(const Line& line, Change change) {
    const bool prints = line.name == "disp";
    if (prints) testing::internal::CaptureStdout();
    std::optional<Value> answer;
    try {
      Values given = fitting(line.types);
      change(given);
      const auto before = stateOf(given);
      try {
        answer = line.run(given);
      } catch (const hobs::Error& error) {
        EXPECT_TRUE(stateOf(given) == before) << "something changed before " << error.what();
        throw;
      }
    } catch (const hobs::Error& error) {
      EXPECT_STRNE(error.what(), "");
    }
    scene.clear();
    if (prints) testing::internal::GetCapturedStdout();
    return answer;
  }

  static bool isThere(const Value& value) { return value.isObject() && !value.isNull(); }
  /// The objects in `values` and the values of their properties, to notice a change. For a
  /// sequence, its size.
  static Values stateOf(const Values& values) {
    Values state;
    const auto add = [&](const Value& found) {
      const bool isSequence =
          isThere(found) && !found.object().getClass().findMethods("size").empty();
      if (isThere(found) || !found.isObject())
        state.push_back(isSequence ? found.call("size") : found);
    };
    for (const Value& value : values) try {
        if (!isThere(value)) continue;
        add(value);
        for (const HOBClass* declaring : value.object().getClass().lineage())
          for (const auto& property : declaring->properties()) add(value[property->getName()]);
      } catch (const hobs::Error&) {
        // The object has been destroyed.
      }
    return state;
  }

  Values fitting(const std::vector<Name>& types) {
    Values made;
    for (Name type : types) made.push_back(fitting(type));
    return made;
  }
  Value fitting(Name type) {
    if (type.form() == hobs::Form::Text) return "common.Package";
    if (type.form() != hobs::Form::Object) return 1;
    const auto maker = makers.find(type);
    if (maker == makers.end()) return null(type);
    if (!maker->second) return model;
    if (const auto known = scene.find(type); known != scene.end()) return known->second;
    const Value made = maker->second->run(fitting(maker->second->types));
    const hobs::Overloads& append = made.object().getClass().findMethods("append");
    try {
      if (!append.empty()) made.call("append", fitting(append[0].signature->arguments[0]));
    } catch (const hobs::Error&) {
      // The list stays empty if no such element can be made, or the list's owner can't hold it.
    }
    return scene[type] = made;
  }
  static Value null(Name type) {
    const Name className = type.form() == hobs::Form::Object ? type : "K2T.Object";
    return {hobs::Form::Object,
            hobs::factory::basic::BindingRegistry::announce(nullptr, className)};
  }
  Value ofOtherModel(Name type) {
    scene.clear();
    std::swap(model, other);
    const Value made = fitting(type);
    std::swap(model, other);
    return made;
  }
  Value two(Name type) { return Value::array({fitting(type), fitting(type)}); }
  /// An object of the type, after all elements made for this line have been destroyed: also the
  /// object itself, if it is an element.
  Value lost(Name type) {
    const Value made = fitting(type);
    for (const auto& [name, object] : std::exchange(scene, {}))
      if (object.object().getClass().isKindOf("K2T.ClassObject") && object.call("isvalid") == true)
        object.call("destroy");
    return made;
  }

  const std::vector<std::function<Value(Name type)>> otherKinds{
      [](Name) { return Value(); },
      null,
      // Objects, but hardly ever of the right class.
      [this](Name) { return factory; },
      [this](Name) { return call("MetaPackage"); },
      [](Name) { return Value(std::numeric_limits<int>::min()); },
      [](Name) { return Value(std::numeric_limits<double>::quiet_NaN()); },
      [](Name) { return Value(u"%s%n\xD800"); },
      [this](Name type) { return two(type); },
      [this](Name type) { return host.call(std::string(type.text()) + ".makeUnique", model); },
      [this](Name type) { return fitting(type).call("asImmutable"); },
      [this](Name type) { return fitting(type).call("asDeviant", other); },
      [this](Name type) { return ofOtherModel(type); },
      [this](Name type) { return lost(type); },
  };

  Value other = call("Factory.createNewModel");
  std::map<std::string, std::size_t> uses;
  std::minstd_rand chance;
  /// The line that makes an object of a class; null for the model.
  std::unordered_map<Name, const Line*> makers;
  /// The objects made for the present line, by class. So an iterator belongs to the sequence that
  /// is given with it.
  std::unordered_map<Name, Value> scene;
};

TEST_F(Misuse, EachLineIsAnsweredOrRefused) {
  std::set<std::string> taken, refused;
  for (const Line& line : lines) {
    SCOPED_TRACE(line.name);
    (misuse(line) ? taken : refused).insert(line.name);
  }
  // Two methods never get a value that fits: `fromString` gets the name of a class, and `getPrev`
  // an iterator at the beginning.
  for (const std::string& name : taken) refused.erase(name);
  EXPECT_EQ(refused, (std::set<std::string>{"fromString", "getPrev"}));
}

}  // namespace
