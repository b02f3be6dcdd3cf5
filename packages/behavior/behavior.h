// The entries of package `behavior`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::behavior {

extern const Class ApplicationComponentBehavior, Runnable, ExclusiveArea, InternalTrigger,
    Internal, IncludedDataTypeSet;
extern const Class Event, InitEvent, TimingEvent, DataReceivedEvent,
    DataReceiveErrorEvent, DataSendCompletedEvent, DataWriteCompletedEvent, OperationInvokedEvent,
    ModeSwitchEvent, ExternalTriggerOccurredEvent, InternalTriggerOccurredEvent;
extern const Class DataAccess, FlowDataAccess, VariableDataAccess, IrvAccess,
    ParameterAccess, PortParameterAccess, ComponentParameterAccess, OperationAccess,
    OperationBlockingAccess, OperationNonBlockingAccess, ModeAccess, ModeSwitch;
extern const Class IrvData, PerInstanceMemory, PortAPIOption, PortDefinedArgumentValue,
    ServiceDependency, ServiceNeeds, NvBlockNeeds;

extern const Enumeration TerminateAndRestartKind, ModeActivationKind, IrvKind,
    ParameterKind, DataAccessKind, IrvAccessKind, SectionTypeKind,
    DataTransformationErrorHandlingEnum;

}  // namespace Kestrix::metamodel::orvanta::behavior
