// References to data as seen at a port or inside a component.
#include "packages/instance/instance.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "packages/port/port.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::instance {

constexpr Class InstanceRef{"InstanceRef", {&foundation::Element}, {
    optional("kxURL", text).hidden(),
}, abstract};

constexpr Class DataInstanceRef{"DataInstanceRef", {&InstanceRef}, {
    one("DataElements", common::Data),
}, abstract};

constexpr Class DataPortInstanceRef{"DataPortInstanceRef", {&DataInstanceRef}, {
    one("Port", port::Port),
}, abstract};

constexpr Class FlowDataPortInstanceRef{"FlowDataPortInstanceRef", {&DataPortInstanceRef}, {
    optional("ErrorStatus", FlowDataPortInstanceRef),
    one("DataElements", interface::FlowData).narrowing(),
}};

constexpr Class ParameterDataPortInstanceRef{
    "ParameterDataPortInstanceRef", {&DataPortInstanceRef}, {
    one("DataElements", interface::ParameterData).narrowing(),
    many("SwDataDefPropsInstanceRef", DataInstanceRef).hidden(),
    many("SwDataDefPropsSwComparisonVariableInstanceRef", DataInstanceRef).hidden(),
}};

constexpr Class DataCompInstanceRef{"DataCompInstanceRef", {&DataInstanceRef}, {}, abstract};

constexpr Class FlowDataCompInstanceRef{"FlowDataCompInstanceRef", {&DataCompInstanceRef}, {
    one("DataElements", interface::FlowData).narrowing(),
}};

constexpr Class ParameterDataCompInstanceRef{
    "ParameterDataCompInstanceRef", {&DataCompInstanceRef}, {
    one("DataElements", interface::ParameterData).narrowing(),
    many("SwDataDefPropsInstanceRef", DataInstanceRef).hidden(),
    many("SwDataDefPropsSwComparisonVariableInstanceRef", DataInstanceRef).hidden(),
}};

constexpr Class VariableDataCompInstanceRef{"VariableDataCompInstanceRef", {&DataCompInstanceRef}, {
    one("DataElements", interface::VariableData).narrowing(),
}};

}  // namespace Kestrix::metamodel::orvanta::instance
