// The entries of package `variant`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::variant {

// These declarations give the tables external linkage. Without `extern` seen first, a `constexpr`
// definition would stay private to its source file, and package.cpp couldn't refer to it. So each
// defining file has to include this header.
extern const Class VariationPoint, VariationPointProxy, SystemConstDependentFormula,
    ConditionByFormula;
extern const Class AttributeValueVariationPoint, IntegerValueVariationPoint,
    PositiveIntegerValueVariationPoint, UnlimitedIntegerValueVariationPoint,
    FloatValueVariationPoint, BooleanValueVariationPoint, AbstractNumericalValueVariationPoint,
    NumericalValueVariationPoint, LimitValueVariationPoint;
extern const Class SystemConst, SystemConstValueSet, SystemConstValue;
extern const Class PredefinedVariant, PostBuildVariantCondition,
    PostBuildVariantCriterion, PostBuildVariantCriterionValueSet, PostBuildVariantCriterionValue;

extern const Enumeration BindingTimeKind;

}  // namespace Kestrix::metamodel::orvanta::variant
