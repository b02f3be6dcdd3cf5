// The enumerations of package `port`.
#include "packages/port/port.h"

namespace Kestrix::metamodel::orvanta::port {

constexpr Enumeration DataFilterKind{"DataFilterKind", {
    "Always", "MaskedNewEqualsMaskedOld", "MaskedNewEqualsX", "MaskedNewDiffersMaskedOld",
    "MaskedNewDiffersX", "Never", "NewIsDifferent", "NewIsEqual", "NewIsWithin", "NewIsOutside",
    "NewIsGreater", "NewIsLessOrEqual", "NewIsLess", "NewIsGreaterOrEqual", "OneEveryN",
}};

constexpr Enumeration DataLimitKind{"DataLimitKind", {"None", "Min", "Max"}};

constexpr Enumeration HandleOutOfRangeKind{"HandleOutOfRangeKind", {
    "None", "Ignore", "Saturate", "Default", "Invalid",
}};

constexpr Enumeration HandleTimeoutKind{"HandleTimeoutKind", {"Replace", "None"}};

constexpr Enumeration ProcessingKind{"ProcessingKind", {"None", "Raw", "Filtered"}};

}  // namespace Kestrix::metamodel::orvanta::port
