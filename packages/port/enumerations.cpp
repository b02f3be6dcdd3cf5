// The enumerations of package `port`.
#include "packages/port/port.h"

namespace Kestrix::metamodel::orvanta::port {

const Enumeration DataFilterKind{"DataFilterKind", {
    "Always", "MaskedNewEqualsMaskedOld", "MaskedNewEqualsX", "MaskedNewDiffersMaskedOld",
    "MaskedNewDiffersX", "Never", "NewIsDifferent", "NewIsEqual", "NewIsWithin", "NewIsOutside",
    "NewIsGreater", "NewIsLessOrEqual", "NewIsLess", "NewIsGreaterOrEqual", "OneEveryN",
}};

const Enumeration DataLimitKind{"DataLimitKind", {"None", "Min", "Max"}};

const Enumeration HandleOutOfRangeKind{"HandleOutOfRangeKind", {
    "None", "Ignore", "Saturate", "Default", "Invalid",
}};

const Enumeration HandleTimeoutKind{"HandleTimeoutKind", {"Replace", "None"}};

const Enumeration ProcessingKind{"ProcessingKind", {"None", "Raw", "Filtered"}};

}  // namespace Kestrix::metamodel::orvanta::port
