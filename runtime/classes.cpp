#include "runtime/classes.h"

#include <algorithm>
#include <array>
#include <string>

#include "platform/kernel/assertions.h"
#include "platform/kernel/extensions.h"
#include "platform/kernel/metamodel.h"
#include "runtime/collections.h"
#include "runtime/methods.h"
#include "runtime/properties.h"

namespace K2T::mi {

namespace {

const metamodel::Class& classOf(const Invoker& invoker) {
  return *static_cast<const metamodel::Class*>(invoker.target);
}

/// The element behind an object, also when it is seen from a model that is not its own.
Element* elementBehind(ReferenceCountingIntf* object) {
  const auto* foreign = cast<Foreign>(object);
  return foreign ? &foreign->element() : cast<Element>(object);
}

// The methods that every class has.

View metaClass(const Invoker& invoker) {
  return {Meta::get(classOf(invoker)), true};
}

HOBValue metaProperty(const Invoker& invoker) {
  auto made = std::make_unique<MetaProperty>();
  const HOBValue result =
      hobs::factory::basic::BindingRegistry::announce(made.get(), invoker.resultType);
  made.release();
  return result;
}

View getMetaType(const Invoker&, ReferenceCountingIntf* object) {
  LocalAsserter{"k2t/K2T/Object_h", 83} = Asserter::Make<Exception>(object, nullReference);
  const Element* element = elementBehind(object);
  if (!element) throw Exception("Only elements and literals have a type");
  return {Meta::get(element->shape().entry()), true};
}

template <bool isImmutable>
View castTo(const Invoker& invoker, ReferenceCountingIntf* other) {
  const Element* element = elementBehind(other);
  const bool isOne = element && element->shape().isKindOf(classOf(invoker));
  return {isOne ? other : nullptr, isImmutable};
}

// The methods that the root of all classes has. A class with two superclasses repeats them, so that
// it is clear which one is meant.

bool isValid(const Invoker&, ReferenceCountingIntf* object) {
  if (const auto* element = cast<Element>(object)) return !element->isDestroyed();
  return object && object->kind() != ReferenceCountingIntf::Kind::Foreign;
}

void destroy(const Invoker& invoker, ReferenceCountingIntf* object) {
  if (!object) {
    std::string header = scriptName(classOf(invoker)) + "_h";
    std::erase(header, '.');
    LocalAsserter{header.c_str(), classOf(invoker).line} =
        Asserter::Make<Exception>(false, nullReference);
  }
  if (cast<Foreign>(object)) throw Exception("The element is not valid in this model");
  auto* element = cast<Element>(object);
  if (!element) throw Exception("Only elements can be destroyed");
  element->destroy();
}

template <bool isImmutable>
View asDeviant(const Invoker&, ReferenceCountingIntf* object, Model* model) {
  Element* element = elementBehind(object);
  return {element ? Foreign::get(*element, model) : Object(object), isImmutable};
}

template <bool isImmutable>
View seenAs(const Invoker&, ReferenceCountingIntf* object) {
  return {object, isImmutable};
}

constexpr Method immutableMethods[] = {
    {"MetaClass", 0, T::ImmutableClass, T::None, {}, invoke<metaClass>},
    {"MetaProperty", 0, T::MetaProperty, T::None, {}, invoke<metaProperty>},
    {"getMetaType", hidden, T::ImmutableType, T::ImmutableObject, {}, invoke<getMetaType>},
};
constexpr Method immutableCasts[] = {
    {"cast", 0, T::ImmutableObject, T::None, {T::ImmutableObject}, invoke<castTo<true>>, "other"},
    {"cast", 0, T::ImmutableObject, T::None, {T::Object}, invoke<castTo<true>>, "other"},
};
constexpr Method mutableMethods[] = {
    {"MetaClass", overridesAll, T::ImmutableClass, T::None, {}, invoke<metaClass>},
    {"MetaProperty", overridesAll, T::MetaProperty, T::None, {}, invoke<metaProperty>},
};
constexpr Method mutableCasts[] = {
    {"getMetaType", hidden, T::ImmutableType, T::Object, {}, invoke<getMetaType>},
    {"cast", 0, T::Object, T::None, {T::Object}, invoke<castTo<false>>, "other"},
};

constexpr Method validity[] = {{"isvalid", 0, T::Logical, T::Self, {}, invoke<isValid>}};
constexpr Method immutableConversions[] = {
    {"asDeviant", 0, T::Self, T::Self, {T::ImmutableModel}, invoke<asDeviant<true>>, "deviant"},
    {"asImmutable", explicitReceiver, T::Immutable, T::None, {T::Self}, invoke<seenAs<true>>},
    {"asMutable", explicitReceiver, T::Mutable, T::None, {T::Self}, invoke<seenAs<false>>},
};
constexpr Method destruction[] = {
    {"destroy", 0, T::Void, T::Self, {}, invoke<destroy>},
    {"asDeviant",
     overridesAll,
     T::Self,
     T::Self,
     {T::ImmutableModel},
     invoke<asDeviant<false>>,
     "deviant"},
};
constexpr Method mutableConversions[] = {
    {"asImmutable", explicitReceiver, T::Immutable, T::None, {T::Self}, invoke<seenAs<true>>},
};

bool repeatsRootMethods(const metamodel::Class& entry) {
  return entry.superclasses.size() != 1;
}

/// Fills the object that the host is making; the host passes it as the first result.
void construct(const Invoker& invoker, const hobs::HOBClient*, int& resultCount, HOBValue* results,
               int argumentCount, const HOBValue* arguments) {
  const Arguments values(arguments + 1, static_cast<std::size_t>(argumentCount) - 1);
  const Ref<Element> made =
      createElement(cast<Model>(unboxObject(arguments[0])), classOf(invoker), values);
  hobs::factory::basic::BindingRegistry::announceForConstructor(
      DeviantRegistry::getId(made.get(), false), invoker.resultType, results[0]);
  made->addRef();
  if (resultCount == 0) resultCount = 1;
}

/// A query answers with a sequence of its own; a change of it does not change the element.
View query(const Invoker& invoker, Element& element) {
  const auto& query = *static_cast<const metamodel::Query*>(invoker.target);
  DeviantAssertions::assertWritable(element.model());
  const Ref<Sequence> all = &element.sequence(element.shape().slotOf(query.sequence));
  const Ref<Sequence> selected = new Sequence(element.model(), all->type(), false);
  for (int place = 0; place < all->size(); ++place) {
    auto* candidate = all->at(place).as<Element*>();
    const unsigned slot = candidate->shape().slotOf("Kind");
    const auto& literals = candidate->shape().property(slot).type.enumeration->literals;
    const Word* code = candidate->number(slot);
    if (literals.begin()[code ? code->as<std::int32_t>() : 0] == query.literal)
      selected->insert(selected->size(), candidate);
  }
  return {selected, false};
}

class ViewMetaData : public ClassMetaData {
 public:
  ViewMetaData(const metamodel::Class& entry, std::string_view name)
      : ClassMetaData(name, ""), entry_(entry) {}

 protected:
  Vocabulary vocabulary(bool isImmutable) const {
    const hobs::Name mutableName = scriptName(entry_);
    const hobs::Name immutableName = scriptName(entry_, "Immutable");
    Vocabulary names;
    names.define(T::Self, isImmutable ? immutableName : mutableName)
        .define(T::Mutable, mutableName)
        .define(T::Immutable, immutableName)
        .define(T::MetaProperty, scriptName(entry_, "", "MetaProperty"));
    return names;
  }
  void declareSuperclasses(hobs::HOBClass& hostClass, std::string_view prefix) const {
    for (const metamodel::Class* above : entry_.superclasses)
      hostClass.addSuperClass(scriptName(*above, prefix), 1, 0, 1);
  }

  const metamodel::Class& entry_;
};

class ImmutableWrapper final : public ViewMetaData {
 public:
  using ViewMetaData::ViewMetaData;

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient* client) override {
    declareSuperclasses(*hostClass, "Immutable");
    const Vocabulary names = vocabulary(true);
    const bool repeats = repeatsRootMethods(entry_);
    if (repeats) addMethods(*hostClass, validity, names, {&entry_});
    addMethods(*hostClass, immutableMethods, names, {&entry_});
    for (const metamodel::Property& property : entry_.properties)
      if (!property.isMetaOnly) hostClass->addProperty(makeProperty(property));
    HobsExtensionsRegistry::instance().executeNonConstCallbacks(names[T::Mutable], hostClass,
                                                                client);
    if (repeats) addMethods(*hostClass, immutableConversions, names, {&entry_});
    addMethods(*hostClass, immutableCasts, names, {&entry_});
  }
};

class MutableWrapper final : public ViewMetaData {
 public:
  using ViewMetaData::ViewMetaData;

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) override {
    const Vocabulary names = vocabulary(false);
    hostClass->addSuperClass(names[T::Immutable], 1, 0, 1);
    declareSuperclasses(*hostClass, "");
    if (entry_.creation == metamodel::concrete) addConstructors(*hostClass);
    const bool repeats = repeatsRootMethods(entry_);
    if (repeats) addMethods(*hostClass, validity, names, {&entry_});
    addMethods(*hostClass, mutableMethods, names, {&entry_});
    if (repeats) addMethods(*hostClass, destruction, names, {&entry_});
    addQueries(*hostClass, names[T::Self]);
    addMethods(*hostClass, mutableCasts, names, {&entry_});
    if (repeats) addMethods(*hostClass, mutableConversions, names, {&entry_});
  }

 private:
  void addConstructors(hobs::HOBClass& hostClass) const {
    std::vector<hobs::Name> types{"K2T.Model"};
    const auto add = [&] {
      hostClass.addMethod(makeConstructor(hostClass.getClassName(), types, construct, {&entry_}));
    };
    add();
    const auto initial = initialValueTypes(entry_);
    if (initial.empty()) return;
    types.insert(types.end(), initial.begin(), initial.end());
    add();
  }

  void addQueries(hobs::HOBClass& hostClass, hobs::Name self) const {
    for (const metamodel::Query& query : entry_.queries) {
      const auto found =
          std::ranges::find(entry_.properties, query.sequence, &metamodel::Property::name);
      const CollectionNames names({found->type});
      hostClass.addMethod(makeMethod(query.name, overridesAll, {"", names.sequence, self, {}},
                                     invoke<mi::query>, {&query}));
    }
  }
};

/// The meta-property that a name of a meta-property class stands for.
View metaPropertyAccessor(const Invoker& invoker) {
  const metamodel::Class& owner = classOf(invoker);
  const auto place = static_cast<unsigned>(invoker.number) - 1;
  std::string header = scriptName(owner);
  std::erase(header, '.');
  LocalAsserter{header.c_str(), owner.line} =
      Asserter::Make<Exception>(place < owner.properties.size(), "invalid meta property id");
  return {Meta::get(owner.properties.begin()[place]), true};
}

class MetaPropertyWrapper final : public MetaPropertyMetaData {
 public:
  MetaPropertyWrapper(const metamodel::Class& entry, std::string_view name)
      : MetaPropertyMetaData(name, "This class has static methods to access meta properties"),
        entry_(entry) {}

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) override {
    static const hobs::Name result = "K2T.ImmutableProperty";
    for (const ListedProperty& known : metaPropertiesOf(entry_)) {
      const metamodel::CapitalName name(known.property->name);
      hostClass->addMethod(makeMethod(name.first + std::string(name.rest), 0, {"", result, {}, {}},
                                      invoke<metaPropertyAccessor>,
                                      {known.owner, static_cast<int>(known.id)}));
    }
  }

 private:
  const metamodel::Class& entry_;
};

}  // namespace

std::vector<hobs::Name> initialValueTypes(const metamodel::Class& entry) {
  std::vector<hobs::Name> types;
  for (const metamodel::Property* property : initialValuesOf(entry)) {
    switch (property->type.kind) {
      case metamodel::ValueKind::Reference:
        types.push_back(scriptName(*property->type.classEntry));
        break;
      case metamodel::ValueKind::Enumeration:
        types.push_back(scriptName(*property->type.enumeration));
        break;
      case metamodel::ValueKind::Boolean:
        types.push_back("logical scalar");
        break;
      case metamodel::ValueKind::Integer:
        types.push_back("int32 scalar");
        break;
      case metamodel::ValueKind::Real:
        types.push_back("double scalar");
        break;
      case metamodel::ValueKind::Text:
        types.push_back("char vector");
        break;
    }
  }
  return types;
}

Model& requireModel(Model* model, const metamodel::Class& entry) {
  if (!model) throw Exception("A '" + scriptName(entry) + "' can't be created without a model");
  return *model;
}

Ref<Element> createElement(Model* given, const metamodel::Class& entry, Arguments arguments) {
  Model& model = requireModel(given, entry);
  if (arguments.empty()) return model.create(entry);
  std::array<InitialValue, maxInitialValues> values;
  std::size_t count = 0;
  for (const metamodel::Property* property : Shape::of(entry).initialValues()) {
    const HOBValue argument = arguments[count];
    InitialValue& value = values[count++] = {property, {}, {}};
    if (property->type.kind == metamodel::ValueKind::Text)
      value.text = matrix::get_ustring(argument.array());
    else
      value.word = unboxWord(property->type, argument, model);
  }
  return model.create(entry, {values.data(), count});
}

void registerClasses(hobs::HOBPackage* package, const metamodel::Class& entry) {
  if (!package) return;
  const std::string name(entry.name), immutableName = "Immutable" + name;
  package->addClass(std::make_unique<ImmutableWrapper>(entry, immutableName), 2);
  package->addClass(std::make_unique<MutableWrapper>(entry, name), 2);
  package->addClass(std::make_unique<MetaPropertyWrapper>(entry, name + "MetaProperty"), 2);

  const Elements mutables{entry}, immutables{entry, true};
  const auto add = [&](Collection collection, const Elements& elements,
                       const std::string& className, const char* description) {
    package->addClass(
        std::make_unique<CollectionMetaData>(collection, elements, className, description), 2);
  };
  const char* const changing = "A sequence whose values can be changed";
  const char* const fixed = "A sequence whose values cannot be changed";
  add(Collection::Sequence, mutables, "SequenceOf" + name, changing);
  add(Collection::Sequence, immutables, "SequenceOf" + immutableName, changing);
  add(Collection::ImmutableSequence, mutables, "ImmutableSequenceOf" + name, fixed);
  add(Collection::ImmutableSequence, immutables, "ImmutableSequenceOf" + immutableName, fixed);
  // The texts of the iterators speak of the elements, not of the sequence.
  const char* const modifiable = "An iterator for traversing a modifiable list";
  const char* const nonModifiable = "An iterator for traversing a non-modifiable list";
  add(Collection::Iterator, mutables, name + "Iterator", modifiable);
  add(Collection::Iterator, immutables, immutableName + "Iterator", nonModifiable);
  add(Collection::ImmutableIterator, mutables, name + "ImmutableIterator", modifiable);
  add(Collection::ImmutableIterator, immutables, immutableName + "ImmutableIterator",
      nonModifiable);
}

}  // namespace K2T::mi
