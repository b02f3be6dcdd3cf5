// Method descriptions, and the tables that they are made from.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "platform/host/class.h"
#include "platform/host/ready_descriptions.h"
#include "runtime/marshal.h"

namespace K2T::mi {

/// The types in the signatures of method tables, by their names.
namespace type {

inline constexpr std::string_view noResult = "void", noReceiver = "";
inline constexpr std::string_view logical = "logical scalar", integer = "int32 scalar",
                                  text = "char", charVector = "char vector";
inline constexpr std::string_view model = "K2T.Model", immutableModel = "K2T.ImmutableModel",
                                  object = "K2T.Object", immutableObject = "K2T.ImmutableObject",
                                  factoryObject = "K2T.FactoryObject",
                                  immutableFactoryObject = "K2T.ImmutableFactoryObject",
                                  immutableType = "K2T.ImmutableType",
                                  immutableClass = "K2T.ImmutableClass",
                                  immutableDataType = "K2T.ImmutableDataType";
// One table serves many classes. These stand for the class that has the method, and its relatives.
inline constexpr std::string_view self = "<self>", mutableView = "<mutable view>",
                                  immutableView = "<immutable view>",
                                  metaProperty = "<meta-property>", element = "<element>",
                                  sequence = "<sequence>", iterator = "<iterator>";

}  // namespace type

/// What the types in angle brackets stand for in one class.
using Vocabulary = std::map<std::string_view, hobs::Name>;

using enum hobs::factory::MethodAttributes::Bit;

struct Method {
  std::string_view name;
  /// Bits of `MethodAttributes`.
  unsigned attributes;
  std::string_view result;
  /// The receiver's class. `noReceiver` if the method is static, or takes the receiver as an
  /// argument.
  std::string_view self;
  std::array<std::string_view, 3> arguments;
  Invoker::Function function;
  std::string_view argumentNames = "";
};

/// A method that takes its receiver as the first argument.
constexpr Method withReceiver(std::string_view name, std::string_view result,
                              std::array<std::string_view, 3> arguments,
                              Invoker::Function function) {
  return {name, ExplicitReceiver, result, type::noReceiver, arguments, function};
}

std::unique_ptr<hobs::HOBMethodInfo> makeMethod(std::string_view name, unsigned attributes,
                                                hobs::HOBMethodSignature signature,
                                                Invoker invoker);
/// A constructor. Its name is the last part of the class's name.
std::unique_ptr<hobs::HOBMethodInfo> makeConstructor(hobs::Name className,
                                                     std::vector<hobs::Name> arguments,
                                                     std::string argumentNames, Invoker invoker);

void addMethod(hobs::HOBClass& hostClass, const Method& method, const Vocabulary& names,
               const void* target = nullptr, int number = 0);
void addMethods(hobs::HOBClass& hostClass, std::span<const Method> methods, const Vocabulary& names,
                const void* target = nullptr);

}  // namespace K2T::mi
