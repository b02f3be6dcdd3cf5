// Attributes whose value is computed from system constants.
#include "packages/variant/variant.h"

namespace Kestrix::metamodel::orvanta::variant {

// The formula's text and its constants are inherited from `SystemConstDependentFormula`.
// "BindingTime" is declared with `preset`, whereas `ConditionByFormula` declares its own with
// `one`. This class isn't marked abstract, although the typed variants derive from it.
constexpr Class AttributeValueVariationPoint{
    "AttributeValueVariationPoint", {&SystemConstDependentFormula}, {
    preset("BindingTime", BindingTimeKind),
}};

constexpr Class IntegerValueVariationPoint{
    "IntegerValueVariationPoint", {&AttributeValueVariationPoint}};

// It derives from the general class, not from `IntegerValueVariationPoint`, so a check for the
// latter doesn't match a positive integer.
constexpr Class PositiveIntegerValueVariationPoint{
    "PositiveIntegerValueVariationPoint", {&AttributeValueVariationPoint}};

constexpr Class UnlimitedIntegerValueVariationPoint{
    "UnlimitedIntegerValueVariationPoint", {&AttributeValueVariationPoint}};

constexpr Class FloatValueVariationPoint{
    "FloatValueVariationPoint", {&AttributeValueVariationPoint}};

constexpr Class BooleanValueVariationPoint{
    "BooleanValueVariationPoint", {&AttributeValueVariationPoint}};

// A check for this class covers the numerical and the limit values, but not the integer and float
// ones.
constexpr Class AbstractNumericalValueVariationPoint{
    "AbstractNumericalValueVariationPoint", {&AttributeValueVariationPoint}, {}, abstract};

constexpr Class NumericalValueVariationPoint{
    "NumericalValueVariationPoint", {&AbstractNumericalValueVariationPoint}};

constexpr Class LimitValueVariationPoint{
    "LimitValueVariationPoint", {&AbstractNumericalValueVariationPoint}};

}  // namespace Kestrix::metamodel::orvanta::variant
