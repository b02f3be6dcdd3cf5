/*
 * Gives scripts the factory through which they make models and elements, in a mutable and an
 * immutable class. Registration goes through tables of methods, plus create methods generated from
 * the metamodel's package tables; each generated method carries its class as the target, so that
 * one handler serves them all. A call reaches a handler, which checks the factory, takes the model
 * from it and passes model, class and initial values to `createElement`. Creation by a class name
 * in text takes the same path after a look-up in the metamodel.
 */
#include "factory/factory_classes.h"

#include <algorithm>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "packages/all_packages.h"
#include "platform/host/text.h"
#include "platform/kernel/errors.h"
#include "platform/kernel/metamodel.h"
#include "runtime/class_description.h"
#include "runtime/creation.h"
#include "runtime/methods.h"

namespace Kestrix::metamodel::orvanta::mi {

using namespace K2T::mi;
using K2T::cast;
using K2T::Exception;
using K2T::ReferenceCountingIntf;

namespace {

constexpr char factoryName[] = "Kestrix.metamodel.orvanta.Factory";
constexpr char immutableFactoryName[] = "Kestrix.metamodel.orvanta.ImmutableFactory";

/// The kernel object behind a script's factory.
class Factory final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Factory;

  explicit Factory(K2T::Model* model) noexcept : ReferenceCountingIntf(theKind), model_(model) {}

  // The flag is the index: false gives `factoryName` at 0, true gives `immutableFactoryName` at 1,
  // so the order of the array matters.
  hobs::Name getHobsName(bool immutable) const override {
    static const hobs::Name names[] = {factoryName, immutableFactoryName};
    return names[immutable];
  }
  /// Null if the factory was made without a model.
  K2T::Model* model() const { return model_.get(); }

 private:
  const K2T::Ref<K2T::Model> model_;
};

// Handlers that need the model come through here first, because `model()` reads a member and a
// null factory must be reported before that.
Factory& checkFactoryRef(Factory* factory) {
  K2T::check(factory, "KestrixmetamodelorvantaFactory_h", 92, K2T::nullReference);
  return *factory;
}

// The second part of a `View` tells whether the script sees the object as immutable; a new factory
// is mutable.
View createNewFactory(const Invoker&, K2T::Model* model) {
  return {new Factory(model), false};
}

// The new model gets its URI from the cache and is bound under it before the script sees it. The
// `Ref` holds the model meanwhile.
View createNewModel(const Invoker&) {
  const K2T::Ref<K2T::Model> model = new K2T::Model;
  auto& cache = K2T::ModelCache::instance();
  cache.bindModel(cache.getNextAvailableModelUri(K2T::ModelCache::UNTITLED), *model);
  return {model, false};
}

/// The class of this name, such as "port.ClientPort"; an error if there is none, or if it is
/// abstract.
const Class& findClass(std::u16string_view text) {
  const std::string name = hobs::toUtf8(text);
  // This library's packages come first: another one's may have the same short name.
  const Class* entry = K2T::Metamodel::findClass("Kestrix.metamodel.orvanta." + name);
  // The second attempt takes the text as it stands, so a full name works too:
  // "Kestrix.metamodel.orvanta.port.ClientPort" fails with the prefix put before it and is then
  // looked up unchanged.
  if (!entry) entry = K2T::Metamodel::findClass(name);
  if (!entry) {
    const std::string meant = K2T::Metamodel::suggestClass(name);
    throw Exception("There is no class '" + name + "' to create" +
                    (meant.empty() ? ". Names of classes are like 'port.ClientPort'" : meant));
  }
  if (entry->creation == abstract)
    throw Exception("'" + name + "' can't be created: it is abstract");
  return *entry;
}

HOBValue createFromString(const Invoker&, Factory* factory, std::u16string_view className) {
  return createElement(checkFactoryRef(factory).model(), findClass(className), {});
}

// The class is looked up before the factory is checked, so with an unknown class and a null
// factory the error is about the class. The name is passed as a single initial value, tied to the
// slot of the property "Name" in this class's shape.
HOBValue makeNamed(const Invoker&, Factory* factory, std::u16string_view className,
                   std::u16string_view name) {
  const Class& entry = findClass(className);
  const auto slot = K2T::Shape::of(entry).findSlot("Name");
  if (!slot) throw Exception("A '" + K2T::scriptName(entry) + "' has no property 'Name'");
  const K2T::InitialValue named{*slot, {{}, name}};
  return createElement(checkFactoryRef(factory).model(), entry, {&named, 1});
}

/// Serves all create methods: `invoker.target` is the class.
HOBValue create(const Invoker& invoker, Factory* factory, Arguments values) {
  K2T::Model* const model = checkFactoryRef(factory).model();
  // The cast relies on registration: `addCreateMethods` stores a `const Class*` as the target with
  // each method that invokes this function.
  const auto& entry = *static_cast<const Class*>(invoker.target);
  return createElement(model, entry, InitialValues(entry, values));
}

template <bool isImmutable>
View castTo(const Invoker&, ReferenceCountingIntf* other) {
  return {cast<Factory>(other), isImmutable};
}

// Needs no cast, as the object stays the same and only the view of it changes.
template <bool isImmutable>
View same(const Invoker&, ReferenceCountingIntf* factory) {
  return {factory, isImmutable};
}

// Compares addresses, not contents: two factories for the same model are unequal. Null pointers
// are fine here, since nothing is dereferenced. The standard function objects also give unrelated
// pointers a consistent order, which a bare `<` doesn't promise.
template <class Comparison>
bool compare(const Invoker&, Factory* one, Factory* other) {
  return Comparison()(one, other);
}

using namespace type;

// Kept apart from `lastMethods` because the generated create methods are registered between the
// two. Entries with the same name are overloads, told apart by their argument types.
constexpr Method firstMethods[] = {
    {"createNewFactory", 0, self, noReceiver, {model}, invoke<createNewFactory>},
    {"createNewModel", 0, model, noReceiver, {}, invoke<createNewModel>},
    {"createFromString", 0, object, self, {charVector}, invoke<createFromString>},
    {"createFromString", 0, object, self, {charVector, charVector}, invoke<makeNamed>},
};
constexpr Method lastMethods[] = {
    {"cast", 0, self, noReceiver, {object}, invoke<castTo<false>>},
    {"toK2TObject", 0, object, self, {}, invoke<same<false>>},
    {"cast", 0, self, noReceiver, {factoryObject}, invoke<castTo<false>>},
    {"toK2TFactoryObject", 0, factoryObject, self, {}, invoke<same<false>>},
};
constexpr Method immutableMethods[] = {
    {"eq", 0, logical, self, {self}, invoke<compare<std::equal_to<>>>},
    {"ne", 0, logical, self, {self}, invoke<compare<std::not_equal_to<>>>},
    {"gt", 0, logical, self, {self}, invoke<compare<std::greater<>>>},
    {"ge", 0, logical, self, {self}, invoke<compare<std::greater_equal<>>>},
    {"lt", 0, logical, self, {self}, invoke<compare<std::less<>>>},
    {"le", 0, logical, self, {self}, invoke<compare<std::less_equal<>>>},
    {"cast", 0, self, noReceiver, {immutableObject}, invoke<castTo<true>>, "other"},
    {"toK2TImmutableObject", 0, immutableObject, self, {}, invoke<same<true>>},
    {"cast", 0, self, noReceiver, {immutableFactoryObject}, invoke<castTo<true>>, "other"},
    {"toK2TImmutableFactoryObject", 0, immutableFactoryObject, self, {}, invoke<same<true>>},
};

/// The names of the initial values, as signatures have them: " aInterface, aName".
std::string argumentNames(const K2T::Shape& shape) {
  std::string names;
  for (unsigned slot : shape.initialSlots()) {
    const Property& property = shape.property(slot);
    names += names.empty() ? " a" : ", a";
    // A property that only narrows an inherited one has the class's name in front.
    if (property.isMetaOnly) {
      // Dots can't be part of an identifier: "port.ClientPort" becomes "port_ClientPort_" in front
      // of the property's name.
      std::string className = K2T::scriptName(shape.entry());
      std::ranges::replace(className, '.', '_');
      names += className + "_";
    }
    names += CapitalName(property.name).text();
  }
  return names;
}

class FactoryWrapper final : public ClassMetaData {
 public:
  FactoryWrapper() : ClassMetaData("Factory", "An implementation of the factory design pattern") {}

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) override {
    hostClass->addSuperClass("K2T.FactoryObject");
    const Vocabulary names{{self, factoryName}};
    addMethods(*hostClass, firstMethods, names);
    // Table entries without a class, and classes that aren't concrete, get no create method.
    for (const PackageTable* package : packages)
      for (const Type& type : package->types)
        if (type.classEntry && type.classEntry->creation == concrete)
          addCreateMethods(*hostClass, *package, *type.classEntry);
    addMethods(*hostClass, lastMethods, names);
  }

 private:
  static void addCreateMethods(hobs::HOBClass& hostClass, const PackageTable& package,
                               const Class& entry) {
    // The package's short name and the class name follow without a separator: "port" and
    // "ClientPort" give "createmetamodelorvantaportClientPort".
    std::string method = "createmetamodelorvanta";
    method.append(package.shortName()).append(entry.name);
    const hobs::Name factory = factoryName, result = K2T::scriptName(entry);
    hostClass.addMethod(makeMethod(method, 0, {"", result, factory, {}}, {invoke<create>, &entry}));
    // Not `Shape::of`, which would keep it: scripts create elements of few classes.
    const K2T::Shape shape(entry);
    // Without initial values the second overload would have the same empty argument list as the
    // first.
    if (shape.initialSlots().empty()) return;
    std::vector<hobs::Name> types;
    // Walks the slots in the same order as `argumentNames`, so that the types and the names in the
    // signature match one to one.
    for (unsigned slot : shape.initialSlots())
      types.push_back(typeNameOf(shape.property(slot).type));
    hostClass.addMethod(makeMethod(method, 0, {argumentNames(shape), result, factory, types},
                                   {invoke<create>, &entry}));
  }
};

class ImmutableFactoryWrapper final : public ClassMetaData {
 public:
  ImmutableFactoryWrapper()
      : ClassMetaData("ImmutableFactory", "An implementation of the factory design pattern") {}

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) override {
    hostClass->addSuperClass("K2T.ImmutableFactoryObject");
    addMethods(*hostClass, immutableMethods, {{self, immutableFactoryName}});
  }
};

}  // namespace

void registerFactoryClasses(hobs::HOBPackage* package) {
  addClass(package, std::make_unique<FactoryWrapper>());
  addClass(package, std::make_unique<ImmutableFactoryWrapper>());
}

}  // namespace Kestrix::metamodel::orvanta::mi
