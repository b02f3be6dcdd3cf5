// How values are converted between a script and the kernel, and the adapter that lets the host call
// an ordinary function.
#pragma once

#include <concepts>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <utility>

#include "metamodel/property.h"
#include "platform/host/class.h"
#include "platform/host/descriptions.h"
#include "platform/host/value.h"
#include "platform/kernel/keyed.h"
#include "platform/kernel/model.h"

namespace K2T::mi {

using hobs::HOBValue;

/// The function that a script's method calls, and what it needs to know.
struct Invoker {
  using Function = void (*)(const Invoker& invoker, const hobs::HOBClient* client, int& resultCount,
                            HOBValue* results, int argumentCount, const HOBValue* arguments);

  Function function;
  // Each function gives these two a meaning of its own: the class's entry and a literal's code, for
  // example.
  const void* target = nullptr;
  int number = 0;
  /// The declared type of the result.
  hobs::Name resultType = {};
};

[[noreturn]] void throwNoElement(ReferenceCountingIntf* object);

[[noreturn]] void throwUnexpected(hobs::Name expected, HOBValue value);
/// The kernel object in an argument; null for a null reference and for what is no object. An error
/// for several objects.
inline ReferenceCountingIntf* unboxObject(HOBValue value) {
  if (hobs::omGetArrayElement(value.array(), 1)) [[unlikely]]
    throwUnexpected("single value", value);
  const hobs::HOBInterface* object = hobs::omGetArrayElement(value.array(), 0);
  return object ? DeviantRegistry::getVariantInfo(object->getNativeObject()) : nullptr;
}
/// The object as an element; an error if it is null, no element, or destroyed.
inline Element& unboxElement(ReferenceCountingIntf* object) {
  if (auto* element = cast<Element>(object); element && !element->isDestroyed()) [[likely]]
    return *element;
  throwNoElement(object);
}
/// Throws that a literal was expected. If the value is a text, the error tells how to get the
/// literal of that name.
[[noreturn]] void throwNoLiteral(const metamodel::Enumeration& enumeration, HOBValue value);
/// Whether the value is empty or a null reference.
bool refersToNothing(HOBValue value);
/// The code of a literal of the enumeration; 0 for an empty value or a null reference.
std::int32_t unboxEnumValue(const metamodel::Enumeration& enumeration, HOBValue value);

/// Tells whether objects are of a class. An inline cache: mostly, the next object is of the same
/// class as the last one.
class ExpectedClass {
 public:
  ExpectedClass(hobs::Name name = {}) : name_(name) {}

  hobs::Name name() const { return name_; }
  bool includes(const hobs::HOBClass& given) const {
    if (given.serial() == included_) return true;
    if (!given.isKindOf(name_)) return false;
    remember(given);
    return true;
  }
  /// Lets `includes` accept this class, whatever it derives from, until another class is accepted.
  void remember(const hobs::HOBClass& given) const { included_ = given.serial(); }

 private:
  hobs::Name name_;
  mutable std::uint64_t included_ = 0;
};

/// A kernel object on its way to a script, and the view in which the script gets it.
struct View {
  Object object;
  bool isImmutable;
};

/// `hostClass` has the name of a kernel object's class. An error if another library has taken that
/// name: its class doesn't know how to release a kernel object.
void checkIsOwn(const hobs::HOBClass& hostClass);
/// The host object of a kernel object, with a reference for the caller. `declared` is its class if
/// the object itself knows none.
HOBValue announceObjectBinding(const View& view, hobs::Name declared);

struct HostArrayDeleter {
  void operator()(hvArray* array) const noexcept { hvDestroyArray(array); }
};
/// A result that is made before the work is done, as nothing may fail after that.
using PreparedResult = std::unique_ptr<hvArray, HostArrayDeleter>;

/// The name of a single value's type in signatures. An element's type has two: one for the mutable
/// view, and one for the immutable view.
hobs::Name typeNameOf(const metamodel::Type& type, bool isImmutable = false);
Input unboxValue(const metamodel::Type& type, HOBValue value);
/// The host object of a literal, under the script class of its enumeration.
HOBValue boxLiteral(const metamodel::Enumeration& enumeration, std::int32_t code,
                    hobs::Name className);
/// The host value of a number or logical.
inline HOBValue boxNumber(metamodel::ValueKind kind, Word word) {
  if (kind == metamodel::ValueKind::Real) return HOBValue::of(word.as<double>());
  if (kind == metamodel::ValueKind::Boolean) return HOBValue::of(word.as<bool>());
  return HOBValue::of(word.as<std::int32_t>());
}

/// As a function's last parameter: all arguments that are left. For functions that serve several
/// signatures.
using Arguments = std::span<const HOBValue>;

/// Makes a function's next parameter from the arguments that are left. A pointer is null if the
/// object is of another class.
template <class Parameter>
Parameter unbox(const Invoker&, Arguments& left) {
  if constexpr (std::same_as<Parameter, Arguments>) {
    return left;
  } else {
    const HOBValue value = left.front();
    left = left.subspan(1);
    if constexpr (std::same_as<Parameter, HOBValue>)
      return value;
    else if constexpr (std::same_as<Parameter, int>)
      return value.integer();
    else if constexpr (std::same_as<Parameter, std::u16string_view>)
      return matrix::get_ustring(value.array());
    else if constexpr (std::same_as<Parameter, Element&>)
      return unboxElement(unboxObject(value));
    else if constexpr (std::same_as<Parameter, ReferenceCountingIntf*>)
      return unboxObject(value);
    else
      return cast<std::remove_pointer_t<Parameter>>(unboxObject(value));
  }
}

/// A function's result as a host value.
template <class Result>
HOBValue box(const Invoker& invoker, const Result& result) {
  if constexpr (std::same_as<Result, HOBValue>)
    return result;
  else if constexpr (std::same_as<Result, View>)
    return announceObjectBinding(result, invoker.resultType);
  else if constexpr (std::same_as<Result, std::u16string>)
    return HOBValue::of(hvCreateString_UTF16(result));
  else
    return HOBValue::of(result);
}

template <auto function>
struct Adapter;

/// For `Result f(const Invoker&, Parameters...)`: each argument is converted to the parameter's
/// type.
template <class Result, class... Parameters, Result (*function)(const Invoker&, Parameters...)>
struct Adapter<function> {
  static void invoke(const Invoker& invoker, const hobs::HOBClient*, int& resultCount,
                     HOBValue* results, int argumentCount, const HOBValue* arguments) {
    [[maybe_unused]] Arguments left(arguments, static_cast<std::size_t>(argumentCount));
    // Braces, as they convert the arguments from left to right.
    std::tuple<const Invoker&, Parameters...> converted{invoker,
                                                        unbox<Parameters>(invoker, left)...};
    if constexpr (std::is_void_v<Result>) {
      std::apply(function, std::move(converted));
    } else {
      results[0] = box(invoker, std::apply(function, std::move(converted)));
      if (resultCount == 0) resultCount = 1;
    }
  }
};

template <auto method, class Result, class Object, class... Parameters>
Result callMethod(const Invoker&, Object& object, Parameters... parameters) {
  return (object.*method)(parameters...);
}

/// For a member function: the call's first argument is the object.
template <class Result, class Object, class... Parameters, Result (Object::*method)(Parameters...)>
struct Adapter<method> : Adapter<&callMethod<method, Result, Object, Parameters...>> {};

template <auto function>
inline constexpr Invoker::Function invoke = &Adapter<function>::invoke;

}  // namespace K2T::mi
