// The order in which package `variant` is registered.
#include "packages/variant/variant.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::variant {

// Entries have to be listed here as well as declared in variant.h to belong to the package. In
// this list a superclass from the package stands before the classes derived from it, while a
// member's type may come later, as `ConditionByFormula` does after `VariationPoint`.
constexpr PackageTable package{"Kestrix.metamodel.orvanta.variant", {
    BindingTimeKind, VariationPoint, SystemConstDependentFormula, ConditionByFormula, SystemConst,
    SystemConstValueSet, SystemConstValue, VariationPointProxy, AttributeValueVariationPoint,
    IntegerValueVariationPoint, PositiveIntegerValueVariationPoint,
    UnlimitedIntegerValueVariationPoint, FloatValueVariationPoint, BooleanValueVariationPoint,
    AbstractNumericalValueVariationPoint, NumericalValueVariationPoint, LimitValueVariationPoint,
    PredefinedVariant, PostBuildVariantCondition, PostBuildVariantCriterion,
    PostBuildVariantCriterionValueSet, PostBuildVariantCriterionValue,
}};

}  // namespace Kestrix::metamodel::orvanta::variant
