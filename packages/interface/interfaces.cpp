// Port interfaces.
#include "packages/interface/interface.h"
#include "packages/common/common.h"

namespace Kestrix::metamodel::orvanta::interface {

constexpr Class PortInterface{"PortInterface", {&common::Packageable}, {}, abstract};

constexpr Class DataInterface{"DataInterface", {&PortInterface}, {
    one("IsService", boolean),
}, abstract};

constexpr Class SenderReceiverInterface{"SenderReceiverInterface", {&DataInterface}, {
    parts("DataElements", FlowData),
    parts("ModeGroup", ModeDeclarationGroupElement),
}};

constexpr Class NvDataInterface{"NvDataInterface", {&DataInterface}, {
    parts("DataElements", FlowData),
}};

constexpr Class ParameterInterface{"ParameterInterface", {&DataInterface}, {
    parts("DataElements", ParameterData),
}};

constexpr Class ClientServerInterface{"ClientServerInterface", {&PortInterface}, {
    parts("Operations", Operation),
    parts("PossibleError", common::ApplicationError),
    one("IsService", boolean),
}};

constexpr Class ModeSwitchInterface{"ModeSwitchInterface", {&PortInterface}, {
    optionalPart("ModeGroup", ModeDeclarationGroupElement),
    preset("IsService", boolean),
}};

constexpr Class TriggerInterface{"TriggerInterface", {&PortInterface}, {
    parts("Triggers", Trigger),
    one("IsService", boolean),
}};

constexpr Class ServiceInterface{"ServiceInterface", {&PortInterface}, {
    parts("Events", FlowData),
    parts("Fields", FieldData).hidden(),
    parts("Methods", Operation),
    parts("PossibleError", common::ApplicationError),
    parts("Namespaces", common::SymbolProps),
}};

constexpr Class PersistencyInterface{"PersistencyInterface", {&PortInterface}, {
    optional("MinimumSustainedSize", integer),
    preset("Redundancy", PersistencyRedundancyEnum),
    preset("UpdateStrategy", PersistencyUpdateStrategyEnum),
}, abstract};

constexpr Class PersistencyKeyValueInterface{
    "PersistencyKeyValueInterface", {&PersistencyInterface}, {
    parts("DataElements", PersistencyData),
}};

}  // namespace Kestrix::metamodel::orvanta::interface
