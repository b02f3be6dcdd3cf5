// What a runnable reads, writes, calls and switches.
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/instance/instance.h"
#include "packages/variant/variant.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::behavior {

const Class DataAccess{"DataAccess", {&common::Identifiable}, {}, abstract};

const Class FlowDataAccess{"FlowDataAccess", {&DataAccess}, {
    onePart("instanceRef", instance::FlowDataPortInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    one("Kind", DataAccessKind),
}};

const Class VariableDataAccess{"VariableDataAccess", {&DataAccess}, {
    parts("variationPoint", variant::VariationPoint).with(0x800),
    onePart("InstanceRef", instance::VariableDataCompInstanceRef).with(0x800),
}};

const Class IrvAccess{"IrvAccess", {&DataAccess}, {
    onePart("instanceRef", instance::FlowDataCompInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class ParameterAccess{"ParameterAccess", {&DataAccess}, {}, abstract};

const Class PortParameterAccess{"PortParameterAccess", {&ParameterAccess}, {
    onePart("instanceRef", instance::ParameterDataPortInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class ComponentParameterAccess{"ComponentParameterAccess", {&ParameterAccess}, {
    onePart("instanceRef", instance::ParameterDataCompInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class OperationAccess{"OperationAccess", {&common::Identifiable}, {
    optional("Timeout", real),
    parts("instanceRef", instance::OperationPortInstanceRef).with(0x800),
}};

const Class OperationBlockingAccess{"OperationBlockingAccess", {&OperationAccess}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class OperationNonBlockingAccess{"OperationNonBlockingAccess", {&OperationAccess}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class ModeAccess{"ModeAccess", {&foundation::Element}, {
    onePart("InstanceRef", instance::ModeDeclarationInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class ModeSwitch{"ModeSwitch", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    onePart("InstanceRef", instance::ModeDeclarationInstanceRef).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
