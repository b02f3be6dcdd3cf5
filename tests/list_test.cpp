// What scripts do with lists: the same loops over every kind of list.
#include <algorithm>
#include <functional>
#include <random>

#include "platform/kernel/words.h"
#include "tests/script.h"

namespace {

/// A kind of list with elements in it. The list is asked for anew each time, as scripts do.
struct Kind {
  // Names the kind in the trace of a failure, since one test body runs for all the kinds.
  const char* name;
  std::function<Value()> list;
  /// Creates an element of this name and puts it at the end, or at the beginning.
  std::function<Value(const char*)> append, pushFront;
  /// Whether destroyed elements stay in it.
  bool keepsAll = false;
};

// Runs the same expectations over lists that differ in how they are filled and read. The six kinds
// share only three lists that can be changed: a component's client ports, a group's references and
// a list of the script's own. The derived and read-only kinds are filled through the component, as
// they only show what it holds.
class Lists : public Script {
 protected:
  // The kind is joined to "port" to give the name for `create`, so `port("ClientPort", "a")` asks
  // for "portClientPort".
  Value port(const char* kind, const char* name) {
    return create(std::string("port") + kind, Value(), name);
  }

  /// Runs a test for each kind of list, with the elements a, b and c in it.
  void forEachKind(const std::function<void(const Kind&)>& test) {
    const Value component = create("componentAtomicComponent"), group = create("portPortGroup");
    const Value own = call("port.SequenceOfPort.make", model);
    // Makes a function that creates a client port, hands it to `method` of `list` and returns it.
    // The inner function captures by value because it outlives this call, and with it the
    // parameters `list` and `method`.
    const auto into = [this](const Value& list, const char* method) {
      return [=, this](const char* name) {
        const Value made = port("ClientPort", name);
        list.call(method, made);
        return made;
      };
    };
    const Value parts = component["ClientPorts"], references = group["outerPort"];
    // The derived list shows the receivers before the clients.
    const auto first = [=, this](const char* name) {
      const Value made = port("DataReceiverPort", name);
      component["ReceiverPorts"].call("push_front", made);
      return made;
    };
    // Only reading goes through this view. The read-only kinds are changed through `parts`, which
    // belongs to the mutable component, and the view has to show those changes.
    const Value readOnly = component.call("asImmutable");
    const Kind kinds[] = {
        {"parts", [=] { return component["ClientPorts"]; }, into(parts, "append"),
         into(parts, "push_front")},
        {"references", [=] { return group["outerPort"]; }, into(references, "push_back"),
         into(references, "push_front")},
        {"own", [=] { return own; }, into(own, "append"), into(own, "push_front"), true},
        {"derived", [=] { return component["Port"]; }, into(parts, "append"), first},
        {"read-only", [=] { return readOnly["ClientPorts"]; }, into(parts, "append"),
         into(parts, "push_front")},
        {"read-only derived", [=] { return readOnly["Port"]; }, into(parts, "append"), first},
    };
    for (const Kind& kind : kinds) {
      SCOPED_TRACE(kind.name);
      // Two appends and one push to the front give "abc" only if both functions of the kind work
      // and its list shows the result, so this is checked before the test relies on it.
      kind.append("b");
      kind.append("c");
      kind.pushFront("a");
      EXPECT_EQ(namesIn(kind.list()), "abc");
      test(kind);
      // The next kind may use the same lists again and expects exactly "abc" in them. Both port
      // lists are cleared because the derived kinds put their first element among the receivers
      // and the others among the clients.
      for (const char* list : {"ClientPorts", "ReceiverPorts"}) component[list].call("clear");
      group["outerPort"].call("clear");
      own.call("clear");
    }
  }
};

// Destroys the element at the iterator and leaves the iterator at the next one. The step has to
// come first: in most kinds a destroyed element leaves the list, and an iterator that still stands
// at it can't move on. `asMutable` is needed because a read-only list hands out elements that are
// read-only too.
Value destroyAt(const Value& it) {
  const Value element = it.call("item");
  it.call("getNext");
  element.call("asMutable").call("destroy");
  return element;
}

TEST_F(Lists, AWalkMayDestroyWhatLiesBehindIt) {
  forEachKind([](const Kind& kind) {
    // The end is asked for anew in every round, while the list shrinks under the walk.
    for (const Value it = kind.list().call("begin");
         it.call("ne", kind.list().call("end")) == true;)
      destroyAt(it);
    // `namesIn` shows a destroyed element as "-", so the list that keeps all three gives "---".
    EXPECT_EQ(namesIn(kind.list()), kind.keepsAll ? "---" : "");
    if (kind.keepsAll) kind.list().call("clear");
    // Nothing is walked any more, and the list can be filled again.
    EXPECT_EQ(kind.list().call("begin").call("eq", kind.list().call("end")), true);
    kind.append("d");
    EXPECT_EQ(namesIn(kind.list()), "d");
  });
}

TEST_F(Lists, AWalkMeetsWhatIsAppendedAndEndsAtTheOldEnd) {
  forEachKind([](const Kind& kind) {
    // Taken once, before anything is appended. New elements go in front of this end, so the walk
    // meets them and still stops here.
    const Value last = kind.list().call("end");
    std::string met;
    for (const Value it = kind.list().call("begin"); it.call("ne", last) == true;
         it.call("getNext")) {
      met += it.call("item")["Name"].text();
      // Appends only at "a" and "b", when `met` has one and two letters. At "c" it has three, so
      // nothing more is added and the walk ends after the two new elements: "abcdd". Without the
      // limit it would never end.
      if (met.size() < 3) kind.append("d");
    }
    EXPECT_EQ(met, "abcdd");
  });
}

TEST_F(Lists, AnIteratorStaysAtItsElementUntilThatOneLeaves) {
  forEachKind([](const Kind& kind) {
    const Value it = kind.list().call("begin");
    it.call("getNext");
    const Value b = it.call("item"), last = kind.list().call("end");
    // The list is now "xabcy", with `it` at b and `last` at the end. Neither may shift because
    // something was added before or behind it.
    kind.pushFront("x");
    kind.append("y");
    // The elements right behind and right before the iterator's element are destroyed.
    const Value behind = it.call("clone");
    behind.call("getNext");
    destroyAt(behind);
    const Value before = it.call("clone");
    before.call("getPrev");
    destroyAt(before);
    EXPECT_EQ(it.call("item"), b);
    // `destroyAt` moved `before` on from a, so it now stands at b like `it`.
    EXPECT_EQ(before.call("eq", it), true);
    last.call("getPrev");
    EXPECT_EQ(last.call("item")["Name"], "y");
    // With b destroyed, the iterator has lost its own element. Where the list drops b, using the
    // iterator is an error. The script's own list keeps b, so there only the names are checked: x,
    // then a, b and c as dashes, then y.
    b.call("asMutable").call("destroy");
    if (!kind.keepsAll) EXPECT_ERROR(it.call("item"), "has left its sequence");
    if (!kind.keepsAll) EXPECT_ERROR(it.call("getNext"), "has left its sequence");
    EXPECT_EQ(namesIn(kind.list()), kind.keepsAll ? "x---y" : "xy");
  });
}

TEST_F(Lists, AnIteratorStaysWhenSeveralBeforeItWereDestroyed) {
  forEachKind([](const Kind& kind) {
    // Places count from 1, so these are the first and second elements of "abc".
    const Value a = kind.list().call("at", 1), b = kind.list().call("at", 2);
    const Value it = kind.list().call("end");
    it.call("getPrev");
    // Both are destroyed without a look at the list in between, so the iterator at c has to make
    // up for two lost places at once.
    for (const Value& destroyed : {a, b}) destroyed.call("asMutable").call("destroy");
    EXPECT_EQ(it.call("item")["Name"], "c");
    EXPECT_EQ(namesIn(kind.list()), kind.keepsAll ? "--c" : "c");
  });
}

TEST_F(Lists, AListEndsWithItsElementAndIsNoOtherOne) {
  Value component = create("componentAtomicComponent");
  const Value other = create("componentAtomicComponent");
  component["ClientPorts"].call("append", port("ClientPort", "a"));
  const Value parts = component["ClientPorts"];
  // Two iterators at an end are equal only if they stand in the same list.
  EXPECT_EQ(parts.call("end").call("eq", other["ClientPorts"].call("end")), false);
  // The iterator stands in a list that no script has, so this one goes with the component.
  component["ReceiverPorts"].call("append", port("DataReceiverPort", "b"));
  const Value derived = component["Port"].call("begin");
  // The derived list shows receivers first, so b comes before a although it was added later.
  EXPECT_EQ(derived.call("item")["Name"], "b");
  component.call("destroy");
  // Lets go of the script's last direct hold on the component. The new one created next must not
  // be taken for it: the old list and the old iterator have to report an error, not show the new
  // component's ports.
  component = {};
  create("componentAtomicComponent");
  for (const char* use : {"size", "begin", "end"}) EXPECT_ERROR(parts.call(use), "destroyed");
  EXPECT_ERROR(derived.call("item"), "destroyed");
}

TEST_F(Lists, ErasingAndInsertingAnswerWhereTheScriptIsThen) {
  forEachKind([](const Kind& kind) {
    // Kinds whose class publishes no `erase` are skipped. The return leaves only this callback, so
    // `forEachKind` still clears the lists.
    if (kind.list().object().getClass().findMethods("erase").empty()) return;
    // Held by the script while the list is emptied. Erasing takes an element out without
    // destroying it, so it can be inserted again below.
    const Value a = kind.list().call("front");
    // `erase` answers with an iterator at the element behind the erased one. The loop has to go on
    // with that one, as the old iterator's element has left.
    for (Value it = kind.list().call("begin"); it.call("ne", kind.list().call("end")) == true;)
      it = kind.list().call("erase", it);
    EXPECT_EQ(namesIn(kind.list()), "");
    EXPECT_EQ(kind.list().call("insert", kind.list().call("end"), a).call("item"), a);
    kind.list().call("clear");
    // In an empty list the beginning is also the end, so inserting at either has to work and
    // answer with an iterator at the new element.
    EXPECT_EQ(kind.list().call("insert", kind.list().call("begin"), a).call("item"), a);
    const Value it = kind.list().call("begin");
    // Replacing an element by itself changes nothing, and the iterator must not lose it on the
    // way.
    kind.list().call("replace", 1, a);
    EXPECT_EQ(it.call("item"), a);
    EXPECT_ERROR(kind.list().call("erase", kind.list().call("end")), "at the end");
  });
}

TEST_F(Lists, WhatLeavesAListHasNoHolderAndNoIterator) {
  const std::tuple<const char*, std::function<void(const Value&)>, const char*> cases[] = {
      // What is done to the list "abcde", and what is left.
      {"pop_front", [](const Value& list) { list.call("pop_front"); }, "bcde"},
      {"pop_back", [](const Value& list) { list.call("pop_back"); }, "abcd"},
      {"erase a place", [](const Value& list) { list.call("erase", 2); }, "acde"},
      {"erase a range",
       [](const Value& list) {
         // `first` moves to b and `last` goes back from the end over e to d. The range stops
         // before `last`, so b and c go and "ade" is left.
         const Value first = list.call("begin"), last = list.call("end");
         first.call("getNext");
         last.call("getPrev");
         last.call("getPrev");
         list.call("erase", first, last);
       },
       "ade"},
      {"removeAll", [](const Value& list) { list.call("removeAll", list.call("at", 4)); }, "abce"},
      {"replace", [this](const Value& list) { list.call("replace", 3, port("ClientPort", "x")); },
       "abxde"},
      {"clear", [](const Value& list) { list.call("clear"); }, ""},
  };
  for (const auto& [what, change, expected] : cases) {
    SCOPED_TRACE(what);
    const Value list = create("componentAtomicComponent")["ClientPorts"];
    std::vector<std::pair<Value, Value>> known;
    for (const char* name : {"a", "b", "c", "d", "e"}) {
      list.call("append", port("ClientPort", name));
      // Pairs each part with an iterator at it: the end, moved back by one on the next line while
      // the part is still the last.
      known.emplace_back(list.call("back"), list.call("end"));
      known.back().second.call("getPrev");
    }
    change(list);
    EXPECT_EQ(namesIn(list), expected);
    for (const auto& [part, it] : known) {
      // Each name is a single letter, so finding it in `expected` tells whether the part stayed.
      // The new part "x" isn't in `known`.
      const bool isThere = std::string(expected).find(part["Name"].text()) != std::string::npos;
      // A part has an owner exactly as long as it is in the list.
      EXPECT_EQ(part["Owner"].isEmpty(), !isThere);
      if (isThere) {
        EXPECT_EQ(it.call("item"), part);
        continue;
      }
      for (const char* use : {"item", "clone", "getNext"})
        EXPECT_ERROR(it.call(use), "has left its sequence");
      // Even a comparison fails for an iterator whose element has left, so a loop that runs until
      // the end reports the error and doesn't go on forever.
      EXPECT_ERROR(it.call("eq", list.call("end")), "has left its sequence");
    }
  }
}

TEST_F(Lists, APartThatIsInTheListMoves) {
  const std::tuple<const char*, int, int, const char*> moves[] = {
      // The method, the place that it is given (0 for none), the place where the part was, and the
      // order afterwards.
      {"insert", 1, 3, "cabd"}, {"insert", 3, 1, "bcad"},     {"insert", 5, 1, "bcda"},
      {"insert", 2, 2, "abcd"}, {"insert", 4, 2, "acdb"},     {"replace", 2, 2, "abcd"},
      {"append", 0, 2, "acdb"}, {"push_front", 0, 3, "cabd"},
  };
  // The place is where the part stands afterwards, counted without the part itself. Moving a to
  // place 3 takes it out of "abcd", leaving "bcd", and puts it third: "bcad". Place 5 lies behind
  // the shortened list and means its end: "bcda".
  for (const auto& [method, place, from, expected] : moves) {
    SCOPED_TRACE(std::string(method) + " at " + std::to_string(place));
    const Value component = create("componentAtomicComponent"), list = component["ClientPorts"];
    for (const char* name : {"a", "b", "c", "d"}) list.call("append", port("ClientPort", name));
    const Value part = list.call("at", from);
    std::vector<std::pair<Value, Value>> known;
    for (const Value it = list.call("begin"); it.call("ne", list.call("end")) == true;
         it.call("getNext"))
      known.emplace_back(it.call("clone"), it.call("item"));
    if (place == 0)
      list.call(method, part);
    else
      list.call(method, place, part);
    EXPECT_EQ(namesIn(list), expected);
    EXPECT_EQ(part["Owner"], component);
    // Iterators follow their elements, the moved one included, whatever places these have now.
    for (const auto& [it, element] : known) EXPECT_EQ(it.call("item"), element);
  }

  // In a long list, a part also moves from any place to the first.
  const Value list = create("componentAtomicComponent")["ClientPorts"];
  std::vector<Value> parts;
  for (int count = 0; count < 300; ++count) {
    parts.push_back(port("ClientPort", ""));
    list.call("append", parts.back());
  }
  // Each step brings the next part to the front: 1 stays, 2 goes before 1, 3 before both. After
  // 300 steps the order is reversed.
  for (int place = 1; place <= 300; ++place) list.call("insert", 1, list.call("at", place));
  std::ranges::reverse(parts);
  EXPECT_EQ(valuesIn(list), parts);
  // `parts[0]` is now the first in the list, and moving it to the end has to answer with an
  // iterator at its new place.
  EXPECT_EQ(list.call("insert", list.call("end"), parts[0]).call("item"), parts[0]);
}

TEST_F(Lists, APartInTheListReplacesNoOtherOne) {
  const Value list = create("componentAtomicComponent")["ClientPorts"];
  for (const char* name : {"a", "b", "c"}) list.call("append", port("ClientPort", name));
  // Tried from both sides, since the other part may stand behind or before the place. The message
  // names where it stands, and the list stays as it was.
  for (const auto& [place, other] : {std::pair{1, 3}, {3, 1}})
    EXPECT_ERROR(list.call("replace", place, list.call("at", other)),
                 "at place " + std::to_string(other) + "; use 'insert' to move it");
  EXPECT_EQ(namesIn(list), "abc");
}

TEST_F(Lists, ALongListIsWhatItsChangesMadeOfIt) {
  const Value list = create("componentAtomicComponent")["ClientPorts"];
  std::vector<Value> expected{port("ClientPort", "")};
  list.call("append", expected[0]);
  // One part stays, and an iterator stays at it.
  const Value kept = expected[0], it = list.call("begin");
  // Starts from the default seed, so each run makes the same changes and a failure comes back.
  std::minstd_rand chance;
  // Gives a number from 0 to `limit - 1`. The limit can't be 0, because `kept` stays in
  // `expected`.
  const auto upTo = [&](std::size_t limit) {
    return static_cast<std::ptrdiff_t>(chance() % limit);
  };
  // Long lists are kept in another way. This one gets long, short and long again.
  constexpr std::size_t few = K2T::Words::few;
  for (const std::size_t length : {2 * few, few / 4, 2 * few, std::size_t{1}}) {
    while (expected.size() != length) {
      // `place` may be one behind the last element, to insert at the end, while `from` has to be
      // an existing one. Both count from 0, the script's places from 1.
      const std::ptrdiff_t place = upTo(expected.size() + 1), from = upTo(expected.size());
      const Value part = expected[from];
      if (upTo(3) == 0) {
        // A part that the list already has moves.
        expected.erase(expected.begin() + from);
        // Without the part the vector is one shorter, so a place at the old end is cut to the new
        // one. With four parts, place 4 becomes 3, which is what the list makes of place 5.
        expected.insert(expected.begin() + std::min(place, std::ssize(expected)), part);
        list.call("insert", place + 1, part);
      } else if (expected.size() < length) {
        expected.insert(expected.begin() + place, port("ClientPort", ""));
        list.call("insert", place + 1, expected[place]);
      } else if (part != kept) {
        expected.erase(expected.begin() + from);
        list.call("removeAll", part);
      }
      ASSERT_EQ(it.call("item"), kept);
      // The whole list is compared in about one round of twenty, so several changes also pile up
      // between two such looks.
      if (upTo(20) == 0) {
        ASSERT_EQ(valuesIn(list), expected);
      }
    }
    ASSERT_EQ(valuesIn(list), expected);
  }
}

TEST_F(Lists, ALongListLosesWhatWasDestroyed) {
  const Value references = create("portPortGroup")["outerPort"];
  std::vector<Value> expected;
  for (int count = 0; count < 600; ++count) expected.push_back(port("ClientPort", ""));
  // Each port is in the list twice.
  for (int time = 0; time < 2; ++time)
    for (const Value& element : expected) references.call("append", element);
  const Value last = references.call("end");
  last.call("getPrev");
  // Between two looks at the list, many ports are destroyed, then few, then one more than
  // `Model::remembered`.
  for (const std::size_t left : {400, 390, 325, 100, 90}) {
    // The rounds destroy 200, 10, 65, 225 and 10 ports, each time without looking at the list
    // before the round is over.
    while (expected.size() > left) {
      // Destroys the first port and one in the middle, by turns.
      const auto size = static_cast<int>(expected.size());
      // An even count takes the first port, an odd one the middle: of 599 ports, the one at index
      // 299. The last port is never picked, so the iterator `last` keeps its element throughout.
      const auto destroyed = expected.begin() + (size % 2 == 0 ? 0 : size / 2);
      destroyed->call("destroy");
      expected.erase(destroyed);
    }
    EXPECT_EQ(last.call("item"), expected.back());
    // Losing a port means losing it in both halves of the list, with the order of the rest
    // unchanged.
    std::vector<Value> twice = expected;
    twice.insert(twice.end(), expected.begin(), expected.end());
    EXPECT_EQ(valuesIn(references), twice);
  }
}

TEST_F(Lists, AScriptsOwnListKeepsWhatItCollected) {
  EXPECT_ERROR(call("port.SequenceOfPort.make", Value()), "can't be made without a model");
  const Value found = call("port.SequenceOfPort.make", model);
  // `found` keeps destroyed ports, although `references` loses them.
  const Value references = create("portPortGroup")["outerPort"];
  for (const char* name : {"a", "b", "c"}) {
    references.call("append", port("ClientPort", name));
    found.call("append", references.call("back"));
  }
  // The places stay valid during the loop because this list keeps destroyed ports. If it dropped
  // them, place 2 would already be c after the first round.
  for (int place = 1; place <= 3; ++place) found.call("at", place).call("destroy");
  EXPECT_EQ(found.call("size"), 3);
  EXPECT_EQ(found.call("at", 2).call("isvalid"), false);
  // A destroyed port can still be taken out, and only that one goes, though all three are
  // destroyed. A destroyed port can't be added, so the size stays at 2.
  EXPECT_EQ(found.call("removeAll", found.call("at", 2)), 1);
  EXPECT_ERROR(found.call("append", found.call("front")), "has been destroyed");
  EXPECT_EQ(found.call("size"), 2);
}

TEST_F(Lists, ADerivedListLastsAndShowsWhatIsThereNow) {
  // `all` is fetched while the component is empty and is used to the end, so it has to look up the
  // ports each time.
  const Value component = create("componentAtomicComponent"), all = component["Port"];
  component["ClientPorts"].call("append", port("ClientPort", "c"));
  component["SenderPorts"].call("append", port("DataSenderPort", "b"));
  component["ReceiverPorts"].call("append", port("DataReceiverPort", "a"));
  EXPECT_EQ(all, component["Port"]);
  // Receivers come first, then senders, then clients, whatever the order in which they were added.
  EXPECT_EQ(namesIn(all), "abc");
  // Walking backwards has to cross from one underlying list into the one before it, and stop with
  // an error at the first element.
  const Value it = all.call("end");
  for (const char* name : {"c", "b", "a"}) {
    it.call("getPrev");
    EXPECT_EQ(it.call("item")["Name"], name);
  }
  EXPECT_ERROR(it.call("getPrev"), "at the beginning");
  const Value emptied = component["SenderPorts"];
  // Empties the list in the middle, which a walk then has to step over.
  emptied.call("clear");
  EXPECT_EQ(namesIn(all), "ac");
}

}  // namespace
