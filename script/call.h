// How a call finds its method, and how values travel to native code and back.
#pragma once

#include <span>
#include <string>

#include "platform/host/class.h"
#include "script/value.h"

namespace hobs {

/// Whether a value can be handed over as the declared type.
bool fits(Name declared, const Value& value);
/// What carries a value that fits the type through a call.
HOBValue hostValueFor(Form form, const Value& value);

/// Whether a method takes the values. With `hasReceiver` the first one is the object that it is
/// called on.
bool accepts(const Overload& method, bool hasReceiver, std::span<const Value> given);
/// The first method that takes them; an error that names what there is when none does.
const Overload& choose(const Overloads& methods, bool hasReceiver, std::span<const Value> given);

/// Reports that a class has no method of the name. `holder` names a property that has one.
[[noreturn]] void throwNoMethod(const HOBClass& hostClass, Name name,
                                const std::string& holder = {});

}  // namespace hobs
