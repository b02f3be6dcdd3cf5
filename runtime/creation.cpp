/*
 * Creates kernel elements for scripts and ties each to a host object. A constructor call and
 * createElement both start from a host object that is still a null reference and end in
 * createBehind, which makes the element and binds it. addConstructors registers `construct` with
 * the class's entry as target, so that one function serves every class.
 */
#include "runtime/creation.h"

#include "platform/kernel/errors.h"
#include "platform/kernel/metamodel.h"
#include "runtime/methods.h"

namespace K2T::mi {

namespace {

/// Creates an element and binds it to a host object that is still a null reference.
void createBehind(HOBValue object, Model* model, const metamodel::Class& entry,
                  std::span<const InitialValue> values) {
  if (!model) throw Exception("A '" + scriptName(entry) + "' can't be created without a model");
  if (hobs::omGetArrayElement(object.array(), 0)->getNativeObject())
    throw Exception("The object has been constructed already");
  const Ref<Element> made = model->create(entry, values);
  hobs::factory::basic::BindingRegistry::announceForConstructor(
      DeviantRegistry::getId(made.get(), false), made->getHobsName(false), object);
  // `made` drops its own reference at the end of the scope; this one keeps the element alive for
  // the host object. It comes after the binding, so that a failed binding adds no reference.
  made->addRef();
}

/// What constructors do: they fill the object that is their first result.
void construct(const Invoker& invoker, const hobs::HOBClient*, int& resultCount, HOBValue* results,
               int argumentCount, const HOBValue* arguments) {
  const auto& entry = *static_cast<const metamodel::Class*>(invoker.target);
  const hobs::HOBInterface* const made = hobs::omGetArrayElement(results[0].array(), 0);
  if (!made || made->getClass().getClassName() != invoker.resultType)
    throwUnexpected(invoker.resultType, results[0]);
  // The first argument is the model. The count can't go below zero: each signature from
  // addConstructors has the model, and InvokedMethod passes as many arguments as the signature
  // has.
  const Arguments values(arguments + 1, static_cast<std::size_t>(argumentCount) - 1);
  createBehind(results[0], cast<Model>(unboxObject(arguments[0])), entry,
               InitialValues(entry, values));
  if (resultCount == 0) resultCount = 1;
}

}  // namespace

InitialValues::InitialValues(const metamodel::Class& entry, Arguments arguments) {
  if (arguments.empty()) return;
  const Shape& shape = Shape::of(entry);
  // Arguments go by position, not by slot number: with initial slots 2 and 5, arguments[0] fills
  // slot 2 and arguments[1] slot 5. The caller must pass one for each slot.
  for (unsigned slot : shape.initialSlots()) {
    const metamodel::Property& property = shape.property(slot);
    values_[count_] = {slot, withErrorsNaming(property.name, [&] {
                         return unboxValue(property.type, arguments[count_]);
                       })};
    ++count_;
  }
}

HOBValue createElement(Model* model, const metamodel::Class& entry,
                       std::span<const InitialValue> values) {
  // Make the host object first: once the element exists, nothing may fail.
  PreparedResult object(
      hobs::factory::basic::BindingRegistry::announce(nullptr, Shape::of(entry).scriptName(false))
          .array());
  checkIsOwn(hobs::omGetArrayElement(object.get(), 0)->getClass());
  createBehind(HOBValue::of(object.get()), model, entry, values);
  return HOBValue::of(object.release());
}

void addConstructors(hobs::HOBClass& hostClass, const metamodel::Class& entry) {
  std::vector<hobs::Name> types{"K2T.Model"};
  std::string names;
  // Passes copies of `types` and `names`, so the first constructor isn't changed when the loop
  // extends them. `entry` is kept by address and must outlive the class.
  const auto add = [&] {
    hostClass.addMethod(
        makeConstructor(hostClass.getClassName(), types, names, {construct, &entry}));
  };
  add();
  const Shape& shape = Shape::of(entry);
  if (shape.initialSlots().empty()) return;
  for (unsigned slot : shape.initialSlots()) {
    types.push_back(typeNameOf(shape.property(slot).type));
    names += ", a" + metamodel::CapitalName(shape.property(slot).name).text();
  }
  add();
}

}  // namespace K2T::mi
