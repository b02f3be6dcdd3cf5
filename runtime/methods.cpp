#include "runtime/methods.h"

#include "platform/host/errors.h"

namespace K2T::mi {

using hobs::HOBMethodSignature;
using hobs::factory::MethodAttributes;

namespace {

/// A method that hands its calls to an invoker, with as many values as it takes.
class InvokedMethod : public hobs::factory::HobsMethod {
 public:
  InvokedMethod(std::string_view name, unsigned attributes, HOBMethodSignature signature,
                Invoker invoker)
      : HobsMethod(name, {attributes}, ""), invoker_(invoker) {
    signature_ = std::move(signature);
    invoker_.resultType = signature_.result;
    taken_ = static_cast<int>(signature_.arguments.size() + (signature_.self ? 1 : 0));
  }

  void invoke(const hobs::HOBClient* client, int& resultCount, HOBValue* results, int argumentCount,
              const HOBValue* arguments) const override {
    if (argumentCount < taken_) [[unlikely]]
      throwTooFew(argumentCount);
    invoker_.function(invoker_, client, resultCount, results, taken_, arguments);
  }

 private:
  /// Apart from `invoke`, so that calls that work need no room for the text.
  [[noreturn, gnu::noinline]] void throwTooFew(int argumentCount) const {
    throw hobs::Error("'" + name_ + "' takes " + std::to_string(taken_) + " values, not " +
                      std::to_string(argumentCount));
  }

  Invoker invoker_;
  int taken_;
};

/// Stored scripts know its signature without names.
class Constructor final : public InvokedMethod {
 public:
  Constructor(std::string_view name, HOBMethodSignature signature, std::string argumentNames,
              Invoker invoker)
      : InvokedMethod(name, 0, std::move(signature), invoker),
        argumentNames_(std::move(argumentNames)) {}

  bool isConstructor() const override { return true; }
  const std::string& getArgumentNames() const override { return argumentNames_; }

 private:
  const std::string argumentNames_;
};

}  // namespace

Vocabulary::Vocabulary() {
  static constexpr std::pair<T, const char*> fixed[] = {
      {T::None, ""},
      {T::Void, "void"},
      {T::Logical, "logical scalar"},
      {T::Integer, "int32 scalar"},
      {T::Text, "char"},
      {T::CharVector, "char vector"},
      {T::Model, "K2T.Model"},
      {T::ImmutableModel, "K2T.ImmutableModel"},
      {T::Object, "K2T.Object"},
      {T::ImmutableObject, "K2T.ImmutableObject"},
      {T::ImmutableType, "K2T.ImmutableType"},
      {T::ImmutableClass, "K2T.ImmutableClass"},
      {T::ImmutableDataType, "K2T.ImmutableDataType"},
      {T::FactoryObject, "K2T.FactoryObject"},
      {T::ImmutableFactoryObject, "K2T.ImmutableFactoryObject"},
  };
  static_assert(std::size(fixed) == static_cast<std::size_t>(T::Self), "each type has a name");
  static const auto names = [] {
    decltype(names_) made;
    for (const auto& [type, name] : fixed) made[static_cast<std::size_t>(type)] = name;
    return made;
  }();
  names_ = names;
}

std::unique_ptr<hobs::HOBMethodInfo> makeMethod(std::string_view name, unsigned attributes,
                                                HOBMethodSignature signature, Invoker invoker) {
  if (!signature.self && !(attributes & MethodAttributes::ExplicitReceiver))
    attributes |= MethodAttributes::Static;
  return std::make_unique<InvokedMethod>(name, attributes, std::move(signature), invoker);
}

std::unique_ptr<hobs::HOBMethodInfo> makeConstructor(hobs::Name className,
                                                     std::vector<hobs::Name> arguments,
                                                     std::string argumentNames, Invoker invoker) {
  return std::make_unique<Constructor>(className.shortName(),
                                       HOBMethodSignature{"", className, {}, std::move(arguments)},
                                       std::move(argumentNames), invoker);
}

void addMethod(hobs::HOBClass& hostClass, const Method& method, const Vocabulary& names,
               const void* target, int number) {
  std::vector<hobs::Name> arguments;
  for (T type : method.arguments)
    if (type != T::None) arguments.push_back(names[type]);
  hostClass.addMethod(makeMethod(method.name, method.attributes,
                                 {std::string(method.argumentNames), names[method.result],
                                  names[method.self], std::move(arguments)},
                                 {method.function, target, number}));
}

void addMethods(hobs::HOBClass& hostClass, std::span<const Method> methods, const Vocabulary& names,
                const void* target) {
  for (const Method& method : methods) addMethod(hostClass, method, names, target);
}

}  // namespace K2T::mi
