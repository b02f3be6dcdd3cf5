// What a runnable reads, writes, calls and switches.
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/instance/instance.h"
#include "packages/variant/variant.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::behavior {

constexpr Class DataAccess{"DataAccess", {&common::Identifiable}, {}, abstract};

constexpr Class FlowDataAccess{"FlowDataAccess", {&DataAccess}, {
    one("instanceRef", instance::FlowDataPortInstanceRef).hidden(),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    one("Kind", DataAccessKind),
}};

constexpr Class VariableDataAccess{"VariableDataAccess", {&DataAccess}, {
    parts("variationPoint", variant::VariationPoint).hidden(),
    one("InstanceRef", instance::VariableDataCompInstanceRef).hidden(),
}};

constexpr Class IrvAccess{"IrvAccess", {&DataAccess}, {
    one("instanceRef", instance::FlowDataCompInstanceRef).hidden(),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class ParameterAccess{"ParameterAccess", {&DataAccess}, {}, abstract};

constexpr Class PortParameterAccess{"PortParameterAccess", {&ParameterAccess}, {
    one("instanceRef", instance::ParameterDataPortInstanceRef).hidden(),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class ComponentParameterAccess{"ComponentParameterAccess", {&ParameterAccess}, {
    one("instanceRef", instance::ParameterDataCompInstanceRef).hidden(),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class OperationAccess{"OperationAccess", {&common::Identifiable}, {
    optional("Timeout", real),
    many("instanceRef", instance::OperationPortInstanceRef).hidden(),
}};

constexpr Class OperationBlockingAccess{"OperationBlockingAccess", {&OperationAccess}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class OperationNonBlockingAccess{"OperationNonBlockingAccess", {&OperationAccess}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class ModeAccess{"ModeAccess", {&foundation::Element}, {
    one("InstanceRef", instance::ModeDeclarationInstanceRef).hidden(),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class ModeSwitch{"ModeSwitch", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    one("InstanceRef", instance::ModeDeclarationInstanceRef).hidden(),
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
