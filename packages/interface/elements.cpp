// What a port interface is made of.
#include "packages/interface/interface.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/variant/variant.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::interface {

const Class VariableData{"VariableData", {&common::Data}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class FlowData{"FlowData", {&common::Data}, {
    preset("InvalidationPolicy", InvalidationPolicyKind).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class FieldData{"FieldData", {&common::Data}, {
    one("HasGetter", boolean),
    one("HasNotifier", boolean),
    one("HasSetter", boolean),
}};

const Class ParameterData{"ParameterData", {&common::Data}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    preset("Kind", behavior::ParameterKind),
    preset("SwCalibrationAccess", foundation::SwCalibrationAccessKind).narrowing(),
}};

const Class PersistencyData{"PersistencyData", {&common::Data}, {
    preset("UpdateStrategy", PersistencyUpdateStrategyEnum).with(0x800),
}};

const Class ArgumentData{"ArgumentData", {&common::Data}, {
    one("Direction", ArgumentDataDirectionKind),
    one("policy", ServerArgumentImplPolicyKind).with(0x800),
}};

const Class Operation{"Operation", {&common::Identifiable}, {
    parts("Arguments", ArgumentData),
    many("PossibleError", common::ApplicationError),
    optional("FireAndForget", boolean),
}};

const Class Trigger{"Trigger", {&common::Identifiable}, {
    preset("CseCode", CseCodeType),
    preset("CseCodeFactor", integer),
}};

const Class ModeDeclarationGroupElement{"ModeDeclarationGroupElement", {&common::Identifiable}, {
    optional("ModeGroup", common::ModeDeclarationGroup),
    preset("SwCalibrationAccess", foundation::SwCalibrationAccessKind),
}};

}  // namespace Kestrix::metamodel::orvanta::interface
