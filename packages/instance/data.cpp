// References to data as seen at a port or inside a component.
#include "packages/instance/instance.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "packages/port/port.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::instance {

const Class InstanceRef{"InstanceRef", {&foundation::Element}, {
    optional("kxURL", text).with(0x800),
}, abstract};

const Class DataInstanceRef{"DataInstanceRef", {&InstanceRef}, {
    one("DataElements", common::Data),
}, abstract};

const Class DataPortInstanceRef{"DataPortInstanceRef", {&DataInstanceRef}, {
    one("Port", port::Port),
}, abstract};

const Class FlowDataPortInstanceRef{"FlowDataPortInstanceRef", {&DataPortInstanceRef}, {
    optional("ErrorStatus", FlowDataPortInstanceRef),
    one("DataElements", interface::FlowData).narrowing(),
}};

const Class ParameterDataPortInstanceRef{"ParameterDataPortInstanceRef", {&DataPortInstanceRef}, {
    one("DataElements", interface::ParameterData).narrowing(),
    many("SwDataDefPropsInstanceRef", DataInstanceRef).with(0x800),
    many("SwDataDefPropsSwComparisonVariableInstanceRef", DataInstanceRef).with(0x800),
}};

const Class DataCompInstanceRef{"DataCompInstanceRef", {&DataInstanceRef}, {}, abstract};

const Class FlowDataCompInstanceRef{"FlowDataCompInstanceRef", {&DataCompInstanceRef}, {
    one("DataElements", interface::FlowData).narrowing(),
}};

const Class ParameterDataCompInstanceRef{"ParameterDataCompInstanceRef", {&DataCompInstanceRef}, {
    one("DataElements", interface::ParameterData).narrowing(),
    many("SwDataDefPropsInstanceRef", DataInstanceRef).with(0x800),
    many("SwDataDefPropsSwComparisonVariableInstanceRef", DataInstanceRef).with(0x800),
}};

const Class VariableDataCompInstanceRef{"VariableDataCompInstanceRef", {&DataCompInstanceRef}, {
    one("DataElements", interface::VariableData).narrowing(),
}};

}  // namespace Kestrix::metamodel::orvanta::instance
