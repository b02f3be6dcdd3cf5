// What every class offers: views, casts, types, meta-properties, the methods of the root, and what
// other libraries add.
#include "platform/host/package.h"
#include "platform/host/ready_descriptions.h"
#include "platform/kernel/extensions.h"
#include "tests/script.h"

namespace {

using hobs::HOBClass;
using hobs::HOBValue;

// The prefix of the full class names. `className()`, `HOBClass::get` and the extension registry
// deal in full names, so `root + "common.Package"` stands for
// Kestrix.metamodel.orvanta.common.Package, while names given to `call` start at the package. The
// final dot belongs to the prefix.
const std::string root = "Kestrix.metamodel.orvanta.";

// Going from one view to the other and back must end at the value it began with. Scripts can
// therefore compare elements with `==`, however they came by them.
TEST_F(Script, AnElementIsOneObjectInEachView) {
  const Value package = create("commonPackage", "Parts");
  const Value readOnly = package.call("asImmutable");
  EXPECT_EQ(package.className(), root + "common.Package");
  EXPECT_EQ(readOnly.className(), root + "common.ImmutablePackage");
  EXPECT_EQ(package.call("asImmutable"), readOnly);
  EXPECT_EQ(readOnly.call("asMutable"), package);
  EXPECT_EQ(readOnly["Name"], "Parts");
  // To open the mutable view did not make the read-only one writable.
  EXPECT_ERROR(readOnly["Name"] = "x", "'Name': You cannot set it through the read-only '" + root);
}

// A cast never fails with an error here. A mode declaration group is a Packageable but no Package,
// so the first cast gives the group itself and the later one gives null.
TEST_F(Script, CastsGiveTheElementUnderItsOwnClassOrNothing) {
  const Value group = create("commonModeDeclarationGroup", "Modes");
  EXPECT_EQ(call("common.Packageable.cast", group), group);
  // A cast to a read-only class also takes the editable view and answers the read-only view of the
  // same element.
  EXPECT_EQ(call("common.ImmutablePackageable.cast", group), group.call("asImmutable"));
  EXPECT_EQ(call("common.ImmutablePackageable.cast", group.call("asImmutable")),
            group.call("asImmutable"));

  // The null that a failed cast gives has the general class K2T.Object and not the class that was
  // asked for.
  const Value other = call("common.Package.cast", group);
  EXPECT_TRUE(other.isNull());
  EXPECT_EQ(other.className(), "K2T.Object");
  // `other` is a null reference, which can be passed as a package.
  EXPECT_TRUE(create("commonReferenceBase", true, "", other)["Package"].isNull());
  // An empty value can be cast too. The null it gives is of the read-only base class, because the
  // target class is a read-only one.
  EXPECT_EQ(call("common.ImmutablePackage.cast", Value()).className(), "K2T.ImmutableObject");
}

TEST_F(Script, TypesAndMetaClassesAreTheSameObjectEverywhere) {
  const Value package = create("commonPackage");
  const Value type = package.call("getMetaType");
  EXPECT_EQ(type.className(), "K2T.ImmutableClass");
  EXPECT_EQ(type.call("toString"), "Kestrix.metamodel.orvanta.common.Package");
  // Both views share one type object, which bears the name of the editable class. Code that
  // compares types need not care which view it holds.
  EXPECT_EQ(package.call("asImmutable").call("getMetaType"), type);
  EXPECT_EQ(call("common.Package.MetaClass"), type);
  EXPECT_EQ(call("common.ImmutablePackage.MetaClass"), type);
  EXPECT_EQ(call("common.MetaPackage").call("toString"), "Kestrix.metamodel.orvanta.common");
}

/// The names that a meta-property class offers, in their order.
std::string metaPropertiesOf(const std::string& className) {
  // Joins the names with single spaces and none in front. The order of `methods()` is kept,
  // because the expected texts check the order as well as the names.
  std::string names;
  for (const auto& method : hobs::HOBClass::get(root + className + "MetaProperty").methods())
    names += std::string(names.empty() ? "" : " ") + method->getName();
  return names;
}

// A class lists its own properties first, then those of its first superclass, and a name that is
// inherited twice appears once. Package, for example, begins with its own ReferenceBase, goes on
// with what Identifiable has and ends with PackagedElement and the rest.
TEST_F(Script, MetaPropertiesFollowTheSuperclasses) {
  // The pieces are joined without separators, so the spaces at their edges matter: `kernel` begins
  // with one, `identifiable` ends with one and `element` has none at either end.
  const std::string kernel =
      " AppliedStereotypeInstance ModelK2T ContainerK2T ContaineeK2T RootModel ExternalId "
      "ExternalToolInfo Uri";
  const std::string element = "OwnedElement Owner OwnedComment" + kernel;
  const std::string identifiable =
      "Category Introduction AdminData Desc LongName Name Visibility ClientDependency Namespace ";
  // DataTypeMappingSet spells out "Owner OwnedComment" and adds `kernel`, because its list lacks
  // the OwnedElement with which `element` begins.
  const std::pair<const char*, std::string> cases[] = {
      {"common.Identifiable", identifiable + element},
      // What only the second superclass has comes last.
      {"common.Package", "ReferenceBase " + identifiable + element +
                             " PackagedElement OwnedType NestedPackage NestingPackage "
                             "PackageImport ElementImport OwnedMember"},
      {"common.Sd", "Gid Value " + element + " AnnotatedElement"},
      {"common.DataTypeMappingSet",
       "DataTypeMap ModeRequestTypeMap " + identifiable + "Owner OwnedComment" + kernel},
      {"common.AUTOSAR",
       "PackagedElement AdminData Introduction ArxmlFilePackaging ComponentQualifiedName "
       "DataTypePackage ImplementationQualifiedName InterfacePackage "
       "InternalBehaviorQualifiedName Domain OwnedType NestedPackage NestingPackage PackageImport "
       "ElementImport OwnedMember Name Visibility ClientDependency Namespace " +
           element},
      {"documentation.LLongName", "Language Body AnnotatedElement " + element},
      // The port's own interface stands in for the type that every port has.
      {"port.ClientPort", "Info Interface VariationPoint PortAPIOption " + identifiable + element},
  };
  for (const auto& [className, expected] : cases)
    EXPECT_EQ(metaPropertiesOf(className), expected) << className;

  // Unlike MetaClass, MetaProperty gives a new object at each call, so two results are not equal.
  // The properties taken from them are shared: Owner is the same object whether it is reached
  // through ClientPort or through Package.
  const Value meta = call("port.ClientPort.MetaProperty");
  EXPECT_EQ(meta.className(), root + "port.ClientPortMetaProperty");
  EXPECT_FALSE(call("port.ClientPort.MetaProperty") == meta);
  EXPECT_EQ(meta.call("Info").className(), "K2T.ImmutableProperty");
  EXPECT_EQ(meta.call("Info").call("toString"), "Info");
  EXPECT_EQ(meta.call("Owner"), call("common.Package.MetaProperty").call("Owner"));
}

// `asDeviant` gives the same element as seen from another model. Such a view keeps its class and
// can be cast, compared and asked for its type, but reading a property or destroying the element
// through it fails.
TEST_F(Script, AnElementIsValidInItsOwnModelOnly) {
  const Value package = create("commonPackage", "Parts");
  const Value otherModel = call("Factory.createNewModel");
  const Value foreign = package.call("asDeviant", otherModel);
  EXPECT_TRUE(package.call("isvalid") == true);
  EXPECT_TRUE(foreign.call("isvalid") == false);
  EXPECT_EQ(foreign.className(), root + "common.Package");
  EXPECT_EQ(package.call("asDeviant", otherModel), foreign);
  // Seen from its own model again, the element equals the original, so the way through another
  // model loses nothing. The read-only view below makes the same round trip and stays read-only.
  EXPECT_EQ(foreign.call("asDeviant", model), package);
  // An empty value in place of the model raises no error. It gives a view that is not valid.
  EXPECT_TRUE(package.call("asDeviant", Value()).call("isvalid") == false);
  const Value fixed = package.call("asImmutable").call("asDeviant", otherModel);
  EXPECT_EQ(fixed.className(), root + "common.ImmutablePackage");
  EXPECT_EQ(fixed.call("asDeviant", model), package.call("asImmutable"));
  EXPECT_ERROR(Value(foreign["Name"]), "not valid in this model");
  EXPECT_ERROR(foreign.call("destroy"), "not valid in this model");
  EXPECT_EQ(call("common.Package.cast", foreign), foreign);
  EXPECT_EQ(foreign.call("getMetaType"), package.call("getMetaType"));
  // The model is part of what is compared: views of one element from two different models are not
  // equal.
  EXPECT_FALSE(package.call("asDeviant", call("Factory.createNewModel")) == foreign);

  // An element seen from another model keeps its memory after it is destroyed, so no new element is
  // taken for it.
  Value gone = create("commonPackage");
  const Value seen = gone.call("asDeviant", otherModel);
  gone.call("destroy");
  // Lets go of the test's own reference, so that only `seen` still refers to the destroyed element
  // when the next package is created. If its memory were free by then, the new package could get
  // the same address and `seen` would look valid again.
  gone = {};
  create("commonPackage");
  EXPECT_EQ(seen.call("asDeviant", model).call("isvalid"), false);

  // An element can only be added to a list of its own model. This one is created in `otherModel`,
  // and so `append` refuses it.
  const Value elsewhere = call("common.Package", otherModel, "Elsewhere");
  EXPECT_ERROR(package["NestedPackage"].call("append", elsewhere), "belongs to another model");
}

// `isvalid` and `asImmutable` work on a null reference, so a script can test a reference before it
// uses it. Reading, setting, asking for the type and destroying all fail with the same message.
TEST_F(Script, ANullReferenceIsALegalReceiver) {
  const Value null = create("commonReferenceBase")["Package"];
  EXPECT_TRUE(null.isNull());
  EXPECT_TRUE(null.call("isvalid") == false);
  EXPECT_TRUE(null.call("asImmutable").isNull());
  // A null that comes from a property knows the class of that property, and its read-only view has
  // the matching read-only class.
  EXPECT_EQ(null.call("asImmutable").className(), root + "common.ImmutablePackage");
  const char* const message = "Cannot access NULL ref. Use isValid() before calling methods";
  EXPECT_ERROR(Value(null["Name"]), message);
  EXPECT_ERROR(null["Name"] = "x", message);
  EXPECT_ERROR(null.call("getMetaType"), message);
  // For `destroy` the text after the message is checked too: it names a header and a place in it.
  EXPECT_ERROR(null.call("destroy"),
               std::string(message) + " at KestrixmetamodelorvantacommonPackage_h:108: ");
}

/// Another library's property, which is 5 for all objects and can only be read.
struct Five final : hobs::HOBPropInfo {
  explicit Five(const char* name) : name(name) {}

  const char* getName() const override { return name; }
  const char* getDescription() const override { return ""; }
  hobs::Name getDataType() const override { return "double scalar"; }
  int getMemberSetAccess() const override { return 1; }
  bool hasAttribute(unsigned) const override { return false; }
  // Ignores the object it is asked about, which is why one instance serves every object of a
  // class.
  HOBValue getValue(hobs::HOBInterface*) const override { return HOBValue::of(5.0); }
  // Does nothing and reports nothing. The error that a script gets when it sets 'Weight' is
  // therefore raised before this is reached.
  void setValue(hobs::HOBInterface*, HOBValue) const override {}
  // There is nothing to release, since `getValue` hands out a plain number.
  void releaseValue(hobs::HOBInterface*, HOBValue) const override {}

  // Only the pointer is kept, so the text must live as long as the property. The tests pass string
  // literals.
  const char* name;
};

/// Another library's method, which is true for all objects.
struct Yes final : hobs::factory::HobsMethod {
  // The receiver is declared as K2T.ImmutableObject, and the tests call the method on the editable
  // and on the read-only view.
  explicit Yes(const char* name) : HobsMethod(name, {}, "") {
    signature_.self = "K2T.ImmutableObject";
    signature_.result = "logical scalar";
  }
  // Writes exactly one result and sets the count to match. The caller must provide room for at
  // least one value in `results`.
  void invoke(const hobs::HOBClient*, int& resultCount, HOBValue* results, int,
              const HOBValue*) const override {
    resultCount = 1;
    results[0] = HOBValue::of(true);
  }
};

// Follows one class through its life: members are refused before it is initialised, accepted from
// the callback while it is, and refused again afterwards.
TEST_F(Script, OtherLibrariesCanAddMembersToAClass) {
  auto& registry = K2T::mi::HobsExtensionsRegistry::instance();
  const std::string name = root + "common.SymbolProps";
  HOBClass* extended = nullptr;
  // The returned pointer must be kept, because dropping it ends the registration. The callback
  // runs later, when the class is initialised, and leaves the class in `extended` for the checks
  // below.
  const auto extension = registry.add(name, [&](HOBClass* added, const hobs::HOBClient*) {
    extended = added;
    // Apart from 'isHeavy' these are names that lists use, chosen to see whether an element with
    // such methods is mistaken for a list.
    for (const char* method : {"isHeavy", "isEmpty", "size", "at"}) {
      // What is looked up too early is still found later.
      EXPECT_TRUE(added->findMethods(method).empty());
      added->addMethod(std::make_unique<Yes>(method));
    }
    // SymbolProps has a 'Symbol' of its own, so the second name is a clash. The class's own
    // property must win and give "x" instead of 5.
    for (const char* property : {"Weight", "Symbol"})
      added->addProperty(std::make_unique<Five>(property));
  });
  const auto addWeight = [](HOBClass& added) {
    added.addProperty(std::make_unique<Five>("Weight"));
  };
  const char* const tooEarlyOrLate = "SymbolProps' takes members only while it is initialised";
  hobs::HOBPackage::find(root + "common");
  // The class can be found by now but no element of it has been created, so it is too early to add
  // members.
  EXPECT_ERROR(addWeight(*hobs::HOBPackage::getClass(name)), tooEarlyOrLate);
  const Value props = create("commonSymbolProps", "x", "");
  EXPECT_ERROR(addWeight(*extended), tooEarlyOrLate);
  // Registering for a class that is already initialised raises no error at once. The failure shows
  // when a script asks for the member that could not be added, in either view.
  const auto late = registry.add(
      name, [](HOBClass* added, auto*) { added->addProperty(std::make_unique<Five>("Late")); });
  for (const Value& view : {props, props.call("asImmutable")})
    EXPECT_ERROR(Value(view["Late"]), tooEarlyOrLate);
  // The extension was registered under the editable class's name, yet the callback receives the
  // read-only class. What it adds there is found through both views.
  EXPECT_EQ(extended->getClassName(), root + "common.ImmutableSymbolProps");
  EXPECT_EQ(props["Weight"], 5);
  EXPECT_ERROR(props["Weight"] = 6, "'Weight' can only be read");
  EXPECT_EQ(props.call("isHeavy"), true);
  EXPECT_EQ(props.call("asImmutable").call("isHeavy"), true);
  // The class's own property stays, and an element is no list, whatever its methods are called.
  EXPECT_EQ(props["Symbol"], "x");
  EXPECT_FALSE(props.isEmpty() || props.isList());
}

TEST_F(Script, AnExtensionThatFailsCostsOnlyItsOwnMembers) {
  auto& registry = K2T::mi::HobsExtensionsRegistry::instance();
  // Adds a method and a property of the same name and only then runs `after`. An extension that
  // throws in `after` has thus already added its members, and these must be taken back.
  const auto extend = [&](const char* member, std::function<void(HOBClass*)> after) {
    return registry.add(root + "common.Identifiable", [=](HOBClass* added, auto*) {
      added->addMethod(std::make_unique<Yes>(member));
      added->addProperty(std::make_unique<Five>(member));
      after(added);
    });
  };
  // The vector holds the registrations, so all five are still in force when the package is
  // created. Working extensions stand before and behind the failing ones to show that a failure
  // stops neither.
  const std::vector kept{
      extend("Before", [](auto*) {}),
      extend("Careless",
             [](HOBClass* added) {
               // This change precedes the exception and must be undone with the rest: 'longName'
               // can still be read afterwards.
               added->withdrawProperty("longName");
               throw std::runtime_error("My settings file is missing");
             }),
      extend("Lost", [](HOBClass* added) { added->addSuperClass("Nobody.Has"); }),
      extend("Greedy", [](auto*) { throw std::bad_alloc(); }),
      extend("Behind", [](auto*) {}),
  };
  // Initialises the class and so runs the extensions. The expected message names the place of this
  // call, which the test finds by counting eight lines back from `__LINE__`. A line added between
  // the two must be added to that eight.
  const Value package = create("commonPackage", "Parts");
  EXPECT_TRUE(package["longName"].isNull());
  for (const char* member : {"Before", "Behind"}) {
    EXPECT_EQ(package[member], 5);
    EXPECT_EQ(package.call(member), true);
  }
  for (const char* member : {"Careless", "Lost", "Greedy"}) {
    const std::string reason =
        "Not all could be loaded: class_test.cpp:" + std::to_string(__LINE__ - 8) +
        ": An extension of '" + root + "common.ImmutableIdentifiable' failed: My settings file is";
    // All three members report the first failure, the missing settings file, although 'Lost' and
    // 'Greedy' failed for other reasons.
    EXPECT_ERROR(Value(package[member]), reason);
    EXPECT_ERROR(package.call(member), reason);
  }
}

// Registrations change while the registry is running them: the first callback drops its own
// registration, and the end of that callback adds four more, each of which must run once.
TEST_F(Script, AnExtensionMayEndWhileItRunsAndAddOthers) {
  auto& registry = K2T::mi::HobsExtensionsRegistry::instance();
  const std::string name = root + "common.SymbolProps";
  int runs = 0;
  decltype(registry.add(name, {})) first;
  std::vector<decltype(first)> others;
  // A shared pointer made with a deleter calls it even though the pointer is null. Moved into the
  // first callback, it adds the four registrations at the moment when the last copy of that
  // callback is destroyed.
  std::shared_ptr<void> ending(nullptr, [&](void*) {
    while (others.size() < 4) others.push_back(registry.add(name, [&](auto*, auto*) { ++runs; }));
  });
  first = registry.add(name, [&, ending = std::move(ending)](auto*, auto*) { first.reset(); });
  // The pointer to this callback is dropped at once, so the callback must never run.
  static_cast<void>(registry.add(name, [](auto*, auto*) { ADD_FAILURE(); }));
  create("commonSymbolProps");
  EXPECT_EQ(runs, 4);
}

// The extension creates a package while the outer call is still under way. The error of the outer
// call must name its own line and not the one where the package was created.
TEST_F(Script, AnErrorNamesItsOwnLineAfterAnExtensionRanOthers) {
  const auto extension = K2T::mi::HobsExtensionsRegistry::instance().add(
      root + "common.SymbolProps", [&](auto*, auto*) { create("commonPackage"); });
  EXPECT_ERROR(call("common.SymbolProps", 5), "class_test.cpp:" + std::to_string(__LINE__) + ": ");
}

}  // namespace
