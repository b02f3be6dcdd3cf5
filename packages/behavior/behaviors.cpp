// The inside of a component: its runnables and what they share.
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/instance/instance.h"
#include "packages/interface/interface.h"
#include "packages/variant/variant.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::behavior {

constexpr Class ApplicationComponentBehavior{
    "ApplicationComponentBehavior", {&common::Identifiable}, {
    parts("Runnables", Runnable),
    parts("Events", Event),
    parts("exclusiveArea", ExclusiveArea).hidden(),
    parts("PIM", PerInstanceMemory),
    parts("IRV", IrvData),
    parts("Parameters", interface::ParameterData),
    preset("isMultiInstantiable", boolean).hidden(),
    one("terminateAndRestartKind", TerminateAndRestartKind).hidden(),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    parts("PortAPIOptions", PortAPIOption).hidden(),
    parts("ServiceDependency", ServiceDependency),
    many("DataTypeMapping", common::DataTypeMappingSet),
    parts("variationPointProxy", variant::VariationPointProxy).hidden(),
    parts("StaticMemory", interface::VariableData).hidden(),
    parts("ArTypedPIM", interface::VariableData).hidden(),
    parts("InstantiationDataDefProps", instance::DataInstanceRef).hidden(),
    parts("IncludedDataTypeSets", IncludedDataTypeSet),
}, concrete, {
    {"implicitIrv", "IRV", "Implicit"},
    {"explicitIrv", "IRV", "Explicit"},
    {"constParam", "Parameters", "Const"},
    {"sharedParam", "Parameters", "Shared"},
    {"pimParam", "Parameters", "Pim"},
}};

constexpr Class Runnable{"Runnable", {&common::Identifiable}, {
    parts("dataAccess", FlowDataAccess).hidden(),
    parts("irvRead", IrvAccess).hidden(),
    parts("irvWrite", IrvAccess).hidden(),
    parts("operationBlockingCall", OperationBlockingAccess).hidden(),
    parts("compParamRead", ComponentParameterAccess).hidden(),
    parts("portParamRead", PortParameterAccess).hidden(),
    one("symbol", text),
    many("canEnterExclusiveArea", ExclusiveArea).hidden(),
    preset("canBeInvokedConcurrently", boolean),
    many("runInsideExclusiveArea", ExclusiveArea).hidden(),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    parts("ModeAccessPoint", ModeAccess).hidden(),
    optional("SwAddrMethod", common::SwAddrMethod).hidden(),
    many("Events", Event).hidden(),
    parts("VariableDataRead", VariableDataAccess).hidden(),
    parts("VariableDataWrite", VariableDataAccess).hidden(),
    parts("OperationNonBlockingCall", OperationNonBlockingAccess).hidden(),
    parts("ModeSwitchPoint", ModeSwitch).hidden(),
    parts("InternalTriggeringPoint", InternalTrigger).hidden(),
}, concrete, {
    {"implicitWrite", "dataAccess", "ImplicitWrite"},
    {"implicitRead", "dataAccess", "ImplicitRead"},
    {"explicitWrite", "dataAccess", "ExplicitWrite"},
    {"explicitReadByArg", "dataAccess", "ExplicitReadByArg"},
    {"explicitReadByValue", "dataAccess", "ExplicitReadByValue"},
}};

constexpr Class ExclusiveArea{"ExclusiveArea", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class InternalTrigger{"InternalTrigger", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    preset("IsQueued", boolean),
}};

constexpr Class Internal{"Internal", {&InternalTrigger}, {
    optional("Trigger", InternalTrigger),
}};

constexpr Class IncludedDataTypeSet{"IncludedDataTypeSet", {&foundation::Element}, {
    many("DataTypes", foundation::ValueType),
    one("LiteralPrefix", text),
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
