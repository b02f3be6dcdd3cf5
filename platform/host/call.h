// How a call finds its method, and how values travel to native code and back.
#pragma once

#include <span>

#include "platform/host/class.h"
#include "platform/host/script.h"

namespace hobs {

/// Whether a value can be handed over as the declared type.
bool fits(Name declared, const Value& value);
/// The word that carries a value which fits the type.
HOBValue wordFor(Form form, const Value& value);

/// The first method that takes the values. An error that names what there is when none does.
const Overload& choose(const Overloads& methods, bool hasReceiver, std::span<const Value> given);

}  // namespace hobs
