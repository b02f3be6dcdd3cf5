// What a runnable reads, writes, calls and switches.
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/instance/instance.h"
#include "packages/variant/variant.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::behavior {

const Class DataAccess{"DataAccess", {&common::Identifiable}, {}, abstract};

const Class FlowDataAccess{"FlowDataAccess", {&DataAccess}, {
    one("instanceRef", instance::FlowDataPortInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    one("Kind", DataAccessKind),
}};

const Class VariableDataAccess{"VariableDataAccess", {&DataAccess}, {
    parts("variationPoint", variant::VariationPoint).with(0x800),
    one("InstanceRef", instance::VariableDataCompInstanceRef).with(0x800),
}};

const Class IrvAccess{"IrvAccess", {&DataAccess}, {
    one("instanceRef", instance::FlowDataCompInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class ParameterAccess{"ParameterAccess", {&DataAccess}, {}, abstract};

const Class PortParameterAccess{"PortParameterAccess", {&ParameterAccess}, {
    one("instanceRef", instance::ParameterDataPortInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class ComponentParameterAccess{"ComponentParameterAccess", {&ParameterAccess}, {
    one("instanceRef", instance::ParameterDataCompInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class OperationAccess{"OperationAccess", {&common::Identifiable}, {
    optional("Timeout", real),
    many("instanceRef", instance::OperationPortInstanceRef).with(0x800),
}};

const Class OperationBlockingAccess{"OperationBlockingAccess", {&OperationAccess}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class OperationNonBlockingAccess{"OperationNonBlockingAccess", {&OperationAccess}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class ModeAccess{"ModeAccess", {&foundation::Element}, {
    one("InstanceRef", instance::ModeDeclarationInstanceRef).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class ModeSwitch{"ModeSwitch", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    one("InstanceRef", instance::ModeDeclarationInstanceRef).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
