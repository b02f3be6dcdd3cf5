// The enumerations, and the sequences and iterators of their literals.
#include "tests/published.h"
#include "tests/script.h"

namespace {

// Goes through all published classes, of which those without literals pass the inner loop
// untouched. Each literal is turned to text and back, compared with itself and then with the one
// listed before it, so the listed order must be the order of comparison.
TEST_F(Script, LiteralsCompareByTheirOrderAndConvertToTextAndBack) {
  for (const hobs::HOBClass* published : publishedClasses()) {
    const std::string name(published->getClassName().text());
    // Starts empty for each class, so the first literal has no predecessor and is never compared
    // with one of another enumeration.
    Value previous;
    for (const std::string_view listed : published->literals()) {
      const std::string text(listed);
      const Value literal = host.call(name + "." + text);
      const Value back = literal.call("toString");
      EXPECT_EQ(back.text(), text);
      EXPECT_EQ(host.call(name + ".fromString", back), literal);
      EXPECT_EQ(literal.className(), name);
      for (const char* comparison : {"eq", "le", "ge"})
        EXPECT_EQ(literal.call(comparison, literal), true);
      EXPECT_EQ(literal.call("isvalid"), true);
      // Only neighbours are compared. For None, Min and Max that is None with Min and then Min
      // with Max.
      if (!previous.isEmpty()) {
        EXPECT_EQ(previous.call("lt", literal), true) << name << " " << text;
        EXPECT_EQ(literal.call("le", previous), false);
        EXPECT_EQ(literal.call("gt", previous), true);
        EXPECT_EQ(previous.call("ge", literal), false);
        EXPECT_EQ(previous.call("ne", literal), true);
      }
      previous = literal;
    }
  }
}

TEST_F(Script, AnEnumerationKnowsItsTypeAndPrintsItsLiterals) {
  const Value literal = call("behavior.IrvKind.Explicit");
  EXPECT_EQ(literal.call("getMetaType"), call("behavior.IrvKind.MetaDataType"));
  EXPECT_EQ(literal.call("getMetaDataType").className(), "K2T.ImmutableDataType");
  // `disp` prints its text and returns nothing, so standard output has to be captured around the
  // call to check it.
  testing::internal::CaptureStdout();
  EXPECT_TRUE(literal.call("disp").isEmpty());
  EXPECT_EQ(testing::internal::GetCapturedStdout(), "Explicit\n");

  // An unknown text and an argument of the wrong type are different errors: only the first reaches
  // the search for a literal, while the number finds no method that takes it.
  EXPECT_ERROR(call("behavior.IrvKind.fromString", "Neither"), "has no literal 'Neither'");
  EXPECT_ERROR(call("behavior.IrvKind.fromString", 1), "No 'fromString' takes (the number 1)");
  // Literals of different enumerations can't be compared at all. It is an error and not simply
  // false.
  EXPECT_ERROR(literal.call("eq", call("common.ArxmlFilePackagingKind.Modular")),
               "No 'eq' takes (a Kestrix.metamodel.orvanta.common.ArxmlFilePackagingKind)");
  // An empty value counts as the first literal.
  EXPECT_EQ(call("behavior.IrvKind.Implicit").call("eq", Value()), true);
}

class Literals : public Script {
 protected:
  // Must be declared before the literals below, whose initialisers use it: members are initialised
  // in the order of their declaration.
  const std::string enumeration = "port.DataFilterKind";
  Value always = call(enumeration + ".Always");
  Value never = call(enumeration + ".Never");
  Value oneEveryN = call(enumeration + ".OneEveryN");

  /// The literals of a sequence, as one text.
  static std::string listed(const Value& sequence) {
    // Separates the names with single spaces, so a whole sequence can be checked in one
    // comparison. An empty sequence gives an empty text.
    std::string all;
    for (const Value& literal : valuesIn(sequence))
      all += (all.empty() ? "" : " ") + literal.call("toString").text();
    return all;
  }
};

// Places count from 1. An operation that fails leaves the sequence as it was, as the check before
// the final `clear` shows.
TEST_F(Literals, ASequenceIsEditedByPlace) {
  const Value sequence = call("port.SequenceOfDataFilterKind.make", Value());
  EXPECT_EQ(sequence.call("isEmpty"), true);
  EXPECT_ERROR(sequence.call("front"), "sequence is empty");
  EXPECT_ERROR(sequence.call("pop_back"), "sequence is empty");
  sequence.call("append", always);
  sequence.call("push_back", never);
  sequence.call("push_front", oneEveryN);
  // The sequence holds three literals here, so 4 is the place just behind the last one. `insert`
  // accepts that place and adds at the end.
  sequence.call("insert", 4, always);
  EXPECT_EQ(listed(sequence), "OneEveryN Always Never Always");
  EXPECT_EQ(sequence.call("at", 1), oneEveryN);
  EXPECT_EQ(sequence.call("back"), always);
  // Gives Never Always Never Always, from which `removeAll` takes two and reports that number. The
  // second call finds none and answers 0 without an error.
  sequence.call("replace", 1, never);
  EXPECT_EQ(sequence.call("removeAll", never), 2);
  EXPECT_EQ(sequence.call("removeAll", never), 0);
  EXPECT_EQ(listed(sequence), "Always Always");
  sequence.call("erase", 2);
  sequence.call("pop_front");
  EXPECT_EQ(sequence.call("size"), 0);

  sequence.call("append", always);
  const std::string multiIndex =
      " at k2t/kernel/containers/sequence/multi_index/MultiIndexImplForPrimitives:";
  EXPECT_ERROR(sequence.call("at", 0), "sequence index must be positive" + multiIndex + "251: ");
  EXPECT_ERROR(sequence.call("at", 2), "sequence index out of bounds" + multiIndex + "252: ");
  // With one literal in the sequence, places 1 and 2 are open to `insert`, so 3 is the first that
  // is refused.
  EXPECT_ERROR(sequence.call("insert", 3, always), "sequence index out of bounds");
  EXPECT_ERROR(sequence.call("erase", -1), "sequence index must be positive");
  EXPECT_ERROR(sequence.call("append", Value()), "A literal was expected, not an empty value");
  EXPECT_EQ(listed(sequence), "Always");
  sequence.call("clear");
  EXPECT_EQ(sequence.call("isEmpty"), true);
}

// A literal that is already there is left out without an error, and this holds for `append`,
// `insert` and `replace` alike.
TEST_F(Literals, AUniqueSequenceLeavesOutWhatItHas) {
  const Value sequence =
      call("port.SequenceOfDataFilterKind.makeUnique", model.call("asImmutable"));
  sequence.call("append", always);
  sequence.call("append", never);
  sequence.call("append", always);
  // Never already stands at place 2, so Always stays at place 1 instead of being replaced.
  sequence.call("replace", 1, never);
  EXPECT_EQ(listed(sequence), "Always Never");
  // Nothing is inserted, yet the call answers an iterator that stands at a Never.
  EXPECT_EQ(sequence.call("insert", sequence.call("begin"), never).call("item"), never);
  EXPECT_EQ(sequence.call("size"), 2);
  sequence.call("clear");
  sequence.call("append", never);
  EXPECT_EQ(listed(sequence), "Never");
}

// `insert` answers an iterator at the new literal, and `erase` one at the literal that follows
// what was removed.
TEST_F(Literals, AChangeAnswersAnIteratorThatStaysGood) {
  const Value sequence = call("port.SequenceOfDataFilterKind.make", model);
  for (const Value& literal : {always, never, oneEveryN, never}) sequence.call("append", literal);
  Value it = sequence.call("insert", sequence.call("begin"), oneEveryN);
  EXPECT_EQ(it.call("item"), oneEveryN);
  it = sequence.call("erase", it);
  EXPECT_EQ(it.call("item"), always);
  const Value last = sequence.call("end");
  // Called for its effect: it moves `last` itself from the end to the final Never.
  last.call("getPrev");
  // The literal at `last` is not erased. Of Always Never OneEveryN Never the first three go, and
  // the final Never remains.
  it = sequence.call("erase", it, last);
  EXPECT_EQ(it.call("item"), never);
  EXPECT_EQ(sequence.call("size"), 1);
  EXPECT_EQ(it.call("clone").call("eq", it), true);
}

// An iterator belongs to its literal and not to a place. It survives changes elsewhere in the
// sequence, and each wrong use has a message of its own.
TEST_F(Literals, ALostIteratorSaysWhy) {
  Value sequence = call("port.SequenceOfDataFilterKind.make", model);
  const Value other = call("port.SequenceOfDataFilterKind.make", model);
  sequence.call("append", always);
  const Value begin = sequence.call("begin"), end = sequence.call("end");
  EXPECT_ERROR(end.call("item"), "at the end of its sequence. Was it compared with the end of an");
  EXPECT_ERROR(end.call("getNext"), "at the end of its sequence");
  EXPECT_ERROR(begin.call("getPrev"), "at the beginning of its sequence");
  EXPECT_ERROR(sequence.call("erase", end), "at the end of its sequence");
  EXPECT_ERROR(sequence.call("erase", end, begin), "behind the last one");
  EXPECT_ERROR(other.call("erase", begin), "belongs to another sequence");
  EXPECT_ERROR(sequence.call("erase", Value()), "Cannot access NULL ref");
  // Always moves from place 1 to place 2, and `begin` still stands at it. The `pop_back` that
  // follows removes just this literal, which is why `begin` is lost.
  sequence.call("push_front", never);
  EXPECT_EQ(begin.call("item"), always);
  sequence.call("pop_back");
  EXPECT_ERROR(begin.call("item"), "has left its sequence");
  // `end` itself is still good, but a comparison fails as soon as either side has lost its
  // literal.
  EXPECT_ERROR(end.call("eq", begin), "has left its sequence");
  // The iterator keeps its sequence alive.
  const Value late = sequence.call("begin");
  // Drops the test's only reference to the sequence, so from here on `late` alone has to keep it.
  sequence = {};
  EXPECT_EQ(late.call("item"), never);
}

}  // namespace
