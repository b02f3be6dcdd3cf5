// Port interfaces.
#include "packages/interface/interface.h"
#include "packages/common/common.h"

namespace Kestrix::metamodel::orvanta::interface {

const Class PortInterface{"PortInterface", {&common::Packageable}, {}, abstract};

const Class DataInterface{"DataInterface", {&PortInterface}, {
    one("IsService", boolean),
}, abstract};

const Class SenderReceiverInterface{"SenderReceiverInterface", {&DataInterface}, {
    parts("DataElements", FlowData),
    parts("ModeGroup", ModeDeclarationGroupElement),
}};

const Class NvDataInterface{"NvDataInterface", {&DataInterface}, {
    parts("DataElements", FlowData),
}};

const Class ParameterInterface{"ParameterInterface", {&DataInterface}, {
    parts("DataElements", ParameterData),
}};

const Class ClientServerInterface{"ClientServerInterface", {&PortInterface}, {
    parts("Operations", Operation),
    parts("PossibleError", common::ApplicationError),
    one("IsService", boolean),
}};

const Class ModeSwitchInterface{"ModeSwitchInterface", {&PortInterface}, {
    optional("ModeGroup", ModeDeclarationGroupElement),
    preset("IsService", boolean),
}};

const Class TriggerInterface{"TriggerInterface", {&PortInterface}, {
    parts("Triggers", Trigger),
    one("IsService", boolean),
}};

const Class ServiceInterface{"ServiceInterface", {&PortInterface}, {
    parts("Events", FlowData),
    parts("Fields", FieldData).with(0x800),
    parts("Methods", Operation),
    many("PossibleError", common::ApplicationError),
    many("Namespaces", common::SymbolProps),
}};

const Class PersistencyInterface{"PersistencyInterface", {&PortInterface}, {
    optional("MinimumSustainedSize", integer),
    preset("Redundancy", PersistencyRedundancyEnum),
    preset("UpdateStrategy", PersistencyUpdateStrategyEnum),
}, abstract};

const Class PersistencyKeyValueInterface{"PersistencyKeyValueInterface", {&PersistencyInterface}, {
    parts("DataElements", PersistencyData),
}};

}  // namespace Kestrix::metamodel::orvanta::interface
