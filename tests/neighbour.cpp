// A second library that links against the module and uses its enumerations, also wrongly. It loads
// only if the module exports all that the module's headers use.
#include "tests/neighbour.h"

#include <algorithm>

#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/manifest/manifest.h"
#include "platform/host/ready_descriptions.h"
#include "platform/kernel/metamodel.h"
#include "runtime/typed_enumerations.h"
#include "tests/kernel_object.h"

namespace {

using namespace ::metamodel;
using namespace Kestrix::metamodel::orvanta;
using common::ArxmlFilePackagingKind;
using hobs::HOBValue;
using K2T::Sequence;
using neighbour::Script;
using neighbour::Value;

using Literals = K2T::mi::SequenceWrapper<ArxmlFilePackagingKind>;
using Steps = K2T::mi::IteratorWrapper<ArxmlFilePackagingKind>;
using Packaging = K2T::mi::PropHelper<ArxmlFilePackagingKind>;

const std::string root = "Kestrix.metamodel.orvanta.";

K2T::Ref<Sequence> newLiterals(const Script& script) {
  return Literals::makeWithModel(kernelObject<K2T::Model>(script.model));
}
Value newPackages(const Script& script) {
  const Value packages = script.call("common.SequenceOfPackage.make", script.model);
  packages.call("append", script.call("common.Package", script.model));
  return packages;
}
K2T::Ref<Sequence> newIrvKinds(const Script& script) {
  return K2T::mi::SequenceWrapper<behavior::IrvKind>::makeWithModel(
      kernelObject<K2T::Model>(script.model));
}

/// A literal that its enumeration doesn't have.
template <const Enumeration& entry>
Value unknown(const char* name, int code = static_cast<int>(entry.literals.size())) {
  // Codes count from 0, so the default, the number of literals, is the first code without one:
  // with three literals it is 3. Boxing it raises no error; that comes only when something needs
  // the literal itself.
  return {hobs::Form::Object,
          K2T::mi::PropHelper<entry>::unboxAndReturn({code}, (root + name).c_str())};
}
Value unknown() {
  return unknown<ArxmlFilePackagingKind>("common.ArxmlFilePackagingKind");
}

/// Sets property number `id` of a new `common.AUTOSAR`. Returns the name of its
/// "ArxmlFilePackaging", or an empty value if `boxAndSet` returned false.
Value setProperty(const Script& script, unsigned id, const Value& value) {
  const Value changed = script.call("common.AUTOSAR", script.model);
  // `id` counts from 1 in the order of the class's properties. The value goes straight to the
  // typed helper, past the assignment by name that a script would use. The result is then read by
  // name, so a value that landed in another property would show.
  const bool isSet = Packaging::boxAndSet(&kernelObject<K2T::Element>(changed), value.hostValue(),
                                          *K2T::Metamodel::findClass("common.AUTOSAR"), id);
  return isSet ? changed["ArxmlFilePackaging"].call("toString") : Value();
}
// Has to follow the place of "ArxmlFilePackaging" in the table of `common.AUTOSAR`. If a property
// is added before it, the cases below set something else.
constexpr unsigned packagingId = 4;

/// Calls a method with whatever is given. Returns how many results there are.
int invoke(const hobs::HOBMethodInfo& method, std::initializer_list<Value> given,
           HOBValue& result) {
  std::vector<HOBValue> words;
  for (const Value& value : given) words.push_back(value.hostValue());
  // Starts at 0, so a method that reports nothing counts as having no result. The values are
  // passed on as they are, without a choice among overloads, so the method itself has to notice
  // what is wrong with them.
  int resultCount = 0;
  method.invoke(nullptr, resultCount, &result, static_cast<int>(words.size()), words.data());
  return resultCount;
}
Value invoke(const std::string& className, const char* name, std::initializer_list<Value> given) {
  // Takes the first method of that name, however many overloads there are. The object on which a
  // script would call the method is the first of the `given` values.
  const auto& method = *hobs::HOBClass::get(root + className).findMethods(name).front().method;
  HOBValue result;
  invoke(method, given, result);
  return {method.getMethodSignature().result.form(), result};
}

/// A null reference to an element of this class. Constructors fill it.
Value newNull(const char* className) {
  // A null that still names its class, so that a constructor can tell a missing `Sdg` from a
  // missing `Package`.
  return {hobs::Form::Object,
          hobs::factory::basic::BindingRegistry::announce(nullptr, root + className)};
}
/// Has the first constructor of a class fill this object. Returns the object if the constructor
/// says that there is a result.
Value construct(const char* className, const Value& object, std::initializer_list<Value> given) {
  // The result slot isn't empty at the start: it carries the object to fill, and `given` has only
  // the arguments. The caller gets back `object`, not the slot, so what was constructed has to be
  // visible through the reference it passed in.
  HOBValue result = object.hostValue();
  const auto& constructor = hobs::HOBClass::get(root + className).constructors().front();
  return invoke(*constructor.method, given, result) == 1 ? object : Value();
}

/// A method that never answers.
struct Mute final : hobs::factory::HobsMethod {
  explicit Mute(std::size_t argumentCount)
      : HobsMethod("mute", {hobs::factory::MethodAttributes::Static}, "") {
    signature_.result = "double scalar";
    signature_.arguments.assign(argumentCount, "double scalar");
  }
  // Leaves the result count and the result slot as the caller set them, so a caller has to look at
  // the count before it reads the slot.
  void invoke(const hobs::HOBClient*, int&, HOBValue*, int, const HOBValue*) const override {}
};

// The functions capture nothing, so they convert to the plain pointers in `Case`. The table is run
// twice over the same model, which is why the cases create the lists and elements that they change
// instead of relying on what an earlier one left.
const neighbour::Case cases[] = {
    {"put one literal twice into a unique sequence", "the number 2",
     [](const Script& script) {
       const auto literals = Literals::makeUniqueWithModel(kernelObject<K2T::Model>(script.model));
       // Each code goes in at place 1. The second 1 is there already and isn't added again, which
       // leaves two literals.
       for (int code : {1, 0, 1}) Literals::insert(literals.get(), 1, {code});
       return Value(literals->size());
     }},
    {"edit literals by their places, and step back", "the text '0433'",
     [](const Script& script) {
       using Kinds = K2T::mi::SequenceWrapper<behavior::DataAccessKind>;
       const auto kinds = Kinds::makeWithModel(kernelObject<K2T::Model>(script.model));
       // Inserting at place 1 reverses the order, so the list is 0, 1, 2, 3. Replacing place 2
       // gives 0, 4, 2, 3, and erasing place 3 gives 0, 4, 3. The new iterator, stepped back once,
       // has to stand on the last one, so the text is "043" and then "3".
       for (int code : {3, 2, 1, 0}) Kinds::insert(kinds.get(), 1, {code});
       Kinds::replace(kinds.get(), 2, {4});
       Kinds::erase(kinds.get(), 3);
       const K2T::Ref<K2T::Iterator> last = new K2T::Iterator(*kinds);
       K2T::mi::IteratorWrapper<behavior::DataAccessKind>::getPrev(last.get());
       std::string codes;
       for (int place : {1, 2, 3}) codes += std::to_string(Kinds::at(kinds.get(), place).code);
       return Value(codes + std::to_string(last->item().as<int>()));
     }},
    {"describe a class", "ArxmlFilePackagingKindIterator",
     [](const Script&) { return Value(std::string(Steps().getName())); }},

    // Null references, and places out of bounds.
    {"read from no sequence", "Cannot access NULL sequence",
     [](const Script&) { return Value(Literals::at(nullptr, 1).code); }},
    {"insert into no sequence", "Cannot access NULL sequence",
     [](const Script&) { return Literals::insert(nullptr, 1, {0}), Value(); }},
    {"replace in no sequence", "Cannot access NULL sequence",
     [](const Script&) { return Literals::replace(nullptr, 1, {0}), Value(); }},
    {"erase from no sequence", "Cannot access NULL sequence",
     [](const Script&) { return Literals::erase(nullptr, 1), Value(); }},
    {"put nothing where an element is promised",
     "common.Package was expected, not a null reference",
     [](const Script& script) {
       return invoke("common.SequenceOfPackage", "append", {newPackages(script), Value()});
     }},
    {"erase more than there is", "sequence index out of bounds",
     [](const Script& script) {
       const auto literals = newLiterals(script);
       Literals::insert(literals.get(), 1, {0});
       // The list has one literal, so a 2 reaches past its end. The comma drops the result:
       // `Value()` is returned only if nothing was thrown, and an empty value doesn't match the
       // expected text.
       return literals->erase(0, 2), Value();
     }},
    {"step on with no iterator", "Cannot access NULL ref",
     [](const Script&) { return Steps::getNext(nullptr), Value(); }},
    {"step back with no iterator", "Cannot access NULL ref",
     [](const Script&) { return Steps::getPrev(nullptr), Value(); }},
    {"copy no iterator", "Cannot access NULL ref",
     [](const Script&) { return Steps::clone(nullptr), Value(); }},
    {"set a property of no element", "Cannot access NULL ref",
     [](const Script&) {
       // Two things are wrong here, as `unknown()` has no literal either. The missing element has
       // to be reported first.
       return Value(Packaging::boxAndSet(nullptr, unknown().hostValue(),
                                         *K2T::Metamodel::findClass("common.AUTOSAR"),
                                         packagingId));
     }},

    // Lists of something else.
    {"read a literal from a list of elements",
     "SequenceOfArxmlFilePackagingKind was expected, not a "
     "Kestrix.metamodel.orvanta.common.SequenceOfPackage",
     [](const Script& script) {
       // The temporary value keeps the list alive until the call is over. The list's type has to
       // be checked before place 1 is read, or a package would be taken for a code.
       return Value(Literals::at(&kernelObject<Sequence>(newPackages(script)), 1).code);
     }},
    {"do the same through the script's method", "was expected, not a",
     [](const Script& script) {
       return invoke("common.SequenceOfArxmlFilePackagingKind", "front", {newPackages(script)});
     }},
    {"insert into a list of another enumeration", "was expected, not a",
     [](const Script& script) {
       // A bare code says nothing about its enumeration, and 0 would fit both, so only the type of
       // the list can give the mistake away.
       return Literals::insert(newIrvKinds(script).get(), 1, {0}), Value();
     }},
    {"append another enumeration's literal", "behavior.IrvKind was expected, not a",
     [](const Script& script) {
       // Here the list is right and the literal is wrong. Unlike `insert`, the method gets a boxed
       // literal that knows its enumeration.
       return invoke("behavior.SequenceOfIrvKind", "append",
                     {script.call("behavior.SequenceOfIrvKind.make", script.model),
                      script.call("common.ArxmlFilePackagingKind.Modular")});
     }},
    {"walk a list of another enumeration", "was expected, not a",
     [](const Script& script) {
       const auto kinds = newIrvKinds(script);
       const K2T::Ref<K2T::Iterator> begin = new K2T::Iterator(*kinds);
       return Steps::getNext(begin.get()), Value();
     }},

    // Literals that their enumeration doesn't have.
    {"ask whether it is valid", "the number 1",
     [](const Script&) { return unknown().call("isvalid"); }},
    {"compare it", "the number 1",
     [](const Script& script) {
       // The comparison goes by code. Being behind the last literal, the unknown one is greater
       // than `SingleFile`, and no literal has to be looked up for that.
       return unknown().call("gt", script.call("common.ArxmlFilePackagingKind.SingleFile"));
     }},
    {"turn it into text", "common.ArxmlFilePackagingKind' has no literal number",
     [](const Script&) { return unknown().call("toString"); }},
    {"print it", "has no literal number", [](const Script&) { return unknown().call("disp"); }},
    {"turn a negative one into text", "has no literal number -1",
     [](const Script&) {
       return unknown<behavior::IrvKind>("behavior.IrvKind", -1).call("toString");
     }},
    {"keep it in a list", "the number 7",
     [](const Script& script) {
       const auto literals = newLiterals(script);
       // A list that belongs to no element stores the code 7 as it is and gives it back. The next
       // case inserts the same code into the list of a `manifest.Process`, where it is refused.
       Literals::insert(literals.get(), 1, {7});
       return Value(Literals::at(literals.get(), 1).code);
     }},
    {"put it into an element's list", "has no literal number",
     [](const Script& script) {
       const Value modes = script.call("manifest.Process", script.model)["LogTraceLogMode"];
       K2T::mi::SequenceWrapper<manifest::LogTraceLogModeEnum>::insert(
           &kernelObject<Sequence>(modes), 1, {7});
       return modes.call("size");
     }},
    {"set a property to it", "has no literal number",
     [](const Script& script) { return setProperty(script, packagingId, unknown()); }},
    {"find what was there before", "the text 'Modular'",
     [](const Script& script) {
       const Value autosar = script.call("common.AUTOSAR", script.model);
       try {
         // The refusal is expected and swallowed, because this case is about what comes after: the
         // property still has the "Modular" with which a new `AUTOSAR` starts.
         autosar["ArxmlFilePackaging"] = unknown();
       } catch (const hobs::Error&) {
       }
       return autosar["ArxmlFilePackaging"].call("toString");
     }},
    {"create an element with it", "has no literal number",
     [](const Script& script) {
       return script.call("behavior.FlowDataAccess", script.model, Value(),
                          unknown<behavior::DataAccessKind>("behavior.DataAccessKind"), "access");
     }},
    {"select elements that have it all the same", "the number 0",
     [](const Script& script) {
       const Value runnable = script.call("behavior.Runnable", script.model);
       const Value access = script.call("behavior.FlowDataAccess", script.model);
       auto& element = kernelObject<K2T::Element>(access);
       // Writes 7 directly into the slot, since the constructor refuses such a kind.
       // `implicitRead` then has to pass over the access, neither failing nor taking it for a kind
       // it selects.
       element.setNumber(*element.shape().findSlot("Kind"), 7);
       runnable["dataAccess"].call("append", access);
       return runnable.call("implicitRead").call("size");
     }},

    // Properties by their numbers.
    {"set a property", "the text 'SingleFile'",
     [](const Script& script) {
       return setProperty(script, packagingId,
                          script.call("common.ArxmlFilePackagingKind.SingleFile"));
     }},
    {"set it to nothing", "an empty value",
     [](const Script& script) { return setProperty(script, packagingId, Value()); }},
    {"set it to an empty text", "an empty value",
     [](const Script& script) { return setProperty(script, packagingId, Value("")); }},
    {"set it to a literal of another enumeration", "was expected, not a",
     [](const Script& script) {
       return setProperty(script, packagingId, script.call("behavior.IrvKind.Explicit"));
     }},
    {"set a property of another type", "'adminData' holds no",
     [](const Script& script) { return setProperty(script, 2, unknown()); }},
    {"set a list", "'LogTraceLogMode' holds no",
     [](const Script& script) {
       const Class& process = *K2T::Metamodel::findClass("manifest.Process");
       // The position in the table counts from 0 and `boxAndSet` counts from 1, hence the 1 added
       // below. The literal is of the right enumeration; it is refused because the property holds
       // a list and not a single value.
       const auto* list = std::ranges::find(process.properties, "LogTraceLogMode", &Property::name);
       return Value(K2T::mi::PropHelper<manifest::LogTraceLogModeEnum>::boxAndSet(
           &kernelObject<K2T::Element>(script.call("manifest.Process", script.model)),
           script.call("manifest.LogTraceLogModeEnum.File").hostValue(), process,
           static_cast<unsigned>(list - process.properties.begin()) + 1));
     }},
    {"set the property before the first one", "invalid meta property id",
     [](const Script& script) { return setProperty(script, 0, unknown()); }},
    {"set the property behind the last one", "invalid meta property id",
     [](const Script& script) {
       // Valid numbers run from 1 to `count`, so the next one is the first that is too high. As
       // with 0 above, the bad number has to be reported before the unknown literal.
       const auto count = K2T::Metamodel::findClass("common.AUTOSAR")->properties.size();
       return setProperty(script, static_cast<unsigned>(count) + 1, unknown());
     }},

    // Members of another class, and constructors that get no object to fill.
    {"call a runnable's method on a package", "behavior.Runnable was expected, not a",
     [](const Script& script) {
       return invoke("behavior.Runnable", "implicitRead",
                     {script.call("common.Package", script.model)});
     }},
    {"call a package's method on an Sdg after a null one", "Package was expected, not a Kestrix",
     [](const Script& script) {
       // A null reference is answered as not valid, even if it is of the wrong class. That answer
       // must not make the method accept the class from then on: the real `Sdg` that follows still
       // has to be refused.
       if (invoke("common.Package", "isvalid", {newNull("common.Sdg")})) return Value("valid");
       return invoke("common.Package", "isvalid", {script.call("common.Sdg", script.model)});
     }},
    {"take a text for a literal", "IrvKind was expected, not the text 'Explicit'",
     [](const Script&) { return invoke("behavior.IrvKind", "isvalid", {"Explicit"}); }},
    {"empty a list through its read-only view", "common.SequenceOfPackage was expected, not a",
     [](const Script& script) {
       // The immutable package gives a list that can only be read. `clear` belongs to the class of
       // changeable lists and has to refuse it, or the package could be emptied through its view.
       const Value package = script.call("common.Package", script.model);
       return invoke("common.SequenceOfPackage", "clear",
                     {Value(package.call("asImmutable")["NestedPackage"])});
     }},
    {"ask for the type of another enumeration's literal", "the text 'Kestrix.metamodel.orvanta.beh",
     [](const Script& script) {
       // The answer depends on the literal and not on the class whose method is called, so it
       // names a type in `behavior`.
       return invoke("common.ArxmlFilePackagingKind", "getMetaType",
                     {script.call("behavior.IrvKind.Explicit")})
           .call("toString");
     }},
    {"read an element's property of a model", "K2T.ImmutableClassObject was expected, not a K2T.Mo",
     [](const Script& script) {
       const hobs::HOBClass& package = hobs::HOBClass::get(root + "common.Package");
       return Value(package.findProperty("Name")->getValue(&script.model.object()).array());
     }},
    {"construct nothing", "common.Package was expected, not an empty value",
     [](const Script& script) { return construct("common.Package", Value(), {script.model}); }},
    {"construct an element in the place of one of a subclass",
     "SdgContents was expected, not a null",
     [](const Script& script) {
       // Filling this reference would leave a plain `SdgContents` where an `Sdg` is promised, so
       // being of a related class isn't enough.
       return construct("common.SdgContents", newNull("common.Sdg"), {script.model});
     }},
    {"construct a package in the place of an Sdg", "common.Package was expected, not a null",
     [](const Script& script) {
       return construct("common.Package", newNull("common.Sdg"), {script.model});
     }},

    // Calls with too many or too few values, and a constructor called on an object that exists
    // already.
    {"pass too much to a method", "the number 1",
     [](const Script& script) {
       // The surplus 1 and 2 are ignored, and the answer is the size of the list, which has one
       // package.
       return invoke("common.SequenceOfPackage", "size", {newPackages(script), 1, 2});
     }},
    {"pass too much to a factory", "a Kestrix.metamodel.orvanta.common.Package",
     [](const Script& script) {
       return invoke("Factory", "createmetamodelorvantacommonPackage",
                     {script.call("Factory.createNewFactory", script.model), 1});
     }},
    {"pass too much to a constructor", "a Kestrix.metamodel.orvanta.common.Package",
     [](const Script& script) {
       return construct("common.Package", newNull("common.Package"), {script.model, 1});
     }},
    {"construct an object that is there already", "has been constructed already",
     [](const Script& script) {
       return construct("common.Package", script.call("common.Package", script.model),
                        {script.model});
     }},
    {"pass too little", "'at' takes 2 values, not 1",
     [](const Script& script) {
       return invoke("common.SequenceOfPackage", "at", {newPackages(script)});
     }},
    {"pass more than there is room for", "room for 10 values, not for 11",
     [](const Script&) {
       const Mute method(11);
       // Eleven numbers fit the signature of `method`, so what stops the call is the limit of 10
       // and not a mismatch.
       return Value::invoke({hobs::Overload(method)}, false, std::vector<Value>(11, 0.5));
     }},
    {"wait for an answer", "an empty value",
     [](const Script&) {
       const Mute method(0);
       // No result is reported, which has to turn into an empty value although the signature names
       // a `double`.
       return Value::invoke({hobs::Overload(method)}, false, {});
     }},
};

// A metamodel of its own.
extern const Class Thing;
// Declared beforehand because its list `Part` holds elements of `Thing` itself.
const Class Thing{"Thing", {}, {one("Label", text), many("Part", Thing)}};
const PackageTable package{"neighbour", {Thing}};
const PackageTable* const packages[] = {&package};
// Uses the tables above, which have to stand before it, as the objects of one source file are
// initialised in their order. It lives as long as the library: after an unload, `neighbour.Thing`
// is no longer found.
const K2T::Metamodel known(packages);

// Not a `hobs::Error`, so a handler for those doesn't catch it, whereas `ErrorOfItsOwn` is one.
// Both types are defined in this library, and so their code goes when it is unloaded.
struct Refusal : std::exception {
  const char* what() const noexcept override { return "The neighbour refuses"; }
};
struct ErrorOfItsOwn : hobs::Error {
  ErrorOfItsOwn() : Error("The neighbour refuses") {}
};

template <class Failure>
struct Refusing final : K2T::mi::ClassMetaData {
  explicit Refusing(const char* name) : ClassMetaData(name, "") {}
  // Creating and publishing the class succeeds; the exception comes only once the class is
  // initialised, and its type is the template's argument.
  void initializeClass(hobs::HOBClass*, const hobs::HOBClient*) override { throw Failure(); }
};

}  // namespace

// `extern "C"` gives it the plain name by which the test finds it, and the external linkage that a
// `const` object lacks otherwise. It is a view of `cases`, usable only while the library is
// loaded.
extern "C" neighbour::Cases neighbourCases = cases;

// Lets a test open this library as a host's module: `ZuInitialize_...` publishes nothing, and
// `ZuTerminate_...` throws.
extern "C" void ZuInitialize_libneighbour() {}
extern "C" void ZuTerminate_libneighbour() {
  throw Refusal();
}

extern "C" void createThing(K2T::Model& model) {
  // Only `Label` gets an initial value. The element is created in the caller's model and stays
  // there when the library has gone.
  const K2T::InitialValue label{*K2T::Shape::of(Thing).findSlot("Label"), {{}, u"left behind"}};
  model.create(Thing, {&label, 1});
  // Each line of a script notes its place. This place is in this library, which the test then
  // unloads.
  hobs::Line::current = hobs::Line::here();
}

extern "C" void publishRefusing() {
  // Ownership of both objects is handed over, but their virtual functions remain in this library,
  // so it has to stay loaded as long as the classes can be used.
  hobs::HOBClass::addGlobalClass(std::make_unique<Refusing<Refusal>>("Refusing"));
  hobs::HOBClass::addGlobalClass(std::make_unique<Refusing<ErrorOfItsOwn>>("RefusingToo"));
}
