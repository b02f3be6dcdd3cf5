// Attributes whose value is computed from system constants.
#include "packages/variant/variant.h"

namespace Kestrix::metamodel::orvanta::variant {

const Class AttributeValueVariationPoint{
    "AttributeValueVariationPoint", {&SystemConstDependentFormula}, {
    preset("BindingTime", BindingTimeKind),
}};

const Class IntegerValueVariationPoint{
    "IntegerValueVariationPoint", {&AttributeValueVariationPoint}};

const Class PositiveIntegerValueVariationPoint{
    "PositiveIntegerValueVariationPoint", {&AttributeValueVariationPoint}};

const Class UnlimitedIntegerValueVariationPoint{
    "UnlimitedIntegerValueVariationPoint", {&AttributeValueVariationPoint}};

const Class FloatValueVariationPoint{"FloatValueVariationPoint", {&AttributeValueVariationPoint}};

const Class BooleanValueVariationPoint{
    "BooleanValueVariationPoint", {&AttributeValueVariationPoint}};

const Class AbstractNumericalValueVariationPoint{
    "AbstractNumericalValueVariationPoint", {&AttributeValueVariationPoint}, {}, abstract};

const Class NumericalValueVariationPoint{
    "NumericalValueVariationPoint", {&AbstractNumericalValueVariationPoint}};

const Class LimitValueVariationPoint{
    "LimitValueVariationPoint", {&AbstractNumericalValueVariationPoint}};

}  // namespace Kestrix::metamodel::orvanta::variant
