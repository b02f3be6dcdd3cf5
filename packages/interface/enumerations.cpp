// The enumerations of package `interface`.
#include "packages/interface/interface.h"

namespace Kestrix::metamodel::orvanta::interface {

constexpr Enumeration ArgumentDataDirectionKind{"ArgumentDataDirectionKind", {
    "In", "Out", "InOut", "Error",
}};

constexpr Enumeration InvalidationPolicyKind{"InvalidationPolicyKind", {
    "None", "DontInvalidate", "Keep", "Replace",
}};

constexpr Enumeration ServerArgumentImplPolicyKind{"ServerArgumentImplPolicyKind", {
    "UseArgumentType", "UseArrayBaseType", "UseVoid",
}};

constexpr Enumeration CseCodeType{"CseCodeType", {
    "None", "CSE0", "CSE1", "CSE2", "CSE3", "CSE4", "CSE5", "CSE6", "CSE7", "CSE8", "CSE9", "CSE10",
    "CSE20", "CSE21", "CSE22", "CSE23", "CSE24", "CSE25", "CSE26", "CSE27", "CSE28", "CSE100",
    "CSE101", "CSE102", "CSE997", "CSE998", "CSE999", "CSE1000",
}};

constexpr Enumeration PersistencyRedundancyEnum{"PersistencyRedundancyEnum", {"Redundant", "None"}};

constexpr Enumeration PersistencyUpdateStrategyEnum{"PersistencyUpdateStrategyEnum", {
    "Overwrite", "KeepExisting", "Delete",
}};

}  // namespace Kestrix::metamodel::orvanta::interface
