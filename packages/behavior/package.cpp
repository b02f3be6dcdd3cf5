// The order in which package `behavior` is registered.
#include "packages/behavior/behavior.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::behavior {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.behavior", {
    ApplicationComponentBehavior, Runnable, Event, ExclusiveArea, PerInstanceMemory, IrvData,
    ComponentParameterAccess, DataAccess, DataReceiveErrorEvent, DataReceivedEvent,
    DataSendCompletedEvent, DataWriteCompletedEvent, FlowDataAccess, IrvAccess, ModeSwitchEvent,
    OperationBlockingAccess, OperationInvokedEvent, ParameterAccess, PortParameterAccess,
    TimingEvent, TerminateAndRestartKind, PortAPIOption, ModeActivationKind, ServiceDependency,
    IrvKind, ParameterKind, DataAccessKind, IrvAccessKind, ModeAccess, InitEvent,
    PortDefinedArgumentValue, VariableDataAccess, OperationAccess, OperationNonBlockingAccess,
    IncludedDataTypeSet, ModeSwitch, ExternalTriggerOccurredEvent, SectionTypeKind,
    InternalTriggerOccurredEvent, InternalTrigger, Internal, DataTransformationErrorHandlingEnum,
    ServiceNeeds, NvBlockNeeds,
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
