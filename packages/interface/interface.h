// The entries of package `interface`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::interface {

extern const Class PortInterface, DataInterface, SenderReceiverInterface, NvDataInterface,
    ParameterInterface, ClientServerInterface, ModeSwitchInterface, TriggerInterface,
    ServiceInterface, PersistencyInterface, PersistencyKeyValueInterface;
extern const Class VariableData, FlowData, FieldData, ParameterData, PersistencyData,
    ArgumentData, Operation, Trigger, ModeDeclarationGroupElement;

extern const Enumeration ArgumentDataDirectionKind, InvalidationPolicyKind,
    ServerArgumentImplPolicyKind, CseCodeType, PersistencyRedundancyEnum,
    PersistencyUpdateStrategyEnum;

}  // namespace Kestrix::metamodel::orvanta::interface
