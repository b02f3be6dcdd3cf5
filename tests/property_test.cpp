// Reading and writing the values of elements, and who holds what.
#include <cmath>
#include <functional>
#include <sstream>

#include "tests/script.h"

namespace {

// A required property has a value from the start, so it reads as 0, false or a first literal
// without any assignment.
TEST_F(Script, RequiredValuesReadAsZeroUntilTheyAreSet) {
  const Value error = create("commonApplicationError");
  EXPECT_EQ(error["errorCode"], 0);
  error["errorCode"] = -1;
  EXPECT_EQ(error["errorCode"], -1);
  // An array of one element counts as that element: it is accepted for a scalar property, and the
  // value read back equals both the array and the plain number.
  error["errorCode"] = Value::array({-1});
  EXPECT_EQ(error["errorCode"], Value::array({-1}));
  EXPECT_ERROR(error["errorCode"] = "x",
               "'errorCode' takes a value of type int32 scalar, not the text 'x'");
  EXPECT_ERROR(error["errorCode"] = 0.5, "'errorCode' takes a value of type int32 scalar");
  // 3e9 is a whole number but lies above 2147483647, so it fails on its range where 0.5 fails on
  // its fraction.
  EXPECT_ERROR(error["errorCode"] = 3e9, "'errorCode' takes a value of type int32 scalar");
  // The three refused assignments leave the property as it was: it still holds the -1 from the
  // array.
  EXPECT_EQ(error["errorCode"], -1);

  const Value base = create("commonReferenceBase");
  EXPECT_EQ(base["IsDefault"], false);
  base["IsDefault"] = true;
  EXPECT_EQ(base["IsDefault"], true);

  const Value event = create("behaviorTimingEvent", 0.25, "tick");
  EXPECT_EQ(event["Period"], 0.25);
  EXPECT_EQ(create("interfaceFlowData")["SwCalibrationAccess"].call("toString"), "NotAccessible");
}

TEST_F(Script, MessagesNameWhatIsWrongAndWhatMayHaveBeenMeant) {
  const Value component = create("componentAtomicComponent"), event = create("behaviorTimingEvent");
  // Names are compared with their case, so 'name' finds nothing. A name that differs only in case
  // is close enough to be suggested.
  EXPECT_ERROR(Value(component["name"]), "has no property 'name'. Did you mean 'Name'?");
  EXPECT_ERROR(component.call("isValid"), "has no method 'isValid'. Did you mean 'isvalid'?");
  // Hidden methods aren't suggested.
  EXPECT_ERROR(component.call("getMetaTyp"), "has no method 'getMetaTyp'. There are MetaClass, ");
  // The step that fails is the one through 'Behavior', so the message names this unset property
  // and not the 'Name' that was to be written.
  EXPECT_ERROR(component["Behavior"]["Name"] = "x",
               "'Behavior' of a Kestrix.metamodel.orvanta.component.AtomicComponent is not set");
  EXPECT_ERROR(component["Behavior"].call("destroy"),
               "'Behavior' of a Kestrix.metamodel.orvanta.component.AtomicComponent is not set: "
               "Assertion failed: Cannot access NULL ref. Use isValid()");
  EXPECT_ERROR(
      create("portDataSenderPortAnnotation")["limitKind"].call("toString"),
      "'limitKind' of a Kestrix.metamodel.orvanta.port.DataSenderPortAnnotation is not set");
  // A text isn't converted to a literal. One that resembles a literal gets a suggestion that can
  // be pasted into a script; "Both" below resembles none, so all the literals are listed and the
  // first is written out as a call.
  EXPECT_ERROR(create("behaviorFlowDataAccess")["Kind"] = "implicitRead",
               "not the text 'implicitRead'. Did you mean "
               "host.call(\"Kestrix.metamodel.orvanta.behavior.DataAccessKind.ImplicitRead\")?");
  EXPECT_ERROR(create("behaviorFlowDataAccess")["Kind"] = "Both",
               ". There are ImplicitWrite, ImplicitRead, ExplicitWrite, ExplicitReadByArg, "
               "ExplicitReadByValue. The first one is "
               "host.call(\"Kestrix.metamodel.orvanta.behavior.DataAccessKind.ImplicitWrite\")");
  // The argument is a property that is not set, so `append` receives a null reference and refuses
  // it instead of adding an empty entry.
  EXPECT_ERROR(component["portGroup"].call("append", component["Behavior"]),
               "port.PortGroup was expected, not a null reference");
  // Positions count from 1, so 1 is the first position that an empty list lacks.
  EXPECT_ERROR(component["ClientPorts"].call("at", 1), "'ClientPorts' has 0");
  // The list refuses a port of another class, and the message looks among the element's other
  // lists for one that accepts it.
  EXPECT_ERROR(component["ClientPorts"].call("append", create("portServerPort")),
               "; 'ServerPorts' takes it");
  EXPECT_ERROR(create("commonPackage")["PackagedElement"].call("append", create("commonPackage")),
               "'NestedPackage' takes it");
  EXPECT_ERROR(event["StartOnEvent"].text(), "'StartOnEvent' of a Kestrix.metamodel.orvanta.b");
  EXPECT_ERROR(create("portClientPort", component, "x"), "aInterface: ");
  // The second call to createNewModel makes a model apart from the fixture's. The reference has
  // the right class, and is refused only because the two models differ.
  EXPECT_ERROR(
      create("componentAtomicComponent",
             call("instance.ComponentInstanceRef", call("Factory.createNewModel")), "x"),
      "'instanceMapping': The Kestrix.metamodel.orvanta.instance.ComponentInstanceRef belongs to "
      "another model");
  // `size` needs a list to work on. Called by its full name without one, it has empty parentheses
  // to report as its arguments.
  EXPECT_ERROR(call("common.SequenceOfPackage.size"), "No 'size' takes ()");
  EXPECT_ERROR(factory.call("createFromString", "clientport"), "Did you mean 'port.ClientPort'?");
  EXPECT_ERROR(call("Factory.createFromString", "x"), "without an object to call it on");
  EXPECT_ERROR(call("behavior.IrvKind.fromString", "x"), "There are Implicit, Explicit");
  EXPECT_ERROR(call("behavior.IrvKind.fromString", "implicit"), "Did you mean 'Implicit'?");
  EXPECT_ERROR(call("behavior.IrvKind.implicit"), "Did you mean 'Implicit'?");
  // Literals are looked up by name and not constructed. With a literal's name among the arguments
  // the message can suggest the right call; without one, as in the next check, it lists the
  // literals.
  EXPECT_ERROR(
      call("behavior.IrvKind", model, "Explicit"),
      "has no constructor. Did you mean host.call(\"Kestrix.metamodel.orvanta.behavior.IrvK");
  EXPECT_ERROR(call("behavior.IrvKind"), "has no constructor. There are Implicit, Explicit. The f");
  EXPECT_ERROR(call("behavior.IrvKind.Neither"),
               "has no literal 'Neither'. There are Implicit, Ex");
  // The misspelled part may be the package as well as the class: here it is 'behaviour', and
  // further down 'comon'.
  EXPECT_ERROR(call("behaviour.IrvKind.Implicit"),
               "Did you mean 'Kestrix.metamodel.orvanta.behavi");
  EXPECT_ERROR(call("common"), "orvanta.common' is a package");
  EXPECT_ERROR(call("comon.Package"), "Did you mean 'Kestrix.metamodel.orvanta.common.Package'?");
  // Nothing is similar enough to 'shortName' to be suggested, so the message lists the properties
  // that exist.
  EXPECT_ERROR(Value(component["shortName"]), "'shortName'. There are Behavior, instanceMapping, ");
  // Properties and methods are looked up apart from each other. A name that exists only as the
  // other kind is reported as such, in both directions.
  EXPECT_ERROR(Value(component["Port"]["size"]), "no property 'size', but a method of that name");
  EXPECT_ERROR(component.call("Port"), "no method 'Port', but a property of that name");
  EXPECT_ERROR(component.call("AtomicComponent"), "has no method 'AtomicComponent'");
  // 'Port' shows ports of several classes but can't be changed itself, so the message leads to the
  // list that takes this class.
  EXPECT_ERROR(component["Port"].call("append", create("portClientPort")),
               "has no method 'append'; that of 'ClientPorts' takes it");
  EXPECT_ERROR(component["ClientPorts"] = component, "Change its list, with 'append' for example");
}

// One `Member` is used on an event, then on a list whose class lacks the name, then on the event
// again. Whatever is remembered about a name for one class must not be applied to another, and a
// failed lookup must not spoil the next one that should succeed.
TEST_F(Script, ALineThatFailedOnOneElementWorksOnTheNext) {
  const Value event = create("behaviorTimingEvent", 0.25, "tick");
  const Value modes = event["DisabledMode"];
  const hobs::Member period = "Period", isValid = "isvalid";
  EXPECT_EQ(event[period], 0.25);
  EXPECT_EQ(event.call(isValid), true);
  EXPECT_ERROR(modes[period], "has no property 'Period'");
  EXPECT_ERROR(modes.call(isValid), "has no method 'isvalid'");
  EXPECT_EQ(event[period], 0.25);
  EXPECT_EQ(event.call(isValid), true);
}

TEST_F(Script, OptionalNumbersTakeWhateverArrayHoldsAFittingNumber) {
  const Value group = create("commonModeDeclarationGroup");
  const auto value = group["OnTransitionValue"];
  EXPECT_TRUE(value.isEmpty());
  // The number 1 is offered in each array type in turn. Emptying the property between the rounds
  // makes sure that the 1 read back comes from this round's assignment.
  for (auto type : {hvClass::Logical, hvClass::Double, hvClass::Single, hvClass::Int8,
                    hvClass::Int16, hvClass::Int32, hvClass::Int64}) {
    group["OnTransitionValue"] = Value::array({1}, type);
    EXPECT_EQ(group["OnTransitionValue"], 1);
    group["OnTransitionValue"] = Value();
    EXPECT_TRUE(group["OnTransitionValue"].isEmpty());
  }
  group["OnTransitionValue"] = 7;
  // Arrays of one element and empty ones are accepted above; three elements are too many even
  // though each of them would fit.
  EXPECT_ERROR(group["OnTransitionValue"] = Value::array({1, 2, 3}), "Too many elements");
  EXPECT_ERROR(group["OnTransitionValue"] = 0.5, "0.5");
  // This is one more than 2147483647, the largest int32.
  EXPECT_ERROR(group["OnTransitionValue"] = 2147483648.0, "can't hold the number 2147483648");
  EXPECT_ERROR(group["OnTransitionValue"] = "12", "A number was expected, not the text '12'");
  // Even a text that consists of digits is not converted to a number.
  EXPECT_ERROR(group["OnTransitionValue"] = "7", "A number was expected, not the text '7'");
  // None of the five refused assignments has replaced the 7.
  EXPECT_EQ(group["OnTransitionValue"], 7);

  const Value base = create("commonReferenceBase");
  EXPECT_TRUE(base["BaseIsThisPackage"].isEmpty());
  base["BaseIsThisPackage"] = true;
  EXPECT_EQ(base["BaseIsThisPackage"], true);
  // Checks the form besides the value: an optional logical comes back as a logical and not as a
  // number.
  EXPECT_EQ(base["BaseIsThisPackage"].read().form(), hobs::Form::Logical);
}

TEST_F(Script, TextsKeepEveryCharacterAndAreUnsetByTheEmptyOne) {
  const Value package = create("commonPackage");
  // The texts are plain ASCII, characters of two, three and four UTF-8 bytes, and a longer one.
  // U+1F697 lies beyond U+FFFF and would take two units in UTF-16.
  for (const char* text :
       {"plain", "Stra\u00dfe \u6f22\U0001F697", "a much longer text than fits inside"}) {
    package["category"] = text;
    EXPECT_EQ(package["category"], text);
  }
  package["category"] = "";
  EXPECT_EQ(package["category"], "");
  // To a script an empty text and an unset one look the same, so the kernel's own element is asked
  // whether the slot holds a text at all.
  const auto& element = kernelObject<K2T::Element>(package);
  EXPECT_FALSE(element.text(*element.shape().findSlot("category")));
  EXPECT_ERROR(package["category"] = 5, "A text was expected, not the number 5");
  // A text that an element must have can be empty, too.
  package["Name"] = Value();
  EXPECT_EQ(package["Name"], "");
}

TEST_F(Script, EnumerationPropertiesRefuseWhatTheyCannotHold) {
  // 'SectionType' is optional: it starts empty, and an empty value unsets it again.
  // 'ArxmlFilePackaging' below must have a value and refuses the same assignment.
  const Value method = create("commonSwAddrMethod");
  const Value code = call("behavior.SectionTypeKind.Code");
  EXPECT_TRUE(method["SectionType"].isEmpty());
  method["SectionType"] = code;
  EXPECT_EQ(method["SectionType"], code);
  method["SectionType"] = Value();
  EXPECT_TRUE(method["SectionType"].isEmpty());

  // `Domain` belongs to the foundation package, which is not below orvanta. The fixture's `call`
  // would put the wrong prefix before it, so the host is called with the full name.
  const Value domain = host.call("Kestrix.metamodel.foundation.Domain", model);
  const Value autosar = call("common.AUTOSAR", model, "a", "b", "c", "d", "e", domain, "f");
  // Nobody has set the packaging yet: a required enumeration starts with a literal, here Modular.
  EXPECT_EQ(autosar["ArxmlFilePackaging"], call("common.ArxmlFilePackagingKind.Modular"));
  autosar["ArxmlFilePackaging"] = call("common.ArxmlFilePackagingKind.SingleFile");
  EXPECT_ERROR(autosar["ArxmlFilePackaging"] = Value(), "'ArxmlFilePackaging': It needs a value");
  // A literal has to come from the property's own enumeration. The message names the one it came
  // from.
  EXPECT_ERROR(autosar["ArxmlFilePackaging"] = code, "behavior.SectionTypeKind");
  // The text is refused although it is spelled exactly like a literal of this enumeration.
  EXPECT_ERROR(autosar["ArxmlFilePackaging"] = "Modular", "not the text 'Modular'");
  // SingleFile has survived the attempts with an empty value, a foreign literal and a text.
  EXPECT_EQ(autosar["ArxmlFilePackaging"].call("toString"), "SingleFile");
}

TEST_F(Script, ReferencesAreCheckedAgainstTheNarrowestType) {
  const Value clientServer = create("interfaceClientServerInterface", false, "Calls");
  const Value senderReceiver = create("interfaceSenderReceiverInterface", false, "Data");
  const Value port = create("portClientPort", clientServer, "port");
  // `Interface` redefines the `Type` of all ports: they are one value.
  EXPECT_EQ(port["Type"], clientServer);
  // The assignment goes through the wider name `Type`, but the value is shared with `Interface`,
  // so the narrower class decides. A sender-receiver interface is refused here too.
  EXPECT_ERROR(port["Type"] = senderReceiver,
               "interface.ClientServerInterface was expected, not a "
               "Kestrix.metamodel.orvanta.interface.SenderReceiverInterface");
  EXPECT_ERROR(port["Interface"] = "Calls",
               "interface.ClientServerInterface was expected, not the text 'Calls'");
  // A model is no element at all, and the message names its kernel class. The next check does the
  // same with an object that describes the class ClientPort.
  EXPECT_ERROR(port["Interface"] = model, "not a K2T.Model");
  EXPECT_ERROR(port["Interface"] = call("port.ClientPort.MetaProperty"), "ClientPortMetaProperty");
  // Unsetting works through either name, and shows under the other one.
  port["Type"] = Value();
  EXPECT_TRUE(port["Interface"].isNull());

  // What the read-only view refers to is read-only too.
  port["Interface"] = clientServer;
  EXPECT_EQ(port.call("asImmutable")["Interface"], clientServer.call("asImmutable"));
}

TEST_F(Script, AnElementHasOneHolder) {
  const Value package = create("commonPackage", "Outer");
  // `inner` goes into `package` below, which later makes putting `package` into `inner` a cycle.
  const Value inner = create("commonPackage", "Inner");
  const Value group = create("commonModeDeclarationGroup", "Modes");
  EXPECT_TRUE(group["Owner"].isNull());
  package["NestedPackage"].call("append", inner);
  package["PackagedElement"].call("append", group);
  EXPECT_EQ(group["Owner"], package);
  // Another package can't take the group while the first one holds it.
  const char* const held =
      "common.ModeDeclarationGroup 'Modes' is in 'PackagedElement' of the "
      "Kestrix.metamodel.orvanta.common.Package 'Outer'; take it out there first";
  EXPECT_ERROR(inner["PackagedElement"].call("append", group), held);
  package["PackagedElement"].call("clear");
  // Clearing the list doesn't destroy the group. It only loses its owner, and that is what lets
  // `inner` take it on the next line.
  EXPECT_TRUE(group["Owner"].isEmpty());
  inner["PackagedElement"].call("append", group);
  EXPECT_EQ(group["Owner"], inner);
  // Outer already holds Inner, so Inner holding Outer would close a circle of owners. The next
  // check is the shortest such circle, a package in itself.
  EXPECT_ERROR(inner["NestedPackage"].call("append", package), "can't be a part of itself");
  EXPECT_ERROR(package["NestedPackage"].call("append", package), "can't be a part of itself");
  // `Owner` follows from the list or property that holds the element. It changes by moving the
  // element and can't be assigned.
  EXPECT_ERROR(group["Owner"] = package, "You cannot set a read-only property");
  EXPECT_ERROR(
      package["PackagedElement"] = group,
      "You cannot set a multi-valued property. Change its list, with 'append' for example");
  const Value component = create("componentAtomicComponent");
  // Both kinds of list refuse an assignment, but only a list that can be changed gets the advice
  // to use 'append'. 'Port' and the lists of a read-only view can't be changed, so there the
  // advice would mislead.
  const char* const fixed = "You cannot set a multi-valued property. Its list can only be read";
  EXPECT_ERROR(component["Port"] = group, fixed);
  EXPECT_ERROR(component.call("asImmutable")["ClientPorts"] = group, fixed);

  // A property for a single part releases the part it held when it gets another one. `first` is
  // therefore without an owner afterwards, while `second` can't go elsewhere until the property is
  // unset.
  const Value first = create("commonAdminData");
  Value second = create("commonAdminData");
  package["adminData"] = first;
  package["adminData"] = second;
  EXPECT_TRUE(first["Owner"].isEmpty());
  EXPECT_ERROR(inner["adminData"] = package["adminData"], "take it out there first");
  EXPECT_ERROR(create("commonModeDeclarationGroup")["adminData"] = second, "'adminData' of the");
  // The two attempts to put `second` elsewhere have not taken it from its holder.
  EXPECT_EQ(package["adminData"], second);
  package["adminData"] = package["adminData"];
  package["adminData"] = Value();
  // This works only because `package` has given `second` up on the line before.
  inner["adminData"] = second;
  EXPECT_EQ(second["Owner"], inner);
  // Destroying alone isn't enough for this check: the script's variable would still keep the
  // memory. It is emptied too, so that the next element can get the same memory.
  second.call("destroy");
  second = {};
  // This new element takes the memory of the destroyed one.
  create("commonAdminData");
  // If the property went by the address alone, it would now show the new element as its part.
  EXPECT_TRUE(inner["adminData"].isEmpty());

  // A part can't be in two properties of the same element either.
  const Value runnable = create("behaviorRunnable"), access = create("behaviorIrvAccess");
  runnable["irvRead"].call("append", access);
  // The one holder is a property and not just an element: even within the same runnable the access
  // has to leave 'irvRead' first.
  EXPECT_ERROR(runnable["irvWrite"].call("append", access), "is in 'irvRead' of the");
  runnable["irvRead"].call("clear");
  runnable["irvWrite"].call("append", access);
  access.call("destroy");
  // A destroyed part leaves the list that held it, so no entry for a dead element remains.
  EXPECT_EQ(runnable["irvWrite"].call("size"), 0);
}

TEST_F(Script, DestroyedElementsVanishWithTheirParts) {
  const Value package = create("commonPackage", "Parts");
  const Value group = create("commonModeDeclarationGroup", "Modes");
  const Value mode = create("commonModeDeclaration", "On");
  const Value map = create("commonModeRequestTypeMap");
  package["PackagedElement"].call("append", group);
  // This list is fetched before the group is destroyed, to see below what a list does that
  // outlives its element.
  const Value modes = group["Mode"];
  modes.call("append", mode);
  // The map only refers to the group and doesn't hold it. Destroying the group has to unset this
  // reference as well.
  map["ModeGroupType"] = group;
  group.call("destroy");
  EXPECT_EQ(group.call("isvalid"), false);
  // The mode was never destroyed by name. It went with the group that held it.
  EXPECT_EQ(mode.call("isvalid"), false);
  EXPECT_EQ(package["PackagedElement"].call("size"), 0);
  EXPECT_TRUE(map["ModeGroupType"].isNull());
  EXPECT_ERROR(map["ModeGroupType"]["Name"], "'ModeGroupType' of a Kestrix");
  EXPECT_ERROR(Value(mode["Name"]), "has been destroyed");
  EXPECT_ERROR(mode["Name"] = "Off", "has been destroyed");
  EXPECT_ERROR(mode.call("destroy"), "has been destroyed");
  // Two things are wrong here, the read-only view and the destroyed element. The view is what gets
  // reported.
  EXPECT_ERROR(mode.call("asImmutable")["Name"] = "Off", "through the read-only");
  EXPECT_ERROR(modes.call("size"), "has been destroyed");
  EXPECT_ERROR(map["ModeGroupType"] = group, "has been destroyed");

  const Value ports = create("portPortGroup")["outerPort"], port = create("portClientPort");
  // The list of a port group only refers to its ports, so it may name one twice. It has three
  // entries now; destroying `port` takes out both of its entries and leaves 1.
  for (const Value& listed : {port, create("portClientPort"), port}) ports.call("append", listed);
  port.call("destroy");
  EXPECT_EQ(ports.call("size"), 1);
}

TEST_F(Script, MemoryOfDestroyedElementsIsUsedAgainOnceNobodyNeedsIt) {
  const Value group = create("portPortGroup"), references = group["outerPort"];
  const Value reference = create("instanceOperationPortInstanceRef");
  const Value first = create("portClientPort");
  // Counts the live kernel objects once the objects that stay for the whole test exist, so that
  // later growth comes from the rounds.
  const auto before = K2T::ReferenceCountingIntf::live;
  for (int round = 0; round < 1000; ++round) {
    const Value port = create("portClientPort");
    // The port of the round before was destroyed while this property referred to it. The new port
    // may have taken its memory and must not appear here.
    EXPECT_TRUE(reference["Port"].isEmpty());
    // None of the references made here keeps the memory of the destroyed port.
    reference["Port"] = port;
    references.call("append", port);
    call("port.SequenceOfPort.make", model).call("append", port);
    // Other ways to refer to the port are tried as well: a list that the script made, one that
    // takes each element once, and a part of the port's own.
    const Value found = call("port.SequenceOfPort.makeUnique", model);
    for (int time = 0; time < 2; ++time) found.call("append", port);
    port["desc"] = create("documentationMultiLanguageOverviewParagraph");
    port.call("destroy");
    EXPECT_EQ(port.call("isvalid"), false);
    EXPECT_TRUE(reference["Port"].isEmpty());
    EXPECT_EQ(references.call("size"), 0);
  }
  // One object left behind in each round would add 1000. The small allowance is for memory that is
  // kept until its next use.
  EXPECT_LE(K2T::ReferenceCountingIntf::live, before + 4);

  // Port groups that refer to each other, or to themselves, can be destroyed in any order.
  for (int round = 0; round < 10; ++round) {
    const Value component = create("componentAtomicComponent");
    for (const char* name : {"a", "b"}) {
      component["portGroup"].call("append", create("portPortGroup", name));
      // After "a" is added it refers to itself; after "b" is added both refer to "b". So the
      // references are a to a, a to b and b to b when the component is destroyed.
      for (int place = 1; place <= component["portGroup"].call("size").number(); ++place)
        component["portGroup"].call("at", place)["innerGroup"].call(
            "append", component["portGroup"].call("back"));
    }
    component.call("destroy");
    // Checks the whole model after each round, so that damage is noticed in the round that causes
    // it.
    expectSound(kernelObject<K2T::Model>(model));
  }

  // Reading an empty list leaves no kernel object behind.
  const Value fresh = create("portClientPort");
  const auto unseen = K2T::ReferenceCountingIntf::live;
  EXPECT_EQ(fresh["info"].call("size"), 0);
  EXPECT_EQ(K2T::ReferenceCountingIntf::live, unseen);

  // While a script holds a destroyed element, no new element takes its memory.
  first.call("destroy");
  // Ten new ports give the allocator enough occasions to hand out the memory of `first`. If it
  // did, `first` could answer for a living port.
  for (int count = 0; count < 10; ++count) create("portClientPort");
  EXPECT_EQ(first.call("isvalid"), false);
}

TEST_F(Script, NumbersAreTakenUpToTheirLimits) {
  const Value group = create("commonModeDeclarationGroup"),
              error = create("commonApplicationError");
  for (double limit : {2147483647.0, -2147483648.0}) {
    group["OnTransitionValue"] = limit;
    error["errorCode"] = limit;
    EXPECT_EQ(group["OnTransitionValue"], limit);
    EXPECT_EQ(error["errorCode"], limit);
    // One step outwards from each limit: 2147483647 becomes 2147483648, and -2147483648 becomes
    // -2147483649.
    const double beyond = limit + (limit > 0 ? 1 : -1);
    EXPECT_ERROR(group["OnTransitionValue"] = beyond, "'OnTransitionValue': It can't hold");
    EXPECT_ERROR(error["errorCode"] = beyond, "'errorCode' takes a value of type int32");
  }
  const Value resources = create("manifestResourceGroup");
  // This property is no int32: it keeps a fraction, and 5e9 is above the int32 limit.
  for (double usage : {0.5, 5e9}) {
    resources["MemUsage"] = usage;
    EXPECT_EQ(resources["MemUsage"], usage);
  }
  // NaN is neither true nor false, so a logical property has no value for it.
  EXPECT_ERROR(create("commonReferenceBase")["BaseIsThisPackage"] = std::nan(""), "can't hold");
}

TEST_F(Script, AReadOnlyModelCanBeReadAndNothingElse) {
  const Value package = create("commonPackage", "a"), nested = package["NestedPackage"];
  // A list of the script's own, which is not a property of any element.
  const Value own = call("common.SequenceOfPackage.make", model);
  const Value other = create("commonPackage"), data = create("commonAdminData");
  const Value group = create("commonModeDeclarationGroup");
  nested.call("append", create("commonPackage", "b"));
  own.call("append", package);
  // Everything that the changes below use has been made by now, so each of them can fail only
  // because of the change itself.
  kernelObject<K2T::Model>(model).setReadOnly(true);
  EXPECT_EQ(nested.call("front")["Name"], "b");
  // Each function makes one change, through a list, a property or `destroy`. They are kept as
  // functions because they must run inside the check that catches their errors.
  const std::function<void()> changes[] = {
      [&] { nested.call("clear"); },
      [&] { nested.call("pop_back"); },
      [&] { nested.call("pop_front"); },
      [&] { nested.call("erase", 1); },
      [&] { nested.call("erase", nested.call("begin"), nested.call("end")); },
      [&] { nested.call("removeAll", nested.call("front")); },
      [&] { nested.call("insert", 1, other); },
      [&] { nested.call("replace", 1, other); },
      [&] { package["Name"] = "c"; },
      [&] { package["Name"] = ""; },
      [&] { package["adminData"] = data; },
      [&] { group["OnTransitionValue"] = 1; },
      [&] { group["OnTransitionValue"] = Value(); },
      [&] { package.call("destroy"); },
  };
  for (const auto& change : changes) EXPECT_ERROR(change(), "The model is read-only");
  // Emptying the script's own list changes no element of the model, so it is allowed even now.
  own.call("clear");
  kernelObject<K2T::Model>(model).setReadOnly(false);
}

TEST_F(Script, SeveralValuesAreNeverTakenForOne) {
  const Value one = create("commonAdminData"), other = create("commonAdminData");
  // An array of one counts as its element. From two on, taking the first one would hide a mistake,
  // so every use below has to be an error.
  const Value package = create("commonPackage"), both = Value::array({one, other});
  const Value literal = call("behavior.SectionTypeKind.Code");
  const Value method = create("commonSwAddrMethod"), elements = package["NestedPackage"];
  const Value packages = Value::array({create("commonPackage"), create("commonPackage")});
  const char* const expected = "not an array of 2 objects";
  EXPECT_ERROR(package["adminData"] = both, expected);
  EXPECT_ERROR(method["SectionType"] = Value::array({literal, literal}), expected);
  EXPECT_ERROR(call("behavior.SequenceOfSectionTypeKind.make", model)
                   .call("append", Value::array({literal, literal})),
               expected);
  EXPECT_ERROR(elements.call("append", packages), expected);
  EXPECT_ERROR(elements.call("insert", 1, packages), expected);
  // `insert` takes a position or an iterator, and both ways have to refuse the array.
  EXPECT_ERROR(elements.call("insert", elements.call("begin"), packages), expected);
  EXPECT_ERROR(create("commonReferenceBase", true, "", packages), expected);
  EXPECT_ERROR(call("common.ReferenceBase", model, true, "", packages), expected);
  EXPECT_ERROR(create("commonReferenceBase")["IsDefault"] = std::nan(""), "'IsDefault'");
  // The rule holds for the object a line works on as well as for its arguments: reading, writing
  // and calling a method on two objects fail alike.
  EXPECT_ERROR(Value(both["Owner"]), expected);
  EXPECT_ERROR(packages["Name"] = "x", expected);
  EXPECT_ERROR(packages.call("destroy"), expected);
  EXPECT_ERROR(call("common.Package.cast", packages), expected);
  EXPECT_ERROR(call("common.Package", Value::array({model, model})), expected);
  // The refused assignments and insertions have left nothing behind, not even the first of the two
  // objects.
  EXPECT_TRUE(package["adminData"].isEmpty());
  EXPECT_EQ(elements.call("size"), 0);
}

TEST_F(Script, WhatIsNotSetReadsAsEmptyWhateverItsType) {
  // Each case has a class, one of its optional properties and a value that fits. Together they
  // cover a number, a logical, a text, a literal, a part and a reference.
  const std::tuple<const char*, const char*, Value> cases[] = {
      {"commonModeDeclarationGroup", "OnTransitionValue", 5},
      {"commonReferenceBase", "BaseIsThisPackage", true},
      {"commonPackage", "category", "text"},
      {"commonSwAddrMethod", "SectionType", call("behavior.SectionTypeKind.Code")},
      {"commonPackage", "adminData", create("commonAdminData")},
      {"commonModeRequestTypeMap", "ModeGroupType", create("commonModeDeclarationGroup")},
  };
  for (const auto& [className, property, value] : cases) {
    const Value element = create(className);
    EXPECT_TRUE(element[property].isEmpty()) << property;
    // Two elements that have nothing set agree with each other, although each read may make a new
    // object or array.
    EXPECT_EQ(element[property], create(className)[property]);
    element[property] = value;
    EXPECT_EQ(element[property], value);
    element[property] = Value();
    EXPECT_EQ(element[property], Value()) << property;
    // A null reference of any class unsets a property, unless the property is a number or a
    // logical.
    if (value.isNumber()) continue;
    element[property] = value;
    // A new port has no interface, so this is a null reference whose class has nothing to do with
    // the property. That must not lead to a type error.
    element[property] = create("portClientPort")["Interface"];
    EXPECT_TRUE(element[property].isEmpty()) << property;
  }
}

TEST_F(Script, OperatorsAskAnObjectThatHasAnAnswer) {
  const Value ports = create("componentAtomicComponent")["ClientPorts"];
  EXPECT_TRUE(ports.isEmpty());
  // The list is empty but it is there, so it isn't the same as no value.
  EXPECT_FALSE(ports == Value());
  // Each call makes another iterator object. They are equal because the objects are asked, and not
  // because they are one object.
  EXPECT_TRUE(ports.call("begin") == ports.call("end"));
  ports.call("append", create("portClientPort"));
  EXPECT_FALSE(ports.isEmpty());
  EXPECT_FALSE(ports.call("begin") == ports.call("end"));
  const Value literal = call("behavior.IrvKind.Explicit");
  std::ostringstream printed;
  printed << literal;
  EXPECT_EQ(printed.str(), "Explicit");
  // Operators don't call `eq` or `isEmpty` on an array of several objects: it equals no single
  // object, and it isn't empty.
  EXPECT_FALSE(Value::array({literal, literal}) == literal);
  EXPECT_FALSE(literal == Value::array({literal, literal}));
  EXPECT_FALSE(Value::array({Value(create("portClientPort")["info"]), ports}).isEmpty());
}

TEST_F(Script, TheModelRootShowsItsPackagesInOnePlace) {
  const Value root = create("commonAUTOSAR");
  const Value package = create("commonPackage", "Parts");
  root["NestedPackage"].call("append", package);
  EXPECT_EQ(package["Owner"], root);
  // A plain package has this property. The root leaves it out, so its packages appear only in
  // 'NestedPackage'.
  EXPECT_ERROR(Value(root["PackagedElement"]), "has no property 'PackagedElement'");
}

TEST_F(Script, PropertySequencesAreLiveAndKeepTheirElement) {
  // No variable holds the group, only its list. The list has to keep the group alive until `Owner`
  // brings it back below.
  Value modes = create("commonModeDeclarationGroup", "Modes")["Mode"];
  EXPECT_EQ(modes.className(), "Kestrix.metamodel.orvanta.common.SequenceOfModeDeclaration");
  const Value on = create("commonModeDeclaration", "On");
  modes.call("append", on);
  const Value group = on["Owner"];
  // Reading the property again gives a list that equals the first, and it shows what was appended
  // through that one.
  EXPECT_EQ(group["Mode"], modes);
  EXPECT_EQ(group["Mode"].call("front"), on);

  // The list of a read-only view has its own class, which gives out read-only elements and simply
  // lacks the methods that change a list.
  const Value fixed = group.call("asImmutable")["Mode"];
  EXPECT_EQ(fixed.className(),
            "Kestrix.metamodel.orvanta.common.ImmutableSequenceOfImmutableModeDeclaration");
  EXPECT_EQ(fixed.call("at", 1), on.call("asImmutable"));
  EXPECT_ERROR(fixed.call("append", on), "has no method 'append'");
  EXPECT_ERROR(modes.call("append", group), "common.ModeDeclaration was expected, not a");
  // An object of the wrong class gets the class that was expected. A text fits no form of 'append'
  // at all, so here the message lists the forms.
  EXPECT_ERROR(modes.call("append", "On"), "No 'append' takes (the text 'On'). There is append(");
}

}  // namespace
