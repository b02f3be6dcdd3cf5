#include "runtime/creation.h"

#include <array>

#include "platform/kernel/assertions.h"
#include "platform/kernel/metamodel.h"
#include "runtime/methods.h"

namespace K2T::mi {

namespace {

/// Fills the object that the host is making; the host passes it as the first result.
void construct(const Invoker& invoker, const hobs::HOBClient*, int& resultCount, HOBValue* results,
               int argumentCount, const HOBValue* arguments) {
  const Arguments values(arguments + 1, static_cast<std::size_t>(argumentCount) - 1);
  const Ref<Element> made =
      createElement(cast<Model>(unboxObject(arguments[0])),
                    *static_cast<const metamodel::Class*>(invoker.target), values);
  hobs::factory::basic::BindingRegistry::announceForConstructor(
      DeviantRegistry::getId(made.get(), false), invoker.resultType, results[0]);
  made->addRef();
  if (resultCount == 0) resultCount = 1;
}

}  // namespace

std::vector<hobs::Name> typesOf(std::span<const metamodel::Property* const> initialValues) {
  std::vector<hobs::Name> types;
  for (const metamodel::Property* property : initialValues) {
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
    if (property->type.kind == metamodel::ValueKind::Enumeration)
      Literal::nameOf(*property->type.enumeration, value.word.as<std::int32_t>());
  }
  return model.create(entry, {values.data(), count});
}

void addConstructors(hobs::HOBClass& hostClass, const metamodel::Class& entry) {
  std::vector<hobs::Name> types{"K2T.Model"};
  const auto add = [&] {
    hostClass.addMethod(makeConstructor(hostClass.getClassName(), types, construct, {&entry}));
  };
  add();
  const auto initial = typesOf(initialValuesOf(entry));
  if (initial.empty()) return;
  types.insert(types.end(), initial.begin(), initial.end());
  add();
}

}  // namespace K2T::mi
