// The model factory: from nothing to any element.
#include <algorithm>
#include <sstream>

#include "platform/kernel/extensions.h"
#include "platform/kernel/model.h"
#include "tests/published.h"
#include "tests/script.h"

namespace {

const std::string root = "Kestrix.metamodel.orvanta.";

auto factoryMethods() {
  return hobs::HOBClass::get(root + "Factory").methods();
}

TEST_F(Script, TheFactoryHasAMethodForEachConstructorInOrder) {
  const auto methods = factoryMethods();
  // The factory has four other methods before these, and four behind them.
  auto next = methods.begin() + 4;
  for (const hobs::HOBClass* made : publishedClasses())
    for (const hobs::Overload& constructor : made->constructors()) {
      ASSERT_NE(next, methods.end());
      std::string name(made->getClassName().text().substr(root.size()));
      name.replace(name.find('.'), 1, "");
      ASSERT_EQ((*next)->getName(), "createmetamodelorvanta" + name)
          << "Is a class listed twice, or are there two of one name?";
      const hobs::HOBMethodSignature& signature = (*next)->getMethodSignature();
      EXPECT_EQ(signature.result.text(), made->getClassName().text());
      EXPECT_TRUE((*next)->isVisible());
      // The constructor takes the model before the values.
      EXPECT_TRUE(std::ranges::equal(signature.arguments,
                                     std::span(constructor.signature->arguments).subspan(1)));
      ++next;
    }
  EXPECT_EQ(methods.end() - next, 4);
}

/// Makes a fitting value for any declared type. An object is used again until it is a part of an
/// element.
class Maker {
 public:
  Maker(hobs::Host& host, const Value& model) : host_(host), model_(model) {}

  Value valueFor(hobs::Name type) {
    switch (type.form()) {
      case hobs::Form::Logical:
        return true;
      case hobs::Form::Integer:
        return 42;
      case hobs::Form::Real:
        return 0.5;
      case hobs::Form::Text:
        return "text";
      default:
        return objectOf(type);
    }
  }

 private:
  /// An object of a creatable class that is of the type, or a literal.
  Value objectOf(hobs::Name type) {
    if (type == hobs::Name("K2T.Model")) return model_;
    auto& made = made_[type];
    if (!made.isEmpty() && !isTaken(made)) return made;
    const hobs::HOBClass& wanted = hobs::HOBClass::get(type);
    // Not the first literal, which is what some properties start as.
    if (const auto literals = wanted.literals(); !literals.empty())
      return made = host_.call(std::string(type.text()) + "." + std::string(literals.back()));
    if (!wanted.constructors().empty()) return made = host_.call(type, model_);
    for (const auto& method : factoryMethods()) {
      const hobs::Name result = method->getMethodSignature().result;
      if (std::string_view(method->getName()).starts_with("createmetamodel") &&
          hobs::HOBClass::get(result).isKindOf(type))
        return made = host_.call(result, model_);
    }
    return {};
  }

  /// Whether an element is a part of another one already.
  static bool isTaken(const Value& made) {
    return made.object().getClass().findProperty("Owner") && !made["Owner"].isEmpty();
  }

  hobs::Host& host_;
  const Value& model_;
  std::unordered_map<hobs::Name, Value> made_;
};

TEST_F(Script, EveryClassIsCreatedThroughEveryOverload) {
  Maker maker(host, model);
  for (const auto& method : factoryMethods()) {
    const std::string name = method->getName();
    if (!name.starts_with("createmetamodel")) continue;
    const hobs::HOBMethodSignature& signature = method->getMethodSignature();
    std::vector<Value> given{factory};
    for (hobs::Name type : signature.arguments) given.push_back(maker.valueFor(type));
    const Value element = Value::invoke({hobs::Overload(*method)}, true, given);
    EXPECT_EQ(element.className(), signature.result.text());
    EXPECT_EQ(element.call("isvalid"), true) << name;

    // Each value is in the property that its argument is named after.
    std::istringstream names(signature.argumentNames);
    for (std::size_t i = 1; i < given.size(); ++i) {
      std::string property;
      std::getline(names >> std::ws, property, ',');
      property = property.substr(std::max<std::size_t>(1, property.rfind('_') + 1));
      const hobs::HOBClass& hostClass = element.object().getClass();
      if (!hostClass.findProperty(property))
        property[0] = static_cast<char>(std::tolower(property[0]));
      EXPECT_EQ(element[property], given[i]) << name << " " << property;
    }
  }
}

TEST_F(Script, TextsNameTheClassToCreate) {
  EXPECT_EQ(factory.call("createFromString", "port.ClientPort").className(),
            root + "port.ClientPort");
  const Value package =
      factory.call("createFromString", "Kestrix.metamodel.orvanta.common.Package", "Parts");
  EXPECT_EQ(package["Name"], "Parts");
  EXPECT_ERROR(factory.call("createFromString", "port.NoPort"), "There is no class 'port.NoPort'");
  EXPECT_ERROR(factory.call("createFromString", "port.Port"), "'port.Port' can't be created");
  EXPECT_ERROR(factory.call("createFromString", "common.AdminData", "x"), "no property 'Name'");
}

TEST_F(Script, EachModelIsFoundUnderAUriOfItsOwn) {
  std::vector<Value> models{model};
  for (int count = 0; count < 4; ++count) models.push_back(call("Factory.createNewModel"));
  const std::u16string dropped = kernelObject<K2T::Model>(models[1]).uri();
  models.erase(models.begin() + 1, models.begin() + 3);
  EXPECT_FALSE(K2T::ModelCache::instance().find(dropped));
  // Another model takes the URI that the next new model would get.
  std::u16string next = K2T::ModelCache::instance().getNextAvailableModelUri(u"untitled");
  next.back() = next.back() == u'9' ? u'9' : static_cast<char16_t>(next.back() + 1);
  kernelObject<K2T::Model>(model).setUri(next);
  models.push_back(call("Factory.createNewModel"));
  for (const Value& opened : models) {
    K2T::Model& known = kernelObject<K2T::Model>(opened);
    EXPECT_TRUE(known.uri().starts_with(u"untitled"));
    EXPECT_EQ(K2T::ModelCache::instance().find(known.uri()), &known);
  }
}

TEST_F(Script, NothingIsCreatedWhereNothingMayBe) {
  const Value null = call("Factory.cast", create("commonPackage"));
  EXPECT_TRUE(null.isNull());
  EXPECT_EQ(null.className(), root + "Factory");
  EXPECT_ERROR(null.call("createmetamodelorvantacommonPackage"), "Cannot access NULL ref");
  EXPECT_ERROR(call("Factory.createNewFactory", Value()).call("createFromString", "common.Package"),
               "can't be created without a model");
  EXPECT_ERROR(call("common.Package", Value()), "can't be created without a model");
  EXPECT_ERROR(call("common.Package", "Parts"),
               "There is Package(K2T.Model); Package(K2T.Model, aName: char vector)");

  const std::size_t before = K2T::ReferenceCountingIntf::live;
  K2T::Model& opened = kernelObject<K2T::Model>(model);
  opened.setReadOnly(true);
  EXPECT_ERROR(create("commonPackage"), "read-only");
  EXPECT_ERROR(call("common.Package", model, "x"), "read-only");
  EXPECT_EQ(K2T::ReferenceCountingIntf::live, before);
  // The checks can be switched off.
  const bool checked = K2T::DeviantAssertions::enableAssertions(false);
  EXPECT_EQ(create("commonPackage", "x")["Name"], "x");
  K2T::DeviantAssertions::enableAssertions(checked);
}

TEST_F(Script, NothingIsLeftOfAnElementWhoseClassCannotBeUsed) {
  const Value part = create("instanceComponentInstanceRef");
  bool hasRun = false;
  const auto extension = K2T::mi::HobsExtensionsRegistry::instance().add(
      root + "component.AtomicComponent", [&](hobs::HOBClass*, const hobs::HOBClient*) {
        const std::size_t before = K2T::ReferenceCountingIntf::live;
        EXPECT_ERROR(create("componentAtomicComponent", part, "x"), "while it is initialised");
        EXPECT_EQ(K2T::ReferenceCountingIntf::live, before);
        EXPECT_TRUE(part["Owner"].isEmpty());
        hasRun = true;
      });
  EXPECT_EQ(create("componentAtomicComponent", part, "x")["instanceMapping"], part);
  EXPECT_TRUE(hasRun);
}

TEST_F(Script, CastsOfFactoriesAndModelsAnswerThemOrNothing) {
  const Value package = create("commonPackage"), fixedModel = model.call("asImmutable");
  const Value fixedFactory = call("ImmutableFactory.cast", factory);
  const std::string factoryClass = root + "Factory", fixedClass = root + "ImmutableFactory";
  const std::tuple<std::string, Value, std::string, Value> cases[] = {
      // The class that is cast to, what is cast, and the class and the value of the answer.
      {"K2T.Object", model, "K2T.Model", model},
      {"K2T.Object", factory, factoryClass, factory},
      {"K2T.ImmutableObject", factory, fixedClass, fixedFactory},
      {"K2T.Model", model, "K2T.Model", model},
      {"K2T.Model", fixedModel, "K2T.Model", Value()},
      {"K2T.Model", package, "K2T.Model", Value()},
      {"K2T.ImmutableModel", model, "K2T.ImmutableModel", fixedModel},
      {"K2T.FactoryObject", factory, factoryClass, factory},
      {factoryClass, factory, factoryClass, factory},
      {factoryClass, fixedFactory, factoryClass, Value()},
      {factoryClass, package.call("asImmutable"), factoryClass, Value()},
      {fixedClass, fixedFactory, fixedClass, fixedFactory},
      {root + "common.Package", factory, "K2T.Object", Value()},
  };
  for (const auto& [scope, value, className, expected] : cases) {
    const Value answer = host.call(scope + ".cast", value);
    EXPECT_EQ(answer.className(), className) << scope << ".cast(" << value.describe() << ")";
    EXPECT_EQ(answer, expected) << scope << ".cast(" << value.describe() << ")";
  }
}

TEST_F(Script, ReadOnlyFactoriesCompareAndConvert) {
  const Value one = call("ImmutableFactory.cast", factory);
  const Value other = call("ImmutableFactory.cast", call("Factory.createNewFactory", model));
  EXPECT_EQ(one.className(), root + "ImmutableFactory");
  EXPECT_EQ(one.call("eq", one), true);
  EXPECT_EQ(one.call("ne", other), true);
  // Factories may have any order, but of two, exactly one comes first.
  EXPECT_FALSE(one.call("lt", other) == other.call("lt", one));
  EXPECT_EQ(one.call("gt", other), other.call("lt", one));
  EXPECT_EQ(one.call("le", other), one.call("lt", other));
  EXPECT_EQ(one.call("le", one), true);
  EXPECT_EQ(one.call("gt", one), false);
  EXPECT_EQ(one.call("ge", one), true);
  EXPECT_EQ(one.call("toK2TImmutableObject"), one);
  EXPECT_EQ(factory.call("toK2TFactoryObject"), factory);
  EXPECT_EQ(call("Factory.cast", factory.call("toK2TObject")), factory);

  const Value null = call("ImmutableFactory.cast", create("commonPackage"));
  EXPECT_EQ(null.className(), root + "ImmutableFactory");
  EXPECT_TRUE(null.isNull());
  EXPECT_EQ(null.call("eq", Value()), true);
}

}  // namespace
