// How a call finds its method, and how values are passed to native code.
#pragma once

#include <span>
#include <string>

#include "platform/host/class.h"
#include "script/value.h"

namespace hobs {

/// Whether a value can be passed as the declared type.
bool fits(Name declared, const Value& value);
/// The host value for a value that fits the type.
HOBValue hostValueFor(Form form, const Value& value);

/// Whether a method takes the values. With `hasReceiver`, it is called on the first value.
bool accepts(const Overload& method, bool hasReceiver, std::span<const Value> given);
/// The first method that takes the values; if none does, an error that lists them.
const Overload& choose(const Overloads& methods, bool hasReceiver, std::span<const Value> given);

/// Throws for a method that the class doesn't have. `taker` names a property whose value has it.
[[noreturn]] void throwNoMethod(const HOBClass& hostClass, Name name,
                                const std::string& taker = {});

}  // namespace hobs
