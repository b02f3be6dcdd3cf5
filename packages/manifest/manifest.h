// The entries of package `manifest`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::manifest {

extern const Class Machine, PerStateTimeout, AdaptiveModuleInstantiation,
    OsModuleInstantiation, ResourceGroup, ProcessToMachineMappingSet, ProcessToMachineMapping;
extern const Class Process, ProcessDesign, Executable, RootSwComponentPrototype,
    StartupConfigSet, StartupConfig, StartupOption, StateDependentStartupConfig;
extern const Class ServiceInterfaceDeployment, UserDefinedServiceInterfaceDeployment,
    AdaptivePlatformServiceInstance, ProvidedApServiceInstance, RequiredApServiceInstance,
    ProvidedUserDefinedServiceInstance, RequiredUserDefinedServiceInstance,
    ServiceInstanceToPortMapping;
extern const Class DdsServiceInterfaceDeployment, DdsEventDeployment, DdsEventQosProps,
    DdsProvidedServiceInstance, DdsRequiredServiceInstance;
extern const Class PersistencyKeyValueDatabase, PersistencyKeyValuePair,
    PersistencyPortToKeyValueDatabaseMapping;

extern const Enumeration BuildTypeEnum, SchedulingPolicyKindEnum,
    CommandLineOptionKindEnum, LogTraceLogModeEnum, LogTraceDefaultLogLevelEnum,
    TransportLayerProtocolEnum;

}  // namespace Kestrix::metamodel::orvanta::manifest
