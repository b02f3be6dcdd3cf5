// Whole models, built and walked as scripts do it.
#include "platform/kernel/model.h"
#include "platform/kernel/sequence.h"
#include "tests/script.h"

namespace {

// Shared scene: a `speed` data element inside a sender-receiver interface. The tests type their
// ports with `speedInterface`, so a walk from a port through `Interface` and `DataElements` ends
// at the same `speed` object.
class Vehicle : public Script {
 protected:
  Value speed = create("interfaceFlowData", "", "speed");
  Value speedInterface = create("interfaceSenderReceiverInterface", false, "Speed");

  void SetUp() override { speedInterface["DataElements"].call("append", speed); }
  // Enum literals are reached by a call, like functions: `DataAccessKind.ImplicitRead` becomes a
  // call of `behavior.DataAccessKind.ImplicitRead`.
  Value literal(const std::string& name) { return call("behavior." + name); }
};

TEST_F(Vehicle, ACompositionIsWalkedByItsPropertiesOnly) {
  const Value out = create("portDataSenderPort", speedInterface, "out");
  const Value in = create("portDataReceiverPort", speedInterface, "in");
  const Value info = create("portDataReceiverPortInfo", speed);
  info["comSpec"] = create("portDataReceiverQueuedPortComSpec");
  // Reading `comSpec` gives the element itself, not a copy, so the queue length set here is the
  // one found later through the port.
  info["comSpec"]["QueueLength"] = 4;
  in["info"].call("append", info);
  const Value sensor = create("componentAtomicComponent", Value(), "Sensor");
  const Value controller = create("componentAtomicComponent", Value(), "Controller");
  sensor["SenderPorts"].call("append", out);
  controller["ReceiverPorts"].call("append", in);
  controller["ClientPorts"].call("append", create("portClientPort", Value(), "calls"));

  const Value composition = create("compositionCompositionComponent", "Function");
  const Value theSensor = create("compositionComponentPrototype", sensor, "theSensor");
  const Value theController = create("compositionComponentPrototype", controller, "theController");
  composition["Components"].call("append", theSensor);
  composition["Components"].call("append", theController);
  const Value connector = create("compositionAssemblyConnector", "speed");
  // The reference takes the port and the prototype together. The walk below reads both back, as
  // `Port` and `ComponentPrototype`.
  connector["Provider"] = create("instanceCompositionPPortInstanceRef", out, theSensor);
  connector["Requester"] = create("instanceCompositionRPortInstanceRef", in, theController);
  composition["Connectors"].call("append", connector);

  // From the connector to the queue of the port that it ends at.
  const Value requester = composition["Connectors"].call("front")["Requester"];
  EXPECT_EQ(requester["Port"], in);
  EXPECT_EQ(requester["ComponentPrototype"]["Type"]["Name"], "Controller");
  // `RequiredPort` is a second way to the port that `Port` gave above: the queue length of 4 and
  // `speed` are found behind it.
  const Value port = requester["RequiredPort"];
  EXPECT_EQ(port["info"].call("front")["comSpec"]["QueueLength"], 4);
  EXPECT_EQ(port["Interface"]["DataElements"].call("front"), speed);

  // `Port` has the ports of all port sets; nobody adds to it.
  EXPECT_EQ(namesIn(controller["Port"], " "), "in calls");
  EXPECT_ERROR(controller["Port"].call("append", in), "has no method 'append'");
  // `portCommSpec` and `portAnnotation` mirror `comSpec` and `annotation`: they follow what is set
  // there, are empty while nothing is, and can't be assigned.
  EXPECT_EQ(info["portCommSpec"], info["comSpec"]);
  EXPECT_TRUE(info["portAnnotation"].isEmpty());
  info["annotation"] = create("portDataReceiverPortAnnotation");
  EXPECT_EQ(info["portAnnotation"], info["annotation"]);
  EXPECT_ERROR(info["portCommSpec"] = Value(), "You cannot set a read-only property");

  // This has to come last, as the checks above need the port. Destroying it takes it out of the
  // derived list and turns the connector's reference to null, while `requester` itself stays
  // usable.
  in.call("destroy");
  EXPECT_EQ(namesIn(controller["Port"], " "), "calls");
  EXPECT_TRUE(requester["Port"].isNull());
}

// Each element is named so that the joined names tell both which ones a query picked and in what
// order.
TEST_F(Vehicle, QueriesSelectByKindInTheOrderOfTheElements) {
  const Value in = create("portDataReceiverPort", speedInterface, "in");
  const Value runnable = create("behaviorRunnable", "run", "run");
  // Appends one access of the given kind to the runnable. Each gets its own instance reference,
  // but to the same `speed` and `in`, so kind and name are what tells them apart.
  const auto addAccess = [&](const char* kind, const char* name) {
    runnable["dataAccess"].call(
        "append",
        create("behaviorFlowDataAccess", create("instanceFlowDataPortInstanceRef", speed, in),
               literal(std::string("DataAccessKind.") + kind), name));
  };
  addAccess("ExplicitReadByValue", "a");
  // The two implicit reads, `b` and `e`, are kept apart by other kinds: the query must skip `c`
  // and `d` and still answer "b e".
  addAccess("ImplicitRead", "b");
  addAccess("ImplicitWrite", "c");
  addAccess("ExplicitWrite", "d");
  addAccess("ImplicitRead", "e");
  addAccess("ExplicitReadByArg", "f");

  const Value behavior = create("behaviorApplicationComponentBehavior",
                                literal("TerminateAndRestartKind.NoSupport"), "behavior");
  for (const char* kind : {"Explicit", "Implicit", "Explicit"})
    behavior["IRV"].call("append",
                         create("behaviorIrvData", literal(std::string("IrvKind.") + kind), "",
                                std::string_view(kind[0] == 'E' ? "explicit" : "implicit")));
  // `Other` has no query of its own and must turn up in none of the results; `Pim` comes twice, to
  // show that a query returns every match.
  for (const char* kind : {"Pim", "Other", "Const", "Shared", "Pim"}) {
    const Value parameter = create("interfaceParameterData", "", "p");
    parameter["Kind"] = literal(std::string("ParameterKind.") + kind);
    // The name is read back from the kind, so the kind must be set first. It replaces the "p"
    // given at creation.
    parameter["Name"] = parameter["Kind"].call("toString");
    behavior["Parameters"].call("append", parameter);
  }

  // An access created without a kind is an `ImplicitWrite`, the first literal.
  runnable["dataAccess"].call("push_front", create("behaviorFlowDataAccess"));
  // `front` returns the element in the list, so the name sticks. Being first, it makes
  // `implicitWrite` answer "new c", not "c new".
  runnable["dataAccess"].call("front")["Name"] = "new";

  const std::tuple<Value, const char*, const char*> cases[] = {
      {runnable, "implicitWrite", "new c"},
      {runnable, "implicitRead", "b e"},
      {runnable, "explicitWrite", "d"},
      {runnable, "explicitReadByArg", "f"},
      {runnable, "explicitReadByValue", "a"},
      {behavior, "implicitIrv", "implicit"},
      {behavior, "explicitIrv", "explicit explicit"},
      {behavior, "constParam", "Const"},
      {behavior, "sharedParam", "Shared"},
      {behavior, "pimParam", "Pim Pim"},
  };
  for (const auto& [element, query, expected] : cases)
    EXPECT_EQ(namesIn(element.call(query), " "), expected) << query;

  // In a read-only model even a query is refused, so the flag must be cleared again before the
  // next one runs.
  kernelObject<K2T::Model>(model).setReadOnly(true);
  EXPECT_ERROR(runnable.call("implicitRead"), "read-only");
  kernelObject<K2T::Model>(model).setReadOnly(false);

  // The result is a list of its own: clearing it leaves the runnable's 7 accesses, six appended
  // and one pushed to the front, and the same query answers "b e" again.
  const Value reads = runnable.call("implicitRead");
  reads.call("clear");
  EXPECT_EQ(runnable["dataAccess"].call("size"), 7);
  EXPECT_EQ(namesIn(runnable.call("implicitRead"), " "), "b e");
}

TEST_F(Vehicle, ANarrowedReferenceStaysOneValue) {
  const Value in = create("portDataReceiverPort", speedInterface, "in");
  const Value reference = create("instanceFlowDataPortInstanceRef", speed, in);
  // Despite its plural name, `DataElements` holds a single value here: it equals `speed` directly,
  // without a `front`, and refuses an element of another class.
  EXPECT_EQ(reference["DataElements"], speed);
  EXPECT_ERROR(reference["DataElements"] = create("interfaceVariableData", "", "x"),
               "interface.FlowData was expected, not a");

  const Value deployment = create("manifestDdsServiceInterfaceDeployment");
  const Value instance = create("manifestDdsProvidedServiceInstance");
  instance["Deployment"] = deployment;
  EXPECT_EQ(instance["Deployment"], deployment);
}

TEST_F(Script, NativeCodeMayCreateAndDestroyElementsWhileItVisitsAll) {
  const Value package = create("commonPackage");
  // The package serves as a pattern: its shape gives the entry from which `add` creates elements
  // in a separate model.
  auto& element = kernelObject<K2T::Element>(package);
  const K2T::Ref<K2T::Model> home = new K2T::Model;
  // Plain pointers, which keep nothing alive: they are good only until their element is destroyed,
  // so the loop below drops each one right after that.
  std::vector<K2T::Element*> made;
  const auto add = [&] { made.push_back(home->create(element.shape().entry()).get()); };
  for (int i = 0; i < 1000; ++i) add();
  // Each of the 1000 elements adds one more. Exactly 2000 at the end means that elements added
  // during a visit aren't visited themselves; otherwise the walk would go on adding.
  home->forEachElement([&](K2T::Element&) { add(); });
  EXPECT_EQ(made.size(), 2000u);
  int visits = 0;
  // The first call destroys all 2000 elements, including the one being visited. The walk must keep
  // that one readable until the callback returns, and skip the rest, hence a single visit.
  home->forEachElement([&](K2T::Element& visited) {
    ++visits;
    // The newest elements first, as their memory goes at once.
    for (; !made.empty(); made.pop_back()) made.back()->destroy();
    EXPECT_TRUE(visited.isDestroyed());
  });
  EXPECT_EQ(visits, 1);
}

TEST_F(Script, LookingAtAnEmptyListLeavesNothingInTheElement) {
  const Value package = create("commonPackage");
  auto& element = kernelObject<K2T::Element>(package);
  const unsigned slot = *element.shape().findSlot("PackagedElement");
  // Counted before the sequence is asked for, so any counted object that the look leaves behind
  // would raise the number.
  const auto objects = K2T::ReferenceCountingIntf::live;
  EXPECT_EQ(element.sequence(slot)->size(), 0);
  EXPECT_EQ(K2T::ReferenceCountingIntf::live, objects);
  element.destroy();
  EXPECT_THROW(element.sequence(slot), K2T::Exception);
}

TEST_F(Script, AModelIsFoundUnderItsPresentUriOnly) {
  K2T::ModelCache& cache = K2T::ModelCache::instance();
  K2T::Model* const bound = &kernelObject<K2T::Model>(model);
  // A copy, as the old URI is still needed after the model has been given others.
  const std::u16string first = bound->uri();
  EXPECT_EQ(cache.find(first), bound);
  bound->setUri(u"speed");
  EXPECT_EQ(cache.find(u"speed"), bound);
  // Binding replaces the URI that the model had: it moves to `control`, and neither `first` nor
  // `speed` leads to it any longer.
  cache.bindModel(u"control", *bound);
  EXPECT_EQ(cache.find(u"control"), bound);
  EXPECT_FALSE(cache.find(first));
  EXPECT_FALSE(cache.find(u"speed"));
  // A model without a URI isn't found by one that it gets later.
  const K2T::Ref<K2T::Model> unbound = new K2T::Model;
  unbound->setUri(u"speed");
  EXPECT_FALSE(cache.find(u"speed"));
  // Another model takes the URI over, and keeps it when this one goes.
  Value gone = call("Factory.createNewModel");
  cache.bindModel(u"control", kernelObject<K2T::Model>(gone));
  cache.bindModel(u"control", *bound);
  // Lets go of the model that held `control` in between. Its end must not remove the entry, which
  // belongs to `bound` again.
  gone = {};
  EXPECT_EQ(cache.find(u"control"), bound);
}

TEST_F(Script, SequencesOfTextsAndLiteralsAreValuesToo) {
  const Value process = create("manifestProcess");
  const Value modes = process["LogTraceLogMode"];
  const Value file = call("manifest.LogTraceLogModeEnum.File");
  // `modes` is tied to the process: what is appended to it shows when the property is read anew.
  modes.call("append", file);
  EXPECT_EQ(process["LogTraceLogMode"].call("front"), file);
  EXPECT_EQ(process.call("asImmutable")["LogTraceLogMode"].className(),
            "Kestrix.metamodel.orvanta.manifest.ImmutableSequenceOfLogTraceLogModeEnum");

  const Value texts = create("variantSystemConstValue")["ValueVariationPoint"];
  EXPECT_EQ(texts.className(), "K2T.SequenceOfString");
  for (const char* text : {"a", "b", "a"}) texts.call("append", text);
  EXPECT_EQ(texts.call("removeAll", "c"), 0);
  // Both copies of "a" go and "b" is left alone in the list, at position 1: `at` counts from one.
  EXPECT_EQ(texts.call("removeAll", "a"), 2);
  // What was only looked for, or taken out, takes no memory.
  for (const char16_t* text : {u"a", u"c"})
    EXPECT_FALSE(kernelObject<K2T::Model>(model).findText(text));
  EXPECT_EQ(texts.call("at", 1), "b");
}

}  // namespace
