// The order in which package `port` is registered.
#include "packages/port/port.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::port {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.port", {
    ClientPort, ClientPortAnnotation, ClientPortComSpec, ClientPortInfo, ClientServerPortAnnotation,
    ClientServerPortInfo, DataFilter, DataPortInfo, DataReceiverPort, DataReceiverPortAnnotation,
    DataReceiverPortComSpec, DataReceiverPortInfo, DataReceiverQueuedPortComSpec,
    DataReceiverNonqueuedPortComSpec, DataSenderPort, DataSenderPortAnnotation,
    DataSenderPortComSpec, DataSenderPortInfo, DataSenderQueuedPortComSpec,
    DataSenderNonqueuedPortComSpec, ModeReceiverPort, ParameterPortAnnotation,
    ParameterReceiverPort, ParameterReceiverPortAnnotation, ParameterReceiverPortComSpec,
    ParameterReceiverPortInfo, Port, PortAnnotation, PortComSpec, PortInfo, ProvidedPort,
    RequiredPort, SenderReceiverPortAnnotation, ServerPort, ServerPortAnnotation, ServerPortComSpec,
    ServerPortInfo, DataFilterKind, DataLimitKind, HandleOutOfRangeKind, HandleTimeoutKind,
    ProcessingKind, PortGroup, ModePortInfo, ModeReceiverPortInfo, ModeReceiverPortAnnotation,
    ParameterSenderPort, ParameterSenderPortInfo, ParameterSenderPortAnnotation,
    ParameterSenderPortComSpec, ProvidedRequiredPort, DataSenderReceiverPort,
    DataSenderReceiverPortInfo, NvDataSenderPort, NvDataReceiverPort, NvDataPortAnnotation,
    NvDataReceiverPortAnnotation, NvDataSenderPortAnnotation, NvDataReceiverPortComSpec,
    NvDataSenderPortComSpec, NvDataReceiverPortInfo, NvDataSenderPortInfo,
    NvDataSenderReceiverPortInfo, NvDataSenderReceiverPort, ModeSenderPort, ModeSenderPortInfo,
    TriggerReceiverPort, TriggerReceiverPortInfo, TriggerReceiverPortAnnotation,
    ServiceProvidedPort, ServiceRequiredPort, ServiceReceiverPortInfo, ServiceProviderPortInfo,
    AdaptivePort, PersistencyRequiredPort, PersistencyProvidedPort, PersistencyReceiverPortInfo,
    PersistencyProvidedPortInfo, PersistencyProvidedRequiredPortInfo,
    PersistencyProvidedPortComSpec, PersistencyReceiverPortComSpec, PersistencyProvidedRequiredPort,
    AdaptiveRequiredPort, AdaptiveProvidedPort,
}};

}  // namespace Kestrix::metamodel::orvanta::port
