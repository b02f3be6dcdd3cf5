// The entries of package `variant`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::variant {

extern constinit const Class VariationPoint, VariationPointProxy, SystemConstDependentFormula,
    ConditionByFormula;
extern constinit const Class AttributeValueVariationPoint, IntegerValueVariationPoint,
    PositiveIntegerValueVariationPoint, UnlimitedIntegerValueVariationPoint,
    FloatValueVariationPoint, BooleanValueVariationPoint, AbstractNumericalValueVariationPoint,
    NumericalValueVariationPoint, LimitValueVariationPoint;
extern constinit const Class SystemConst, SystemConstValueSet, SystemConstValue;
extern constinit const Class PredefinedVariant, PostBuildVariantCondition,
    PostBuildVariantCriterion, PostBuildVariantCriterionValueSet, PostBuildVariantCriterionValue;

extern constinit const Enumeration BindingTimeKind;

}  // namespace Kestrix::metamodel::orvanta::variant
