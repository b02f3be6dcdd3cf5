// What people rely on who write scripts in C++.
#include <algorithm>
#include <functional>
#include <set>

#include "tests/script.h"

namespace {

TEST_F(Script, AnErrorSaysWhereInTheScriptItHappened) {
  const Value package = create("commonPackage", "Parts"), name = package["Name"];
  const auto line = [](int number) { return "script_test.cpp:" + std::to_string(number) + ": "; };
  EXPECT_ERROR(package["Nam"].read(), line(__LINE__) + "'Kestrix");
  EXPECT_ERROR(package["Owner"] = package, line(__LINE__) + "'Owner'");
  EXPECT_ERROR(package.call("destroi"), line(__LINE__));
  EXPECT_ERROR(create("portClientPort", "Speed", "speed"), line(__LINE__) + "No 'create");
  EXPECT_ERROR(host.call("Pakage", model), line(__LINE__));
  // A script's own function passes it on.
  EXPECT_ERROR(call("common.Pakage", model), line(__LINE__));
  EXPECT_ERROR(host.call("Nothing." + hobs::Member("here") + ".cast"), line(__LINE__));
  EXPECT_ERROR(call("common.Package", model, "\xc3"), line(__LINE__) + "The text");
  EXPECT_ERROR(name.number(), line(__LINE__) + "A number");
  const auto kept = package["Name"];
  EXPECT_ERROR(kept.number(), line(__LINE__) + "A number");
  EXPECT_ERROR(model.text(), line(__LINE__) + "A text");
  EXPECT_ERROR("x" + package["Owner"], line(__LINE__) + "A text");
  EXPECT_ERROR(int(package["Name"]), line(__LINE__) + "A number");
  EXPECT_ERROR(package.begin(), line(__LINE__) + "A list");
  EXPECT_ERROR(hobs::Host(ORVANTA_MODULE), line(__LINE__) + "There is a host already");
  // It stands there once, however many places the error went through.
  const Value group = create("commonModeDeclarationGroup");
  EXPECT_ERROR(group["OnTransitionValue"] = "x", line(__LINE__) + "'OnTransitionValue': A ");
}

TEST_F(Script, ALoopMeetsAllThatWasThereWhateverItDoes) {
  const Value parts = create("componentAtomicComponent")["ClientPorts"];
  const Value others = create("componentAtomicComponent")["ClientPorts"];
  const auto refill = [&] {
    parts.call("clear");
    for (const char* name : {"a", "b", "c", "d"})
      parts.call("append", create("portClientPort", Value(), name));
  };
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
      names += port["Name"];
      change(port);
    }
    EXPECT_EQ(names, met);
    EXPECT_EQ(namesIn(parts), left);
  }
  for (const Value nothing : create("portPortGroup")["outerPort"]) ADD_FAILURE();

  // Algorithms take a list, too.
  refill();
  const auto isC = [](const Value& port) { return port["Name"] == "c"; };
  EXPECT_EQ(std::vector<Value>(parts.begin(), parts.end()).size(), 4u);
  EXPECT_EQ(std::count_if(parts.begin(), parts.end(), isC), 1);
  EXPECT_TRUE(std::ranges::any_of(parts, isC));
}

TEST_F(Script, ValuesBecomeWhatALineNeeds) {
  const Value event = create("behaviorTimingEvent", 0.5, "tick");
  const double period = event["Period"];
  const int count = event["DisabledMode"].call("size");
  std::string name = event["Name"];
  name += event["Name"];
  EXPECT_EQ(std::tuple(period, count, name), std::tuple(0.5, 0, "ticktick"));
  EXPECT_TRUE(event["Period"] <= 0.5 && 0.4 < event["Period"] && count < event["Period"]);
  EXPECT_TRUE(event["Name"] < "tock" && event["Name"] != name && !(event["Name"] < 5));
  event["Name"] = "T_" + event["Name"] + "_x";
  EXPECT_EQ(event["Name"], "T_tick_x");
  EXPECT_EQ(event["Name"] + event["Name"], "T_tick_xT_tick_x");
  const Value access = create("behaviorFlowDataAccess");
  EXPECT_TRUE(access["Kind"] == "ImplicitWrite" && "ImplicitWrite" == access["Kind"]);
  EXPECT_TRUE(access["Kind"] != "ImplicitRead" && "ImplicitRead" != access["Kind"]);
  EXPECT_EQ(access["Kind"] + "!", "ImplicitWrite!");
  // An unset reference is as good as no value.
  const std::set<Value> all{event, access, event, "tick", 5, event["StartOnEvent"], 5.0, Value()};
  EXPECT_EQ(all.size(), 5u);
  EXPECT_TRUE(all.contains("tick") && all.contains(access) && !all.contains("tock"));
  EXPECT_TRUE(event["StartOnEvent"] == nullptr && access != nullptr);
}

TEST_F(Script, WhatWouldBeWrongInSilenceIsAnError) {
  const Value event = create("behaviorTimingEvent", 0.5, "tick");
  const Value access = create("behaviorFlowDataAccess");
  EXPECT_ERROR(access["Kind"] == "implicitWrite", "Did you mean 'ImplicitWrite'?");
  EXPECT_ERROR(event == "tick", "makes no sense");
  EXPECT_ERROR(event["Period"] == "0.5", "makes no sense");
  EXPECT_ERROR(event["StartOnEvent"] == 0, "makes no sense");
  EXPECT_ERROR(int(event["Period"]), "A whole number that fits was expected, not the number 0.5");
  event["Period"] = 2147483648.0;
  EXPECT_ERROR(int(event["Period"]), "not the number 2147483648");
  EXPECT_EQ(unsigned(event["Period"]), 2147483648u);
  event["Period"] = -1;
  EXPECT_ERROR(unsigned(event["Period"]), "not the number -1");
  EXPECT_ERROR(event["Name"] = static_cast<const char*>(nullptr), "not a null pointer");
  event.call("destroy");
  EXPECT_FALSE(event);
}

TEST_F(Script, AConditionHoldsWhereThereIsSomething) {
  const Value package = create("commonPackage", "Parts"), base = create("commonReferenceBase");
  EXPECT_TRUE(package.call("isvalid") && package["Name"] && base);
  EXPECT_FALSE(base["IsDefault"] || base["Package"] || base["BaseIsThisPackage"]);
  EXPECT_FALSE(package["category"] || package["NestedPackage"] || Value() || Value(0));
}

TEST_F(Script, TextsAreInUtf8) {
  const Value package = create("commonPackage");
  for (const std::string text : {"", "plain", "Stra\u00dfe", "\u6f22", "\U0001F697", "\uffff",
                                 "\u07ff\u0800", "\U00010000\U0010ffff"}) {
    package["Name"] = text;
    const std::string name = package["Name"];
    EXPECT_EQ(name, text);
    EXPECT_EQ(package["Name"], text);
  }
  package["Name"] = std::string("a\0b", 3);
  EXPECT_EQ(package["Name"].text().size(), 3u);
  // Cut off, with a byte missing, too long, half of a pair, beyond the last one, and no beginning.
  for (const char* text : {"\xc3", "\xe6\xbc", "\xc3(", "\xc0\xaf", "\xe0\x80\xaf", "\xed\xa0\x80",
                           "\xf4\x90\x80\x80", "\xf8\x88\x80\x80\x80", "\x80"})
    EXPECT_ERROR(package["Name"] = text, "is no UTF-8");
}

}  // namespace
