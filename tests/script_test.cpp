// What people rely on who write scripts in C++.
#include <algorithm>
#include <cmath>
#include <functional>
#include <iomanip>
#include <ranges>
#include <set>
#include <sstream>

#include "tests/script.h"

namespace {

TEST_F(Script, AnErrorSaysWhereInTheScriptItHappened) {
  const Value package = create("commonPackage", "Parts"), name = package["Name"];
  // Builds the beginning of the expected message. The number is passed in because `__LINE__` has
  // to be expanded where the failing line is, not in here.
  const auto line = [](int number) { return "script_test.cpp:" + std::to_string(number) + ": "; };
  EXPECT_ERROR(Value(package["Nam"]), line(__LINE__) + "'Kestrix");
  EXPECT_ERROR(package["Owner"] = package, line(__LINE__) + "'Owner'");
  EXPECT_ERROR(package.call("destroi"), line(__LINE__));
  EXPECT_ERROR(create("portClientPort", "Speed", "speed"), line(__LINE__) + "No 'create");
  EXPECT_ERROR(host.call("Pakage", model), line(__LINE__));
  // `call` is a function of the test: the error names the line that uses `call`.
  EXPECT_ERROR(call("common.Pakage", model), line(__LINE__));
  // The name is put together from parts, and the error still has to name this line.
  EXPECT_ERROR(host.call("Nothing." + hobs::Member("here") + ".cast"), line(__LINE__));
  EXPECT_ERROR(call("common.Package", model, "\xc3"), line(__LINE__) + "The text");
  EXPECT_ERROR(name.number(), line(__LINE__) + "A number");
  // The value is read here and used two checks later, with a failing call in between. The error
  // then has to name the line of the use, not this one or that of the failed call.
  const auto kept = package["Name"];
  EXPECT_ERROR(package.call("isvalid", 5), line(__LINE__));
  EXPECT_ERROR(kept.number(), line(__LINE__) + "A number");
  EXPECT_ERROR(model.text(), line(__LINE__) + "A text");
  EXPECT_ERROR("x" + package["Owner"], line(__LINE__) + "'Owner' of");
  EXPECT_ERROR(int(package["Name"]), line(__LINE__) + "A number");
  EXPECT_ERROR(package.begin(), line(__LINE__) + "A list");
  // The list is opened inside the library's algorithm, which knows nothing of the script's line.
  // The error gives the last line it knows, the one before, and says "Here or later". In the next
  // check the property is used on the same line, so that one is exact.
  EXPECT_ERROR(std::ranges::distance(package), line(__LINE__ - 1) + "Here or later: A list");
  EXPECT_ERROR(std::ranges::distance(package["Name"]), line(__LINE__) + "A list");
  const Value irvs = call("behavior.SequenceOfIrvKind.make", model);
  const Value reads = call("behavior.SequenceOfDataAccessKind.make", model);
  irvs.call("append", call("behavior.IrvKind.Implicit"));
  reads.call("append", call("behavior.DataAccessKind.ImplicitRead"));
  // The comparison has no line of its own to report either, so the last call, one line above, is
  // named.
  EXPECT_ERROR(irvs == reads, line(__LINE__ - 1) + "Here or later: To compare");
  // The fixture's host still exists, and there can be only one at a time.
  EXPECT_ERROR(hobs::Host(ORVANTA_MODULE), line(__LINE__) + "There is a host already");
  // The line is in the error's text once, however many functions the error went through.
  const Value group = create("commonModeDeclarationGroup");
  EXPECT_ERROR(group["OnTransitionValue"] = "x", line(__LINE__) + "'OnTransitionValue': A ");
}

TEST_F(Script, ALoopMeetsAllThatWasThereWhateverItDoes) {
  // Nothing but these lists refers to the two components, so the lists have to keep them alive.
  const Value parts = create("componentAtomicComponent")["ClientPorts"];
  const Value others = create("componentAtomicComponent")["ClientPorts"];
  // Every case starts with the same four ports, whatever the one before has left in the list.
  const auto refill = [&] {
    parts.call("clear");
    for (const char* name : {"a", "b", "c", "d"})
      parts.call("append", create("portClientPort", Value(), name));
  };
  // In "add" each of four rounds appends an "x", but the loop meets only the first four ports. In
  // "destroy the last one" the round for "a" destroys "d" and the round for "b" destroys "c", so
  // the loop ends after "ab": it passes over what was destroyed meanwhile.
  const std::tuple<const char*, std::function<void(const Value& port)>, const char*, const char*>
      cases[] = {
          // What the loop does, what it meets, and what is in the list then.
          {"nothing", [](const Value&) {}, "abcd", "abcd"},
          {"destroy", [](const Value& port) { port.call("destroy"); }, "abcd", ""},
          {"take out", [&](const Value& port) { parts.call("removeAll", port); }, "abcd", ""},
          {"move to the end", [&](const Value& port) { parts.call("append", port); }, "abcd",
           "abcd"},
          {"move to another list",
           [&](const Value& port) {
             // Within one list 'append' alone moves a port, but another list can't take it while
             // this one holds it. It has to be taken out first.
             parts.call("removeAll", port);
             others.call("append", port);
           },
           "abcd", ""},
          {"add",
           [&](const Value&) { parts.call("append", create("portClientPort", Value(), "x")); },
           "abcd", "abcdxxxx"},
          {"destroy the last one", [&](const Value&) { parts.call("back").call("destroy"); }, "ab",
           "ab"},
      };
  for (const auto& [what, change, met, left] : cases) {
    SCOPED_TRACE(what);
    refill();
    std::string names;
    for (const Value port : parts) {
      // The name is read before the change, because a destroyed port has none to read.
      names += port["Name"];
      change(port);
    }
    EXPECT_EQ(names, met);
    EXPECT_EQ(namesIn(parts), left);
  }
  // The loop must not run even once for an empty list.
  for (const Value nothing : create("portPortGroup")["outerPort"]) ADD_FAILURE();

  // Algorithms take a list, too.
  refill();
  const auto isC = [](const Value& port) { return port["Name"] == "c"; };
  EXPECT_EQ(std::vector<Value>(parts.begin(), parts.end()).size(), 4u);
  EXPECT_EQ(std::count_if(parts.begin(), parts.end(), isC), 1);
  EXPECT_TRUE(std::ranges::any_of(parts, isC));
  const Value component = parts.call("front")["Owner"];
  // The list is a temporary here, and the loop has to keep it for all its rounds. `auto&` has to
  // work as well as a copy.
  for (auto& port : component["ClientPorts"]) EXPECT_EQ(port["Owner"], component);
  // The iterator has to outlive the temporary list that it was found in, since it is followed
  // after the algorithm has returned.
  EXPECT_EQ((*std::ranges::find_if(component["ClientPorts"], isC))["Name"], "c");
#ifndef __clang__  // Version 14 can't compile the C++ library's views.
  EXPECT_EQ(std::ranges::distance(component["ClientPorts"] | std::views::filter(isC)), 1);
#endif
}

TEST_F(Script, ValuesBecomeWhatALineNeeds) {
  const Value event = create("behaviorTimingEvent", 0.5, "tick");
  // The type of the variable decides the conversion, without a method being called. Arithmetic,
  // comparisons and joined texts below work the same way.
  const double period = event["Period"];
  const int count = event["DisabledMode"].call("size");
  std::string name = event["Name"];
  name += event["Name"];
  EXPECT_EQ(std::tuple(period, count, name), std::tuple(0.5, 0, "ticktick"));
  EXPECT_TRUE(event["Period"] <= 0.5 && 0.4 < event["Period"] && count < event["Period"]);
  EXPECT_TRUE(event["Name"] < "tock" && event["Name"] != name);
  event["Name"] = "T_" + event["Name"] + "_x";
  EXPECT_EQ(event["Name"], "T_tick_x");
  EXPECT_EQ(event["Name"] + event["Name"], "T_tick_xT_tick_x");
  const Value access = create("behaviorFlowDataAccess");
  // A literal can be compared with its name, with the text on either side.
  EXPECT_TRUE(access["Kind"] == "ImplicitWrite" && "ImplicitWrite" == access["Kind"]);
  EXPECT_TRUE(access["Kind"] != "ImplicitRead" && "ImplicitRead" != access["Kind"]);
  EXPECT_EQ(access["Kind"] + "!", "ImplicitWrite!");
  // An unset reference is as good as no value.
  const std::set<Value> all{event, access, event, "tick", 5, event["StartOnEvent"], 5.0, Value()};
  // The five are the event, the access, "tick", 5 and no value. The second event, 5.0 and one of
  // the two empty values are duplicates.
  EXPECT_EQ(all.size(), 5u);
  EXPECT_TRUE(all.contains("tick") && all.contains(access) && !all.contains("tock"));
  // NaN is not equal to itself as a `double`, which would break the order that a set relies on.
  // Here it counts as one value, and so do 0.0 and -0.0: NaN, 0, 1 and 2 make 4.
  EXPECT_EQ((std::set<Value>{std::nan(""), 1, 2, 0.0, -0.0, std::nan("")}.size()), 4u);
  EXPECT_TRUE(event["StartOnEvent"] == nullptr && access != nullptr);
}

TEST_F(Script, AnOrderIsTheSameFromBothSides) {
  std::vector<Value> ports;
  for (const char* name : {"a", "b"}) {
    ports.push_back(create("portClientPort", Value(), name));
    // No script holds the interface, so each look at it makes another object.
    ports.push_back(
        create("portClientPort", create("interfaceClientServerInterface", false, name), name));
  }
  // Compares each of the four ports with each, itself included: two without an interface, and two
  // whose interfaces have different names.
  for (const Value& one : ports)
    for (const Value& other : ports) {
      const bool isSame = one["Interface"] == other["Interface"];
      // Exactly one side is smaller if the interfaces differ, and neither if they are the same. An
      // order by the address of the objects just made could contradict itself between two looks.
      EXPECT_EQ((one["Interface"] < other["Interface"]) + (other["Interface"] < one["Interface"]),
                !isSame);
      EXPECT_EQ(one["Interface"] <= other["Interface"] && other["Interface"] <= one["Interface"],
                isSame);
    }
  // Each look at an optional number that is not set makes another empty array.
  const Value group = create("manifestResourceGroup");
  EXPECT_FALSE(group["MemUsage"] < group["MemUsage"] || group["MemUsage"] > Value());
  // What is not set comes before an object.
  EXPECT_TRUE(group["MemUsage"] < ports[0]);
  const Value literal = call("port.DataFilterKind.Always");
  // A literal and an element have no meaningful order, and the operator says so from both sides.
  EXPECT_ERROR(literal < ports[0], "makes no sense");
  EXPECT_ERROR(ports[0] < literal, "makes no sense");
  // No script holds these literals either, so each look at "Kind" makes another object.
  const Value reads = create("behaviorFlowDataAccess"), writes = create("behaviorFlowDataAccess");
  reads["Kind"] = call("behavior.DataAccessKind.ImplicitRead");
  const std::less<Value> isBefore;
  // The order is that of the enumeration, where ImplicitWrite comes first, and not that of the
  // alphabet.
  EXPECT_TRUE(isBefore(writes["Kind"], reads["Kind"]) && !isBefore(reads["Kind"], writes["Kind"]));
  // Containers need an order for whatever they hold, so `std::less` gives one even for literals of
  // different enumerations. Just one of the two directions may be true.
  EXPECT_NE(isBefore(literal, reads["Kind"]), isBefore(reads["Kind"], literal));
}

TEST_F(Script, WhatWouldBeWrongInSilenceIsAnError) {
  const Value event = create("behaviorTimingEvent", 0.5, "tick");
  const Value access = create("behaviorFlowDataAccess");
  // Without an error the misspelled name would just compare as different, and the script would go
  // on with the wrong answer.
  EXPECT_ERROR(access["Kind"] == "implicitWrite", "Did you mean 'ImplicitWrite'?");
  EXPECT_ERROR(event == "tick", "makes no sense");
  EXPECT_ERROR(event["Period"] == "0.5", "makes no sense");
  EXPECT_ERROR(event["StartOnEvent"] == 0, "makes no sense");
  // A literal equals its name, but the two would sort differently among other values, so a set
  // refuses to hold both.
  EXPECT_ERROR((std::set<Value>{access["Kind"], "ImplicitWrite"}), "but not both");
  EXPECT_ERROR(int(event["Period"]), "A whole number that fits was expected, not the number 0.5");
  // The number is one too large for `int` but fits `unsigned`. For -1 below it is the other way
  // round.
  event["Period"] = 2147483648.0;
  EXPECT_ERROR(int(event["Period"]), "not the number 2147483648");
  EXPECT_EQ(unsigned(event["Period"]), 2147483648u);
  event["Period"] = -1;
  EXPECT_ERROR(unsigned(event["Period"]), "not the number -1");
  EXPECT_ERROR(event["Name"] = static_cast<const char*>(nullptr), "not a null pointer");
  event.call("destroy");
  // A variable for a destroyed element counts as false, so a script can ask before using it.
  EXPECT_FALSE(event);
}

/// A line of a script, as text and to run. It prints to `out`.
#define LINE(...) #__VA_ARGS__, [&] { __VA_ARGS__; }
/// Whether an expression compiles for a `value` of this type: `COMPILES(Value, value["Name"] =
/// "x")`.
#define COMPILES(type, ...) \
  std::is_invocable_v<decltype([](auto value) -> decltype(__VA_ARGS__) {}), type>

TEST_F(Script, ALineDoesWhatItSaysOrIsAnError) {
  const Value component = create("componentAtomicComponent"), gone = create("portClientPort");
  const Value interface = create("interfaceClientServerInterface", false, "Speed");
  const Value port = create("portClientPort", interface, "old");
  const Value event = create("behaviorTimingEvent", 0.1, "tick");
  const Value process = create("manifestProcess"), group = create("manifestResourceGroup");
  const std::string level = "manifest.LogTraceDefaultLogLevelEnum.";
  const Value warn = call(level + "Warn");
  // The process logs at Error and `warn` is another literal of the same enumeration, so the cases
  // about order compare two different levels.
  process["LogTraceDefaultLogLevel"] = call(level + "Error");
  gone.call("destroy");
  using Pairs = std::set<std::pair<Value, Value>>;
  // All cases print to this one stream. It is emptied before each of them.
  std::ostringstream out;
  // The cases run in this order and share the variables above, so a new one in between can change
  // later results. The port's name goes from "old" through "new" to "x" and "xy". The period
  // starts at 0.1, becomes 0.30000000000000004 by adding 0.2, is set to 2.5, grows to 2.75, and
  // stays there when it is multiplied by 3 and divided by 3.
  const struct {
    const char* line;
    std::function<void()> run;
    /// An error is given by its beginning.
    std::string outcome;
  } cases[] = {
      // An empty text is as good as nothing, and so is what was destroyed.
      {LINE(out << (port["Interface"] == "")), "0"},
      {LINE(out << event["StartOnEvent"] << group["MemUsage"] << Value()), ""},
      {LINE(out << (event["StartOnEvent"] == "")), "1"},
      {LINE(out << (process["LogTraceDefaultLogLevel"] == "")), "0"},
      {LINE(out << (gone == nullptr) << gone.isNull() << gone.isEmpty() << !gone), "1111"},
      {LINE(out << Value().isNull() << event["StartOnEvent"].isNull() << port.isNull()), "110"},

      {LINE(const Value unnamed = call("common.Package", model, Value());
            out << unnamed["Name"].isEmpty()),
       "1"},

      // Variables keep what was there, also with `auto`.
      {LINE(const Value name = port["Name"]; port["Name"] = "new"; out << name), "old"},
      {LINE(auto name = port["Name"]; port["Name"] = "x"; out << name), "new"},
      {LINE(const auto& name = port["Name"]; const auto copy = name; port["Name"] = "";
            out << name << copy; port["Name"] = copy),
       "xx"},
      {LINE(std::vector<Value> names; names.push_back(event["Name"]); event["Name"] = "tock";
            out << names[0] << event["Name"]),
       "ticktock"},
      {LINE(auto lost = gone["Name"]; Value one = 1; Value other = 2; std::swap(one, other);
            out << one << other),
       "21"},
      {LINE(auto name = gone["Name"]; event["Name"] = "there"; out << event["Name"] << name),
       "The Kestrix.metamodel.orvanta.port.ClientPort has been destroyed"},
      {LINE(auto ports = component["ClientPorts"]; component["Name"] = "x";
            out << ports.call("size")),
       "0"},
      {LINE(const auto ports = component["ClientPorts"]; ports.call("append", port);
            const auto owner = port["Owner"]; const std::vector<Value> now = ports;
            ports.call("clear"); out << (owner == component) << now.size() << ports.size()),
       "110"},

      // Literals have their order, and what is not set has none.
      {LINE(const Value logged = process["LogTraceDefaultLogLevel"];
            out << (logged < warn) << (logged > warn) << (logged != warn)),
       "101"},
      {LINE(out << (process["LogTraceDefaultLogLevel"] < "Warn") << ("Fatal" < warn)
                << (warn < "Warn")),
       "110"},
      {LINE(out << (warn < "warn")),
       "'Kestrix.metamodel.orvanta.manifest.LogTraceDefaultLogLevelEnum' has no literal 'warn'"},
      {LINE(out << (warn == call("behavior.IrvKind.Explicit"))),
       "To compare a Kestrix.metamodel.orvanta.manifest.LogTraceDefaultLogLevelEnum with a "
       "Kestrix"},
      {LINE(out << (warn == port) << (port == warn)), "00"},
      {LINE(out << (group["MemUsage"] < 5) << (group["MemUsage"] > 5)), "00"},
      {LINE(out << (group["MemUsage"] < event["Period"])),
       "To compare an empty value with the number 0.1"},
      {LINE(out << Pairs({{Value(), port}, {event["StartOnEvent"], port}, {port, Value()}}).size()),
       "2"},
      {LINE(out << (port["Name"] < 5)), "To compare the text 'x' with the number 5"},
      {LINE(out << (event["Period"] > "0")), "To compare the text '0' with the number 0.1"},
      {LINE(out << (port < "x")), "To compare a Kestrix.metamodel.orvanta.port.ClientPort"},
      {LINE(out << (event.className() == "ClientPort")),
       "There is no class 'ClientPort'. Did you mean 'Kestrix.metamodel.orvanta.port.Client"},
      {LINE(out << (event.className() == "Kestrix.metamodel.orvanta.port.ClientPort")), "0"},

      // Numbers calculate, and are printed with all their digits or as the stream wants them.
      {LINE(event["Period"] = event["Period"] + 0.2; out << event["Period"]),
       "0.30000000000000004"},
      {LINE(out << Value(2147483648u) << Value(-1e6)), "2147483648-1000000"},
      {LINE(out << "P" + Value(-9007199254740992)), "P-9007199254740992"},
      {LINE(out << "P" + Value(9007199254740993)),
       "The number 9007199254740993 would lose digits: use a `double`, or a text with"},
      {LINE(event["Period"] = 2.5; out << event["Period"] + Value(1) << ' ' << 1.5 - event["Period"]
                                       << ' ' << event["Period"] * 2 / 4),
       "3.5 -1 1.25"},
      {LINE(event["Period"] += 0.25; port["Name"] += "y";
            out << event["Period"] << ' ' << port["Name"]),
       "2.75 xy"},
      {LINE(int count = 4; count += component["Port"].call("size"); out << count), "4"},
      {LINE(int sum = 0; sum += event["Period"]), "A whole number that fits was expected"},
      {LINE(out << port["Name"] + 1), "A number was expected, not the text 'xy'"},
      {LINE(component["ClientPorts"] += port), "A list takes no '+': call its 'append'"},
      {LINE(out << group["MemUsage"] + 1), "'MemUsage' of a Kestrix.metamodel.orvanta.manifest.Re"},
      {LINE(int size = 4; size -= 1; event["Period"] *= size; event["Period"] /= 3;
            out << "T" + event["Period"] + event["Period"].text() << std::round(event["Period"])),
       "T2.752.753"},
      {LINE(out << port["Name"] + '_' + 'z'), "xy_z"},
      {LINE(out << std::fixed << std::setprecision(3) << event["Period"] << ' ' << std::boolalpha
                << Value(true) << ' ' << std::hex << Value(255)),
       "2.750 true ff"},
      {LINE(out << std::setprecision(2) << event["Period"]), "2.8"},

      // There is nothing where a list ends.
      {LINE(*component["Port"].begin()), "There is nothing at the end of a list"},
      {LINE(const Value ports = component["Port"]; *std::ranges::find(ports, port)),
       "There is nothing at the end of a list"},
      {LINE(++component["Port"].begin()), "There is nothing at the end of a list"},
  };
  for (const auto& [line, run, outcome] : cases) {
    // Swapping with a new stream resets the format as well as the text. Otherwise `std::fixed` or
    // `std::hex` from one case would change the numbers in the next.
    std::ostringstream().swap(out);
    std::string found;
    try {
      run();
      // Output is compared as a whole, while an error is cut to the length of the expected
      // beginning.
      found = out.str();
    } catch (const hobs::Error& error) {
      // `text()` is the message without the place in the script, so the outcomes needn't contain
      // line numbers.
      found = std::string(error.text()).substr(0, outcome.size());
    }
    EXPECT_EQ(found, outcome) << line;
  }

  // A conversion of a variable doesn't know its own line. The error names the last line that used a
  // property, with "Here or later".
  Value name = port["Name"];
  // The line before is the last one that used a property. It has to stay directly above this one
  // for the number to be right.
  const std::string last = "script_test.cpp:" + std::to_string(__LINE__ - 1) + ": ";
  EXPECT_ERROR(double(name), last + "Here or later: A number was expected");
  name = port["Name"];
  EXPECT_ERROR(name * 2, "Here or later: A number was expected");

  // A value that can't be read leaves a container as it was.
  std::vector<Value> all(1);
  // With room for a second element `insert` would move the elements within the same memory. The
  // property therefore has to be read, and fail, before anything is moved.
  all.reserve(2);
  EXPECT_ERROR(all.insert(all.begin(), gone["Name"]), "has been destroyed");
  EXPECT_EQ(all.size(), 1u);

  // These lines must compile. Those that follow must not, because each would do something other
  // than it seems to.
  static_assert(COMPILES(Value, value["Name"] = "x") && COMPILES(Value, value["A"] || value["B"]));
  // The text is a copy, so an assignment to it would be lost without changing the property.
  static_assert(!COMPILES(Value, value["Name"].text() = "x"));
  static_assert(!COMPILES(Value, value["Name"].text() += "x"));
  // `||` gives true or false, and not the second value as a default for the first.
  static_assert(!COMPILES(Value, value["category"] || "none"));
  static_assert(!COMPILES(Value, value["Length"] || 5));
  static_assert(!COMPILES(Value, value ? value["Period"] : 0));
  // A property kept in a variable can't be assigned to, and a list has no index in brackets: its
  // positions start at 1, with `at`.
  static_assert(!COMPILES(hobs::Property, value = "x") && !COMPILES(Value, value[0]));
  static_assert(!COMPILES(Value, value.call("at", 1) = value));
  static_assert(!COMPILES(Value, std::as_const(value) += value));
  // A comma in place of `<<` would drop the second value without printing it.
  static_assert(!COMPILES(Value, (std::cout << value["A"], value["B"])));
  static_assert(!COMPILES(Value, (value["A"], value)));
  static_assert(!COMPILES(Value, value.begin() - value.begin()));
}

TEST_F(Script, AConditionHoldsWhereThereIsSomething) {
  const Value package = create("commonPackage", "Parts"), base = create("commonReferenceBase");
  // Three kinds of something: a logical that is true, a text with characters and an element that
  // exists.
  EXPECT_TRUE(package.call("isvalid") && package["Name"] && base);
  // A logical that is false counts as nothing, and so do an unset reference and an unset optional.
  EXPECT_FALSE(base["IsDefault"] || base["Package"] || base["BaseIsThisPackage"]);
  // An unset text, an empty list, no value and the number 0 count as nothing too.
  EXPECT_FALSE(package["category"] || package["NestedPackage"] || Value() || Value(0));
}

TEST_F(Script, TextsAreInUtf8) {
  const Value package = create("commonPackage");
  // Includes both sides of the borders between encoded lengths: U+07FF is the last character of
  // two bytes and U+0800 the first of three, U+FFFF the last of three and U+10000 the first of
  // four. U+10FFFF is the last character there is.
  for (const std::string text : {"", "plain", "Stra\u00dfe", "\u6f22", "\U0001F697", "\uffff",
                                 "\u07ff\u0800", "\U00010000\U0010ffff"}) {
    package["Name"] = text;
    const std::string name = package["Name"];
    EXPECT_EQ(name, text);
    EXPECT_EQ(package["Name"], text);
  }
  package["Name"] = std::string("a\0b", 3);
  // A zero byte is part of the text and doesn't end it. The length 3 is given because a C string
  // would stop after "a".
  EXPECT_EQ(package["Name"].text().size(), 3u);
  // Characters that are cut off, too long, half of a surrogate pair or beyond U+10FFFF, and bytes
  // that begin no character.
  for (const char* text : {"\xc3", "\xe6\xbc", "\xc3(", "\xc0\xaf", "\xe0\x80\xaf", "\xed\xa0\x80",
                           "\xf4\x90\x80\x80", "\xf8\x88\x80\x80\x80", "\x80"})
    EXPECT_ERROR(package["Name"] = text, "is no UTF-8");
}

}  // namespace
