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
    parts("exclusiveArea", ExclusiveArea).with(0x800),
    parts("PIM", PerInstanceMemory),
    parts("IRV", IrvData),
    parts("Parameters", interface::ParameterData),
    preset("isMultiInstantiable", boolean).with(0x800),
    one("terminateAndRestartKind", TerminateAndRestartKind).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    parts("PortAPIOptions", PortAPIOption).with(0x800),
    parts("ServiceDependency", ServiceDependency),
    many("DataTypeMapping", common::DataTypeMappingSet),
    parts("variationPointProxy", variant::VariationPointProxy).with(0x800),
    parts("StaticMemory", interface::VariableData).with(0x800),
    parts("ArTypedPIM", interface::VariableData).with(0x800),
    parts("InstantiationDataDefProps", instance::DataInstanceRef).with(0x800),
    parts("IncludedDataTypeSets", IncludedDataTypeSet),
}, concrete, {
    {"implicitIrv", "IRV", "Implicit"},
    {"explicitIrv", "IRV", "Explicit"},
    {"constParam", "Parameters", "Const"},
    {"sharedParam", "Parameters", "Shared"},
    {"pimParam", "Parameters", "Pim"},
}};

constexpr Class Runnable{"Runnable", {&common::Identifiable}, {
    parts("dataAccess", FlowDataAccess).with(0x800),
    parts("irvRead", IrvAccess).with(0x800),
    parts("irvWrite", IrvAccess).with(0x800),
    parts("operationBlockingCall", OperationBlockingAccess).with(0x800),
    parts("compParamRead", ComponentParameterAccess).with(0x800),
    parts("portParamRead", PortParameterAccess).with(0x800),
    one("symbol", text),
    many("canEnterExclusiveArea", ExclusiveArea).with(0x800),
    preset("canBeInvokedConcurrently", boolean),
    many("runInsideExclusiveArea", ExclusiveArea).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    parts("ModeAccessPoint", ModeAccess).with(0x800),
    optional("SwAddrMethod", common::SwAddrMethod).with(0x800),
    many("Events", Event).with(0x800),
    parts("VariableDataRead", VariableDataAccess).with(0x800),
    parts("VariableDataWrite", VariableDataAccess).with(0x800),
    parts("OperationNonBlockingCall", OperationNonBlockingAccess).with(0x800),
    parts("ModeSwitchPoint", ModeSwitch).with(0x800),
    parts("InternalTriggeringPoint", InternalTrigger).with(0x800),
}, concrete, {
    {"implicitWrite", "dataAccess", "ImplicitWrite"},
    {"implicitRead", "dataAccess", "ImplicitRead"},
    {"explicitWrite", "dataAccess", "ExplicitWrite"},
    {"explicitReadByArg", "dataAccess", "ExplicitReadByArg"},
    {"explicitReadByValue", "dataAccess", "ExplicitReadByValue"},
}};

constexpr Class ExclusiveArea{"ExclusiveArea", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

constexpr Class InternalTrigger{"InternalTrigger", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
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
