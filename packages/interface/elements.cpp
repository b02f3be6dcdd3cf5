// What a port interface is made of.
#include "packages/interface/interface.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/variant/variant.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::interface {

constexpr Class VariableData{"VariableData", {&common::Data}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class FlowData{"FlowData", {&common::Data}, {
    preset("InvalidationPolicy", InvalidationPolicyKind).hidden(),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class FieldData{"FieldData", {&common::Data}, {
    one("HasGetter", boolean),
    one("HasNotifier", boolean),
    one("HasSetter", boolean),
}};

constexpr Class ParameterData{"ParameterData", {&common::Data}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    preset("Kind", behavior::ParameterKind),
    preset("SwCalibrationAccess", foundation::SwCalibrationAccessKind).narrowing(),
}};

constexpr Class PersistencyData{"PersistencyData", {&common::Data}, {
    preset("UpdateStrategy", PersistencyUpdateStrategyEnum).hidden(),
}};

constexpr Class ArgumentData{"ArgumentData", {&common::Data}, {
    one("Direction", ArgumentDataDirectionKind),
    one("policy", ServerArgumentImplPolicyKind).hidden(),
}};

constexpr Class Operation{"Operation", {&common::Identifiable}, {
    parts("Arguments", ArgumentData),
    many("PossibleError", common::ApplicationError),
    optional("FireAndForget", boolean),
}};

constexpr Class Trigger{"Trigger", {&common::Identifiable}, {
    preset("CseCode", CseCodeType),
    preset("CseCodeFactor", integer),
}};

constexpr Class ModeDeclarationGroupElement{
    "ModeDeclarationGroupElement", {&common::Identifiable}, {
    optional("ModeGroup", common::ModeDeclarationGroup),
    preset("SwCalibrationAccess", foundation::SwCalibrationAccessKind),
}};

}  // namespace Kestrix::metamodel::orvanta::interface
