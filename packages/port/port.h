// The entries of package `port`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::port {

extern const Class Port, ProvidedPort, RequiredPort, ProvidedRequiredPort, PortGroup,
    ClientPort, ServerPort, DataSenderPort, DataReceiverPort, DataSenderReceiverPort,
    NvDataSenderPort, NvDataReceiverPort, NvDataSenderReceiverPort, ParameterSenderPort,
    ParameterReceiverPort, ModeSenderPort, ModeReceiverPort, TriggerReceiverPort;
extern const Class AdaptivePort, AdaptiveProvidedPort, AdaptiveRequiredPort,
    ServiceProvidedPort, ServiceRequiredPort, PersistencyProvidedPort, PersistencyRequiredPort,
    PersistencyProvidedRequiredPort;
extern const Class PortInfo, ServiceProviderPortInfo, ServiceReceiverPortInfo,
    ClientServerPortInfo, ClientPortInfo, ServerPortInfo, DataPortInfo, DataSenderReceiverPortInfo,
    DataSenderPortInfo, DataReceiverPortInfo, NvDataSenderReceiverPortInfo, NvDataSenderPortInfo,
    NvDataReceiverPortInfo, ParameterSenderPortInfo, ParameterReceiverPortInfo,
    TriggerReceiverPortInfo, PersistencyProvidedRequiredPortInfo, PersistencyProvidedPortInfo,
    PersistencyReceiverPortInfo, ModePortInfo, ModeSenderPortInfo, ModeReceiverPortInfo;
extern const Class PortComSpec, ClientPortComSpec, ServerPortComSpec,
    DataSenderPortComSpec, DataSenderQueuedPortComSpec, DataSenderNonqueuedPortComSpec,
    DataReceiverPortComSpec, DataReceiverQueuedPortComSpec, DataReceiverNonqueuedPortComSpec,
    DataFilter, NvDataSenderPortComSpec, NvDataReceiverPortComSpec, ParameterSenderPortComSpec,
    ParameterReceiverPortComSpec, PersistencyProvidedPortComSpec, PersistencyReceiverPortComSpec;
extern const Class PortAnnotation, ClientServerPortAnnotation, ClientPortAnnotation,
    ServerPortAnnotation, SenderReceiverPortAnnotation, DataSenderPortAnnotation,
    DataReceiverPortAnnotation, NvDataPortAnnotation, NvDataSenderPortAnnotation,
    NvDataReceiverPortAnnotation, ParameterPortAnnotation, ParameterSenderPortAnnotation,
    ParameterReceiverPortAnnotation, ModeReceiverPortAnnotation, TriggerReceiverPortAnnotation;

extern const Enumeration DataFilterKind, DataLimitKind, HandleOutOfRangeKind,
    HandleTimeoutKind, ProcessingKind;

}  // namespace Kestrix::metamodel::orvanta::port
