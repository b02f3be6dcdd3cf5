#include "runtime/methods.h"

#include <algorithm>

#include "platform/host/errors.h"

namespace K2T::mi {

using hobs::HOBMethodSignature;
using hobs::factory::MethodAttributes;

namespace {

/// A method that passes its calls on to an `Invoker`, with as many arguments as the signature has.
class InvokedMethod : public hobs::factory::HobsMethod {
 public:
  InvokedMethod(std::string_view name, unsigned attributes, HOBMethodSignature signature,
                Invoker invoker)
      : HobsMethod(name, {attributes}, ""), invoker_(invoker) {
    signature_ = std::move(signature);
    invoker_.resultType = signature_.result;
    taken_ = static_cast<int>(signature_.arguments.size() + (signature_.self ? 1 : 0));
    receiver_ = attributes_.has(ExplicitReceiver) ? signature_.arguments[0] : signature_.self;
  }

  void invoke(const hobs::HOBClient* client, int& resultCount, HOBValue* results, int argumentCount,
              const HOBValue* arguments) const override {
    if (argumentCount < taken_) [[unlikely]]
      throwTooFew(argumentCount);
    if (receiver_.name()) checkReceiver(arguments[0]);
    invoker_.function(invoker_, client, resultCount, results, taken_, arguments);
  }

 private:
  /// An error unless the value is an object whose class has this method, a null reference of any
  /// class, or empty.
  void checkReceiver(HOBValue value) const {
    const hobs::HOBInterface* const object = hobs::omGetArrayElement(value.array(), 0);
    if ((object && receiver_.includes(object->getClass())) || refersToNothing(value)) return;
    // The object's class may have the method all the same: the signature of a literal's
    // `getMetaType` asks for a `K2T.Object`, which no literal is.
    const auto isThis = [this](const hobs::Overload& known) { return isSameAs(*known.method); };
    if (!object || std::ranges::none_of(object->getClass().findMethods(name_), isThis))
      throwUnexpected(receiver_.name(), value);
    receiver_.remember(object->getClass());
  }
  /// Not in `invoke`, so that calls that work need no stack for the text.
  [[noreturn, gnu::noinline]] void throwTooFew(int argumentCount) const {
    throw hobs::Error("'" + name_ + "' takes " + std::to_string(taken_) + " values, not " +
                      std::to_string(argumentCount));
  }

  Invoker invoker_;
  int taken_;
  /// The class of the objects that the method is called on. For static methods and constructors, it
  /// has no name.
  ExpectedClass receiver_;
};

/// Stored scripts know constructors' signatures without argument names.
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
  const auto nameOf = [&](std::string_view type) {
    const auto known = names.find(type);
    return known == names.end() ? hobs::Name(type) : known->second;
  };
  std::vector<hobs::Name> arguments;
  for (std::string_view type : method.arguments)
    if (!type.empty()) arguments.push_back(nameOf(type));
  hostClass.addMethod(makeMethod(method.name, method.attributes,
                                 {std::string(method.argumentNames), nameOf(method.result),
                                  nameOf(method.self), std::move(arguments)},
                                 {method.function, target, number}));
}

void addMethods(hobs::HOBClass& hostClass, std::span<const Method> methods, const Vocabulary& names,
                const void* target) {
  for (const Method& method : methods) addMethod(hostClass, method, names, target);
}

}  // namespace K2T::mi
