/*
 * Describes a metamodel class to the script host and answers the methods that its script classes
 * share. `registerClasses` adds the descriptions; `initializeClass` then declares superclasses,
 * properties and methods, largely from the tables here. A declared method carries a pointer,
 * `Invoker::target`, to the class, query or property it was made for. The handlers read their
 * subject from it, so the metamodel entries must outlive the host classes. Many handlers return a
 * `View`: a kernel object and whether it is seen as immutable.
 */
#include "runtime/classes.h"

#include <memory>
#include <span>
#include <string>

#include "platform/kernel/errors.h"
#include "platform/kernel/extensions.h"
#include "platform/kernel/metamodel.h"
#include "runtime/class_description.h"
#include "runtime/collections.h"
#include "runtime/creation.h"
#include "runtime/methods.h"
#include "runtime/properties.h"

namespace K2T::mi {

namespace {

/// Methods `atRoot` are inherited, so only the root of all classes declares them. A class with two
/// superclasses repeats them, as it would inherit them twice.
enum Where { everywhere, atRoot };

struct ClassMethod {
  Where where;
  Method method;
};

// Holds only for methods whose target is the class entry, as `addAll` passes it. `select` and
// `metaPropertyAccessor` find a query and a property there, so they must not call this.
const metamodel::Class& classOf(const Invoker& invoker) {
  return *static_cast<const metamodel::Class*>(invoker.target);
}

/// The element itself, also if the object is that element seen from another model. Null if it is no
/// element.
Element* elementBehind(ReferenceCountingIntf* object) {
  const auto* foreign = cast<Foreign>(object);
  return foreign ? &foreign->element() : cast<Element>(object);
}

View metaClass(const Invoker& invoker) {
  return {Meta::get(classOf(invoker)), true};
}

/// A meta-property's host object has no kernel object, only an identity.
HOBValue makeMetaProperty(const Invoker& invoker) {
  auto made = std::make_unique<Identity>();
  // The identity stays owned here until the host object exists, so an error in `announce` frees
  // it. After `release`, `MetaPropertyWrapper::handleReleasedHook` is what deletes it.
  const HOBValue result =
      hobs::factory::basic::BindingRegistry::announce(made.get(), invoker.resultType);
  made.release();
  return result;
}

/// Returns the object itself if it is of the class, or a null reference.
template <bool isImmutable>
void castTo(const Invoker& invoker, const hobs::HOBClient* client, int& resultCount,
            HOBValue* results, int, const HOBValue* arguments) {
  const metamodel::Class& entry = classOf(invoker);
  ReferenceCountingIntf* const other = unboxObject(arguments[0]);
  const Element* const element = elementBehind(other);
  hobs::Name declared = invoker.resultType;
  // Only the root class has no superclasses, so only there does an object that is no element pass,
  // such as a model. A null reference passes there too, and still gives a null result.
  bool isOne = element ? element->shape().isKindOf(entry) : entry.superclasses.size() == 0;
  // Models and factories inherit `K2T.Object.cast`, but `K2T.Model.cast` still has to cast to the
  // class that the script names.
  const hobs::Name called = client ? client->calledOn : hobs::Name();
  // A name that the metamodel doesn't know is looked up among the host's classes instead. The
  // object's own host class then decides, and the result is declared as the called class, not as
  // `invoker.resultType`.
  if (called && entry.superclasses.size() == 0 && !K2T::Metamodel::findClass(called.text())) {
    declared = called;
    isOne = other && hobs::HOBClass::get(other->getHobsName(isImmutable)).isKindOf(called);
  }
  results[0] = announceObjectBinding({isOne ? other : nullptr, isImmutable}, declared);
  if (resultCount == 0) resultCount = 1;
}

// A null reference gives false, not an error. An element seen from another model isn't valid
// either, which agrees with the refusal in `destroy`. Other objects that are no elements, such as
// models, are valid whenever they are not null.
bool isValid(const Invoker&, ReferenceCountingIntf* object) {
  if (const auto* element = cast<Element>(object)) return !element->isDestroyed();
  return object && !cast<Foreign>(object);
}

/// Throws for a null reference. For the classes in `lines`, the error names the place of their
/// check: a header called after the class, and a line.
[[noreturn]] void throwNothingToDestroy(const metamodel::Class& entry) {
  static constexpr std::pair<std::string_view, int> lines[] = {
      {"common.Package", 108},
      {"common.Packageable", 99},
      {"common.Sd", 96},
      {"port.ProvidedRequiredPort", 98},
      {"port.ServiceProvidedPort", 98},
      {"port.ServiceRequiredPort", 98},
      {"port.PersistencyProvidedRequiredPort", 98},
      {"port.ClientPortInfo", 95},
      {"port.ServerPortInfo", 95},
      {"port.DataSenderPortInfo", 95},
      {"port.DataReceiverPortInfo", 95},
  };
  std::string name = scriptName(entry);
  for (const auto& [known, line] : lines)
    if (name == "Kestrix.metamodel.orvanta." + std::string(known)) {
      std::erase(name, '.');
      throwFailedCheck((name + "_h").c_str(), line, nullReference);
    }
  throwFailedCheck(nullReference);
}

// The order of the checks gives a null reference, an element seen from another model and an object
// that is no element each its own message. The host object keeps its reference afterwards, so a
// script can still hold a destroyed element and ask `isvalid` about it.
void destroy(const Invoker& invoker, ReferenceCountingIntf* object) {
  if (!object) throwNothingToDestroy(classOf(invoker));
  if (cast<Foreign>(object)) throw Exception("The element is not valid in this model");
  auto* element = cast<Element>(object);
  if (!element) throw Exception("Only elements can be destroyed");
  element->destroy();
}

// The element is unwrapped first, so a view from a third model is made from the element itself and
// not from another `Foreign`. An object that is no element comes back as it is, and `model` is
// then unused.
template <bool isImmutable>
View asDeviant(const Invoker&, ReferenceCountingIntf* object, Model* model) {
  Element* element = elementBehind(object);
  return {element ? Foreign::get(*element, model) : Object(object), isImmutable};
}

template <bool isImmutable>
View seenAs(const Invoker&, ReferenceCountingIntf* object) {
  return {object, isImmutable};
}

constexpr auto immutableCast = castTo<true>;
constexpr auto immutableDeviant = invoke<asDeviant<true>>,
               mutableDeviant = invoke<asDeviant<false>>;
constexpr auto toImmutable = invoke<seenAs<true>>, toMutable = invoke<seenAs<false>>;

using namespace type;

// Stored scripts rely on the order of a class's methods: constructors, the tables called
// `first...`, queries or what extensions add, the tables called `last...`.
constexpr ClassMethod firstImmutable[] = {
    {atRoot, {"isvalid", 0, logical, self, {}, invoke<isValid>}},
    {everywhere, {"MetaClass", 0, immutableClass, noReceiver, {}, invoke<metaClass>}},
    {everywhere, {"MetaProperty", 0, metaProperty, noReceiver, {}, invoke<makeMetaProperty>}},
    {everywhere, {"getMetaType", Hidden, immutableType, immutableObject, {}, invoke<getMetaType>}},
};
constexpr ClassMethod lastImmutable[] = {
    {atRoot, {"asDeviant", 0, self, self, {immutableModel}, immutableDeviant, "deviant"}},
    {atRoot, withReceiver("asImmutable", immutableView, {self}, toImmutable)},
    {atRoot, withReceiver("asMutable", mutableView, {self}, toMutable)},
    {everywhere,
     {"cast", 0, immutableObject, noReceiver, {immutableObject}, immutableCast, "other"}},
    {everywhere, {"cast", 0, immutableObject, noReceiver, {object}, immutableCast, "other"}},
};
// The mutable view inherits from the immutable one. `asDeviant` is repeated because its handler
// here returns a mutable view, and `destroy` is declared only here.
constexpr ClassMethod firstMutable[] = {
    {atRoot, {"isvalid", 0, logical, self, {}, invoke<isValid>}},
    {everywhere, {"MetaClass", OverridesAll, immutableClass, noReceiver, {}, invoke<metaClass>}},
    {everywhere,
     {"MetaProperty", OverridesAll, metaProperty, noReceiver, {}, invoke<makeMetaProperty>}},
    {atRoot, {"destroy", 0, noResult, self, {}, invoke<destroy>}},
    {atRoot, {"asDeviant", OverridesAll, self, self, {immutableModel}, mutableDeviant, "deviant"}},
};
// There is no `asMutable` in this table because the mutable view inherits it from the immutable
// one.
constexpr ClassMethod lastMutable[] = {
    {everywhere, {"getMetaType", Hidden, immutableType, object, {}, invoke<getMetaType>}},
    {everywhere, {"cast", 0, object, noReceiver, {object}, castTo<false>, "other"}},
    {atRoot, withReceiver("asImmutable", immutableView, {self}, toImmutable)},
};

/// A query returns a new sequence each time: a change of it does not change the element.
View select(const Invoker& invoker, Element& element) {
  const auto& query = *static_cast<const metamodel::Query*>(invoker.target);
  // The elements in the new list can be changed, so a read-only model refuses.
  DeviantAssertions::assertWritable(element.model());
  // The slot is looked up on the element's own shape, as the element may be of a subclass. It is
  // dereferenced without a test because `addQueries` refuses a query whose sequence or `Kind`
  // doesn't exist.
  const Ref<Sequence> all = element.sequence(*element.shape().findSlot(query.sequence));
  const Ref<Sequence> selected = new Sequence(element.model(), all->type(), false);
  for (int place = 0; place < all->size(); ++place) {
    const Ref<Element> candidate = all->at(place).as<Element*>();
    const auto code = candidate->number(*candidate->shape().findSlot("Kind"));
    // If `invoker.number` is 0, elements with code 0 and elements without a `Kind` are both taken;
    // if it is 2, only those with code 2.
    if ((code ? code->as<std::int32_t>() : 0) == invoker.number)
      selected->insert(selected->size(), {candidate.get(), {}});
  }
  return {selected, false};
}

View metaPropertyAccessor(const Invoker& invoker) {
  return {Meta::get(*static_cast<const metamodel::Property*>(invoker.target)), true};
}

/// The property of this name, also if it is withdrawn; null if there is none.
const metamodel::Property* findProperty(const metamodel::Class& entry, std::string_view name) {
  const Shape& shape = Shape::of(entry);
  const auto slot = shape.findSlot(name);
  return slot ? &shape.property(*slot) : nullptr;
}

// Checks the whole path while the class is set up, so that a wrong table fails there and not when
// a script runs the query. The sequence must exist and hold many elements of a class, and that
// class must have a single-valued enumeration called `Kind`.
void addQueries(hobs::HOBClass& hostClass, const metamodel::Class& entry) {
  for (const metamodel::Query& query : entry.queries) {
    const auto* list = findProperty(entry, query.sequence);
    const bool isList = list && list->multiplicity == metamodel::Multiplicity::Many;
    const auto* kind =
        isList && list->type.classEntry ? findProperty(*list->type.classEntry, "Kind") : nullptr;
    // `select` counts an unset `Kind` as the first literal.
    if (!kind || !kind->type.enumeration || kind->multiplicity != metamodel::Multiplicity::One)
      throw Exception("'" + std::string(query.name) + "' selects from '" +
                      std::string(query.sequence) + "', which is no list of '" + scriptName(entry) +
                      "' whose elements always have a 'Kind'");
    const int code = Literal::codeOf(*kind->type.enumeration, query.literal);
    const hobs::Name result = nameOf(Collection::Sequence, {list->type});
    hostClass.addMethod(makeMethod(query.name, OverridesAll,
                                   {"", result, hostClass.getClassName(), {}},
                                   {invoke<select>, &query, code}));
  }
}

/// One of a class's two views. The mutable one inherits the properties of the immutable one.
class ViewWrapper final : public ClassMetaData {
 public:
  ViewWrapper(const metamodel::Class& entry, std::string_view name, bool isImmutable)
      : ClassMetaData(name, ""), entry_(entry), isImmutable_(isImmutable) {}

  // Entries are compared by address, so two views with equal names still differ if they were made
  // from different metamodel entries.
  bool isSameAs(const Description& other) const override {
    return ClassMetaData::isSameAs(other) &&
           &entry_ == &static_cast<const ViewWrapper&>(other).entry_;
  }
  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient* client) override {
    const hobs::Name mutableName = scriptName(entry_);
    const hobs::Name immutableName = scriptName(entry_, "Immutable");
    const Vocabulary names{{self, hostClass->getClassName()},
                           {mutableView, mutableName},
                           {immutableView, immutableName},
                           {metaProperty, scriptName(entry_, "", "MetaProperty")}};
    const auto addAll = [&](std::span<const ClassMethod> methods) {
      for (const ClassMethod& known : methods)
        if (known.where == everywhere || entry_.superclasses.size() != 1)
          addMethod(*hostClass, known.method, names, &entry_);
    };
    // For a class `B` derived from `A`, the mutable view gets `ImmutableB` and `A` as
    // superclasses, and the immutable view gets only `ImmutableA`.
    if (!isImmutable_) hostClass->addSuperClass(immutableName);
    for (const metamodel::Class* above : entry_.superclasses)
      hostClass->addSuperClass(scriptName(*above, isImmutable_ ? "Immutable" : ""));
    if (isImmutable_) {
      addAll(firstImmutable);
      for (const metamodel::Property& property : entry_.properties) {
        // The two tests are independent: a withdrawn property is still added unless it is
        // meta-only.
        if (property.isWithdrawn) hostClass->withdrawProperty(property.name);
        if (!property.isMetaOnly) hostClass->addProperty(makeProperty(property));
      }
      // Extensions are looked up by the mutable name but run on the immutable class, so methods
      // they add reach both views, the mutable one by inheritance.
      HobsExtensionsRegistry::instance().executeNonConstCallbacks(mutableName, hostClass, client);
      addAll(lastImmutable);
    } else {
      if (entry_.creation == metamodel::concrete) addConstructors(*hostClass, entry_);
      addAll(firstMutable);
      addQueries(*hostClass, entry_);
      addAll(lastMutable);
    }
  }

 private:
  const metamodel::Class& entry_;
  const bool isImmutable_;
};

/// Each meta-property object has an identity of its own, which is deleted with it.
class MetaPropertyWrapper final : public hobs::factory::HobsFactoryClassInfo {
 public:
  MetaPropertyWrapper(const metamodel::Class& entry, std::string_view name)
      : HobsFactoryClassInfo(name, "This class has static methods to access meta properties"),
        entry_(entry) {}

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) override {
    static const hobs::Name result = "K2T.ImmutableProperty";
    for (const metamodel::Property* property : metaPropertiesOf(entry_))
      hostClass->addMethod(makeMethod(metamodel::CapitalName(property->name).text(), 0,
                                      {"", result, {}, {}},
                                      {invoke<metaPropertyAccessor>, property}));
  }
  // The native object is a plain `Identity` from `makeMetaProperty` and stands for no kernel
  // object. The hook of `ClassMetaData`, which lets go of a kernel reference, would therefore not
  // delete it.
  void handleReleasedHook(void*, hobs::factory::basic::Identity* native) const noexcept override {
    delete static_cast<Identity*>(native);
  }

 private:
  const metamodel::Class& entry_;
};

}  // namespace

// An element seen from another model answers with the class of the element itself. A model is
// neither a literal nor an element, so it ends in the exception.
View getMetaType(const Invoker&, ReferenceCountingIntf* object) {
  check(object, "k2t/K2T/Object_h", 83, nullReference);
  if (const auto* literal = cast<Literal>(object)) return {Meta::get(literal->enumeration()), true};
  if (const auto* element = elementBehind(object))
    return {Meta::get(element->shape().entry()), true};
  throw Exception("Only elements and literals have a type");
}

void registerClasses(hobs::HOBPackage* package, const metamodel::Class& entry) {
  if (!package) return;
  const std::string name(entry.name), immutableName = "Immutable" + name;
  package->addClass(std::make_unique<ViewWrapper>(entry, immutableName, true));
  package->addClass(std::make_unique<ViewWrapper>(entry, name, false));
  package->addClass(std::make_unique<MetaPropertyWrapper>(entry, name + "MetaProperty"));

  // Each round adds two classes, one for mutable and one for immutable elements, so the four
  // collections make eight. The three classes above bring the total to eleven.
  for (Collection collection : collections) {
    package->addClass(std::make_unique<CollectionWrapper>(collection, ElementType{entry}, name));
    package->addClass(
        std::make_unique<CollectionWrapper>(collection, ElementType{entry, true}, immutableName));
  }
}

}  // namespace K2T::mi
