// What a runnable reads, writes, calls and switches.
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/instance/instance.h"
#include "packages/variant/variant.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::behavior {

constexpr Class DataAccess{"DataAccess", {&common::Identifiable}, {}, abstract};

constexpr Class FlowDataAccess{"FlowDataAccess", {&DataAccess}, {
    onePart("instanceRef", instance::FlowDataPortInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    one("Kind", DataAccessKind),
}};

constexpr Class VariableDataAccess{"VariableDataAccess", {&DataAccess}, {
    parts("variationPoint", variant::VariationPoint).with(0x800),
    onePart("InstanceRef", instance::VariableDataCompInstanceRef).with(0x800),
}};

constexpr Class IrvAccess{"IrvAccess", {&DataAccess}, {
    onePart("instanceRef", instance::FlowDataCompInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

constexpr Class ParameterAccess{"ParameterAccess", {&DataAccess}, {}, abstract};

constexpr Class PortParameterAccess{"PortParameterAccess", {&ParameterAccess}, {
    onePart("instanceRef", instance::ParameterDataPortInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

constexpr Class ComponentParameterAccess{"ComponentParameterAccess", {&ParameterAccess}, {
    onePart("instanceRef", instance::ParameterDataCompInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

constexpr Class OperationAccess{"OperationAccess", {&common::Identifiable}, {
    optional("Timeout", real),
    parts("instanceRef", instance::OperationPortInstanceRef).with(0x800),
}};

constexpr Class OperationBlockingAccess{"OperationBlockingAccess", {&OperationAccess}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

constexpr Class OperationNonBlockingAccess{"OperationNonBlockingAccess", {&OperationAccess}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

constexpr Class ModeAccess{"ModeAccess", {&foundation::Element}, {
    onePart("InstanceRef", instance::ModeDeclarationInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

constexpr Class ModeSwitch{"ModeSwitch", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    onePart("InstanceRef", instance::ModeDeclarationInstanceRef).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
