// What every class offers: views, casts, types, meta-properties, and the methods of the root.
#include "platform/kernel/extensions.h"
#include "tests/script.h"

namespace {

const std::string root = "Kestrix.metamodel.orvanta.";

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

TEST_F(Script, CastsGiveTheElementUnderItsOwnClassOrNothing) {
  const Value group = create("commonModeDeclarationGroup", "Modes");
  EXPECT_EQ(call("common.Packageable.cast", group), group);
  EXPECT_EQ(call("common.ImmutablePackageable.cast", group), group.call("asImmutable"));
  EXPECT_EQ(call("common.ImmutablePackageable.cast", group.call("asImmutable")),
            group.call("asImmutable"));

  const Value other = call("common.Package.cast", group);
  EXPECT_TRUE(other.isNull());
  EXPECT_EQ(other.className(), "K2T.Object");
  EXPECT_EQ(call("common.ImmutablePackage.cast", Value()).className(), "K2T.ImmutableObject");
}

TEST_F(Script, TypesAndMetaClassesAreTheSameObjectEverywhere) {
  const Value package = create("commonPackage");
  const Value type = package.call("getMetaType");
  EXPECT_EQ(type.className(), "K2T.ImmutableClass");
  EXPECT_EQ(type.call("toString"), "Kestrix.metamodel.orvanta.common.Package");
  EXPECT_EQ(package.call("asImmutable").call("getMetaType"), type);
  EXPECT_EQ(call("common.Package.MetaClass"), type);
  EXPECT_EQ(call("common.ImmutablePackage.MetaClass"), type);
  EXPECT_EQ(call("common.MetaPackage").call("toString"), "Kestrix.metamodel.orvanta.common");
}

/// The names that a meta-property class offers, in their order.
std::string metaPropertiesOf(const std::string& className) {
  std::string names;
  for (const auto& method : hobs::HOBClass::get(root + className + "MetaProperty").methods())
    names += std::string(names.empty() ? "" : " ") + method->getName();
  return names;
}

TEST_F(Script, MetaPropertiesFollowTheSuperclasses) {
  const std::string kernel =
      " AppliedStereotypeInstance ModelK2T ContainerK2T ContaineeK2T RootModel ExternalId "
      "ExternalToolInfo Uri";
  const std::string element = "OwnedElement Owner OwnedComment" + kernel;
  const std::string identifiable =
      "Category Introduction AdminData Desc LongName Name Visibility ClientDependency Namespace ";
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

  const Value meta = call("port.ClientPort.MetaProperty");
  EXPECT_EQ(meta.className(), root + "port.ClientPortMetaProperty");
  EXPECT_FALSE(call("port.ClientPort.MetaProperty") == meta);
  EXPECT_EQ(meta.call("Info").className(), "K2T.ImmutableProperty");
  EXPECT_EQ(meta.call("Info").call("toString"), "Info");
  EXPECT_EQ(meta.call("Owner"), call("common.Package.MetaProperty").call("Owner"));
}

TEST_F(Script, AnElementIsValidInItsOwnModelOnly) {
  const Value package = create("commonPackage", "Parts");
  const Value otherModel = call("Factory.createNewModel");
  const Value foreign = package.call("asDeviant", otherModel);
  EXPECT_TRUE(package.call("isvalid") == true);
  EXPECT_TRUE(foreign.call("isvalid") == false);
  EXPECT_EQ(foreign.className(), root + "common.Package");
  EXPECT_EQ(package.call("asDeviant", otherModel), foreign);
  EXPECT_EQ(foreign.call("asDeviant", model), package);
  EXPECT_TRUE(package.call("asDeviant", Value()).call("isvalid") == false);
  const Value fixed = package.call("asImmutable").call("asDeviant", otherModel);
  EXPECT_EQ(fixed.className(), root + "common.ImmutablePackage");
  EXPECT_EQ(fixed.call("asDeviant", model), package.call("asImmutable"));
  EXPECT_ERROR(Value(foreign["Name"]), "not valid in this model");
  EXPECT_ERROR(foreign.call("destroy"), "not valid in this model");
  EXPECT_EQ(call("common.Package.cast", foreign), foreign);
  EXPECT_EQ(foreign.call("getMetaType"), package.call("getMetaType"));
  EXPECT_FALSE(package.call("asDeviant", call("Factory.createNewModel")) == foreign);

  // An element seen from another model keeps its memory after it is destroyed, so no new element is
  // taken for it.
  Value gone = create("commonPackage");
  const Value seen = gone.call("asDeviant", otherModel);
  gone.call("destroy");
  gone = {};
  create("commonPackage");
  EXPECT_EQ(seen.call("asDeviant", model).call("isvalid"), false);

  const Value elsewhere = call("common.Package", otherModel, "Elsewhere");
  EXPECT_ERROR(package["NestedPackage"].call("append", elsewhere), "belongs to another model");
}

TEST_F(Script, ANullReferenceIsALegalReceiver) {
  const Value null = create("commonReferenceBase")["Package"];
  EXPECT_TRUE(null.isNull());
  EXPECT_TRUE(null.call("isvalid") == false);
  EXPECT_TRUE(null.call("asImmutable").isNull());
  EXPECT_EQ(null.call("asImmutable").className(), root + "common.ImmutablePackage");
  const char* const message = "Cannot access NULL ref. Use isValid() before calling methods";
  EXPECT_ERROR(Value(null["Name"]), message);
  EXPECT_ERROR(null["Name"] = "x", message);
  EXPECT_ERROR(null.call("getMetaType"), message);
  EXPECT_ERROR(null.call("destroy"),
               std::string(message) + " at KestrixmetamodelorvantacommonPackage_h:108: ");
}

TEST_F(Script, OtherLibrariesCanAddMembersToAClass) {
  auto& registry = K2T::mi::HobsExtensionsRegistry::instance();
  const std::string name = "Kestrix.metamodel.orvanta.common.SymbolProps";
  std::vector<std::string_view> extended;
  const auto extend = [&](hobs::HOBClass* added, const hobs::HOBClient*) {
    extended.push_back(added->getClassName().text());
  };
  std::vector<decltype(registry.add(name, extend))> more;
  const auto extension = registry.add(name, [&](auto* added, auto* client) {
    extend(added, client);
    while (more.size() < 4) more.push_back(registry.add(name, extend));
  });
  // The pointer to this callback is dropped at once, so the callback must never run.
  static_cast<void>(
      registry.add(name, [](hobs::HOBClass*, const hobs::HOBClient*) { ADD_FAILURE(); }));
  create("commonSymbolProps");
  const std::string immutable = root + "common.ImmutableSymbolProps";
  EXPECT_EQ(extended, std::vector<std::string_view>(5, immutable));
}

TEST_F(Script, AnExtensionMayEndWhileItRunsAndAddAnother) {
  auto& registry = K2T::mi::HobsExtensionsRegistry::instance();
  const std::string name = root + "common.SymbolProps";
  using Extension = decltype(registry.add(name, {}));
  bool hasRun = false;
  Extension first, second;
  std::shared_ptr<void> ending(
      nullptr, [&](void*) { second = registry.add(name, [&](auto*, auto*) { hasRun = true; }); });
  first = registry.add(name, [&, ending = std::move(ending)](auto*, auto*) { first.reset(); });
  create("commonSymbolProps");
  EXPECT_TRUE(hasRun);
}

TEST_F(Script, AnErrorNamesItsOwnLineAfterAnExtensionRanOthers) {
  const auto extension = K2T::mi::HobsExtensionsRegistry::instance().add(
      root + "common.SymbolProps", [&](auto*, auto*) { create("commonPackage"); });
  EXPECT_ERROR(call("common.SymbolProps", 5), "class_test.cpp:" + std::to_string(__LINE__) + ": ");
}

}  // namespace
