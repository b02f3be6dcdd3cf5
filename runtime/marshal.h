// How values cross between a script and the kernel, and the adapter that lets the host call an
// ordinary function.
#pragma once

#include <concepts>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <utility>

#include "metamodel/property.h"
#include "platform/host/descriptions.h"
#include "platform/host/value.h"
#include "platform/kernel/keyed.h"
#include "platform/kernel/model.h"

namespace K2T::mi {

using hobs::HOBValue;

/// What a script's method calls: a function, and what the registration passes on to it.
struct Invoker {
  using Function = void (*)(const Invoker& invoker, const hobs::HOBClient* client, int& resultCount,
                            HOBValue* results, int argumentCount, const HOBValue* arguments);

  Function function;
  // What the function works on; the meaning is its own.
  const void* target = nullptr;
  int number = 0;
  /// The declared type of the result.
  hobs::Name resultType = {};
};

[[noreturn]] void throwNoElement(const ReferenceCountingIntf* object);

/// Reports that something else was expected than this value.
[[noreturn]] void throwUnexpected(hobs::Name expected, HOBValue value);
/// The kernel object in an argument; null for an empty value and for a null reference. Several
/// objects are never taken for one.
inline ReferenceCountingIntf* unboxObject(HOBValue value) {
  if (hobs::omGetArrayElement(value.array(), 1)) [[unlikely]]
    throwUnexpected("single value", value);
  const hobs::HOBInterface* object = hobs::omGetArrayElement(value.array(), 0);
  return object ? DeviantRegistry::getVariantInfo(object->getNativeObject()) : nullptr;
}
/// The element that an operation works on; an error for anything that is no living element.
inline Element& unboxElement(ReferenceCountingIntf* object) {
  if (auto* element = cast<Element>(object); element && !element->isDestroyed()) [[likely]]
    return *element;
  throwNoElement(object);
}
/// Reports that a literal was expected. Who gives its name is told how to get it.
[[noreturn]] void throwNoLiteral(const metamodel::Enumeration& enumeration, HOBValue value);
/// Whether a value refers to nothing.
bool refersToNothing(HOBValue value);
/// The code of a literal of the enumeration; an empty value counts as the first one.
std::int32_t unboxEnumValue(const metamodel::Enumeration& enumeration, HOBValue value);

/// A kernel object on its way to a script, in one of its views.
struct View {
  Object object;
  bool isImmutable;
};

/// The host object of a kernel object. Only one that is newly bound gains a reference. `declared`
/// names the class where the object itself does not know a better one.
HOBValue announceObjectBinding(const View& view, hobs::Name declared);

struct HostArrayDeleter {
  void operator()(hvArray* array) const noexcept { hvDestroyArray(array); }
};
/// A result that is made before the work it tells of, so that nothing can fail after that.
using PreparedResult = std::unique_ptr<hvArray, HostArrayDeleter>;

/// What signatures call the type of a single value.
hobs::Name typeNameOf(const metamodel::Type& type);
/// A value for a property or a sequence.
Input unboxValue(const metamodel::Type& type, HOBValue value);
/// The host object of a literal, under the script class of its enumeration.
HOBValue boxLiteral(const metamodel::Enumeration& enumeration, std::int32_t code,
                    hobs::Name className);
/// A number or logical has the same bits on both sides.
inline HOBValue boxNumber(Word word) {
  return HOBValue(word.as<std::uint64_t>());
}

/// All arguments of a call from one on, for functions that serve several signatures.
using Arguments = std::span<const HOBValue>;

// What a function's parameters are made from.
template <class Parameter>
struct Unbox;
template <>
struct Unbox<HOBValue> {
  static HOBValue from(const Invoker&, HOBValue value) { return value; }
};
template <>
struct Unbox<int> {
  static int from(const Invoker&, HOBValue value) { return value.integer(); }
};
template <>
struct Unbox<std::u16string_view> {
  static std::u16string_view from(const Invoker&, HOBValue value) {
    return matrix::get_ustring(value.array());
  }
};
template <>
struct Unbox<ReferenceCountingIntf*> {
  static ReferenceCountingIntf* from(const Invoker&, HOBValue value) { return unboxObject(value); }
};
/// A model, for example; null for any other object.
template <std::derived_from<ReferenceCountingIntf> T>
struct Unbox<T*> {
  static T* from(const Invoker&, HOBValue value) { return cast<T>(unboxObject(value)); }
};
template <>
struct Unbox<Element&> {
  static Element& from(const Invoker&, HOBValue value) { return unboxElement(unboxObject(value)); }
};

// What becomes of a function's result.
inline HOBValue box(HOBValue result, const Invoker&) {
  return result;
}
inline HOBValue box(bool result, const Invoker&) {
  return HOBValue::of(result);
}
inline HOBValue box(int result, const Invoker&) {
  return HOBValue::of(result);
}
inline HOBValue box(const std::u16string& result, const Invoker&) {
  return HOBValue::of(hvCreateString_UTF16(result));
}
inline HOBValue box(const View& result, const Invoker& invoker) {
  return announceObjectBinding(result, invoker.resultType);
}

template <auto function>
struct Adapter;

/// A function that takes what the arguments of the call are made into.
template <class Result, class... Parameters, Result (*function)(const Invoker&, Parameters...)>
struct Adapter<function> {
  static void invoke(const Invoker& invoker, const hobs::HOBClient*, int& resultCount,
                     HOBValue* results, int argumentCount, const HOBValue* arguments) {
    call(invoker, resultCount, results, {arguments, static_cast<std::size_t>(argumentCount)},
         std::index_sequence_for<Parameters...>());
  }

 private:
  template <class Parameter>
  static Parameter convert(const Invoker& invoker, Arguments arguments, std::size_t place) {
    if constexpr (std::is_same_v<Parameter, Arguments>)
      return arguments.subspan(place);
    else
      return Unbox<Parameter>::from(invoker, arguments[place]);
  }

  template <std::size_t... places>
  static void call(const Invoker& invoker, int& resultCount, HOBValue* results,
                   [[maybe_unused]] Arguments arguments, std::index_sequence<places...>) {
    // The braces make sure that the arguments are converted from left to right.
    std::tuple<Parameters...> converted{convert<Parameters>(invoker, arguments, places)...};
    if constexpr (std::is_void_v<Result>) {
      function(invoker, std::get<places>(std::move(converted))...);
    } else {
      results[0] = box(function(invoker, std::get<places>(std::move(converted))...), invoker);
      if (resultCount == 0) resultCount = 1;
    }
  }
};

template <auto method, class Result, class Object, class... Parameters>
Result callMethod(const Invoker&, Object& object, Parameters... parameters) {
  return (object.*method)(parameters...);
}

/// A method of what the call is on.
template <class Result, class Object, class... Parameters, Result (Object::*method)(Parameters...)>
struct Adapter<method> : Adapter<&callMethod<method, Result, Object, Parameters...>> {};

template <auto function>
inline constexpr Invoker::Function invoke = &Adapter<function>::invoke;

}  // namespace K2T::mi
