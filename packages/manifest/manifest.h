// The entries of package `manifest`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::manifest {

extern constinit const Class Machine, PerStateTimeout, AdaptiveModuleInstantiation,
    OsModuleInstantiation, ResourceGroup, ProcessToMachineMappingSet, ProcessToMachineMapping;
extern constinit const Class Process, ProcessDesign, Executable, RootSwComponentPrototype,
    StartupConfigSet, StartupConfig, StartupOption, StateDependentStartupConfig;
extern constinit const Class ServiceInterfaceDeployment, UserDefinedServiceInterfaceDeployment,
    AdaptivePlatformServiceInstance, ProvidedApServiceInstance, RequiredApServiceInstance,
    ProvidedUserDefinedServiceInstance, RequiredUserDefinedServiceInstance,
    ServiceInstanceToPortMapping;
extern constinit const Class DdsServiceInterfaceDeployment, DdsEventDeployment, DdsEventQosProps,
    DdsProvidedServiceInstance, DdsRequiredServiceInstance;
extern constinit const Class PersistencyKeyValueDatabase, PersistencyKeyValuePair,
    PersistencyPortToKeyValueDatabaseMapping;

extern constinit const Enumeration BuildTypeEnum, SchedulingPolicyKindEnum,
    CommandLineOptionKindEnum, LogTraceLogModeEnum, LogTraceDefaultLogLevelEnum,
    TransportLayerProtocolEnum;

}  // namespace Kestrix::metamodel::orvanta::manifest
