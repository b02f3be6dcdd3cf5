// The order in which package `interface` is registered.
#include "packages/interface/interface.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::interface {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.interface", {
    PortInterface, ArgumentData, ClientServerInterface, DataInterface, FlowData,
    ModeSwitchInterface, NvDataInterface, Operation, ParameterData, ParameterInterface,
    SenderReceiverInterface, TriggerInterface, ArgumentDataDirectionKind, InvalidationPolicyKind,
    ServerArgumentImplPolicyKind, ModeDeclarationGroupElement, VariableData, Trigger, CseCodeType,
    ServiceInterface, FieldData, PersistencyKeyValueInterface, PersistencyRedundancyEnum,
    PersistencyUpdateStrategyEnum, PersistencyData, PersistencyInterface,
}};

}  // namespace Kestrix::metamodel::orvanta::interface
