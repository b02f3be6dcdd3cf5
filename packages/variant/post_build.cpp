// Variants that are chosen by name, and those that are chosen after the build.
#include "packages/variant/variant.h"
#include "packages/common/common.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::variant {

// A variant can include others of its own class, so its full set of values is found only by
// following "IncludedVariant" as well. The table itself doesn't rule out a circle.
constexpr Class PredefinedVariant{"PredefinedVariant", {&common::Packageable}, {
    many("SysConstValueSet", SystemConstValueSet),
    many("IncludedVariant", PredefinedVariant),
    many("PostBuildVariantCriterionValueSet", PostBuildVariantCriterionValueSet),
}};

// The integer means nothing without its criterion, so both are mandatory.
constexpr Class PostBuildVariantCondition{"PostBuildVariantCondition", {&foundation::Element}, {
    one("Value", integer),
    many("ValueVariationPoint", text).hidden(),
    one("MatchingCriterion", PostBuildVariantCriterion),
}};

constexpr Class PostBuildVariantCriterion{"PostBuildVariantCriterion", {&common::Packageable}, {
    one("CompuMethod", types::CompuMethod),
}};

constexpr Class PostBuildVariantCriterionValueSet{
    "PostBuildVariantCriterionValueSet", {&common::Packageable}, {
    parts("PostBuildVariantCriterionValue", PostBuildVariantCriterionValue),
}};

// This has the same shape as `PostBuildVariantCondition`, but its reference is called
// "VariantCriterion", not "MatchingCriterion", so code for one doesn't read the other unchanged.
constexpr Class PostBuildVariantCriterionValue{
    "PostBuildVariantCriterionValue", {&foundation::Element}, {
    one("Value", integer),
    many("ValueVariationPoint", text).hidden(),
    one("VariantCriterion", PostBuildVariantCriterion),
}};

}  // namespace Kestrix::metamodel::orvanta::variant
