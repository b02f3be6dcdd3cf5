// Where a model varies, and the formulas that decide it.
#include "packages/variant/variant.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::variant {

// The member named "VariationPoint" refers to `interface::FlowData`, not to another variation
// point.
constexpr Class VariationPoint{"VariationPoint", {&common::Identifiable}, {
    optionalPart("Condition", ConditionByFormula),
    optional("VariationPoint", interface::FlowData),
    parts("PostBuildVariantCondition", PostBuildVariantCondition),
}};

// "ValueAccess" is typed by the common base, so any of the typed value classes, such as
// `BooleanValueVariationPoint`, can stand there.
constexpr Class VariationPointProxy{"VariationPointProxy", {&common::Identifiable}, {
    optionalPart("ConditionAccess", ConditionByFormula),
    optionalPart("ValueAccess", AttributeValueVariationPoint),
    optional("PostBuildValueAccess", PostBuildVariantCriterion),
    parts("PostBuildVariantCondition", PostBuildVariantCondition),
    optional("ImplementationDataType", foundation::ValueType),
}};

// "Body" is plain text, so the constants are listed beside it as references; a change to one has
// to be matched in the other.
constexpr Class SystemConstDependentFormula{"SystemConstDependentFormula", {&foundation::Element}, {
    one("Body", text),
    many("SysConst", SystemConst),
    many("SysCString", SystemConst).hidden(),
}};

constexpr Class ConditionByFormula{"ConditionByFormula", {&SystemConstDependentFormula}, {
    one("BindingTime", BindingTimeKind),
}};

}  // namespace Kestrix::metamodel::orvanta::variant
