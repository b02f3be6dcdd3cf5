// Method descriptions, and the tables that they are made from.
#pragma once

#include <array>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "platform/host/class.h"
#include "platform/host/ready_descriptions.h"
#include "runtime/marshal.h"

namespace K2T::mi {

/// A type in a signature. What the lower ones mean depends on the class that a table is used for;
/// the names of the others stand beside the vocabulary.
enum class T : unsigned char {
  None,
  Void,
  Logical,
  Integer,
  Text,
  CharVector,
  Model,
  ImmutableModel,
  Object,
  ImmutableObject,
  ImmutableType,
  ImmutableClass,
  ImmutableDataType,
  FactoryObject,
  ImmutableFactoryObject,
  // The class that has the method, and its relatives.
  Self,
  Mutable,
  Immutable,
  MetaProperty,
  Element,
  Sequence,
  Iterator,
  Count,
};

/// The names that types stand for in one class.
class Vocabulary {
 public:
  Vocabulary();
  Vocabulary& define(T type, hobs::Name name) {
    names_[static_cast<std::size_t>(type)] = name;
    return *this;
  }
  hobs::Name operator[](T type) const { return names_[static_cast<std::size_t>(type)]; }

 private:
  std::array<hobs::Name, static_cast<std::size_t>(T::Count)> names_;
};

using enum hobs::factory::MethodAttributes::Bit;

struct Method {
  std::string_view name;
  /// The word that the method is registered with.
  unsigned attributes;
  T result;
  /// The receiver's class; without one, the method is static or takes the receiver as an argument.
  T self;
  std::array<T, 3> arguments;
  Invoker::Function function;
  std::string_view argumentNames = "";
};

/// A method that takes its receiver as the first argument.
constexpr Method withReceiver(std::string_view name, T result, std::array<T, 3> arguments,
                              Invoker::Function function) {
  return {name, ExplicitReceiver, result, T::None, arguments, function};
}

/// A method description for a class or a package.
std::unique_ptr<hobs::HOBMethodInfo> makeMethod(std::string_view name, unsigned attributes,
                                                hobs::HOBMethodSignature signature,
                                                Invoker invoker);
/// The constructor of a class. It has the class's name, without the packages.
std::unique_ptr<hobs::HOBMethodInfo> makeConstructor(hobs::Name className,
                                                     std::vector<hobs::Name> arguments,
                                                     std::string argumentNames, Invoker invoker);

void addMethod(hobs::HOBClass& hostClass, const Method& method, const Vocabulary& names,
               const void* target = nullptr, int number = 0);
void addMethods(hobs::HOBClass& hostClass, std::span<const Method> methods, const Vocabulary& names,
                const void* target = nullptr);

}  // namespace K2T::mi
