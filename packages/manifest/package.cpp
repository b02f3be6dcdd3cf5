// The order in which package `manifest` is registered.
#include "packages/manifest/manifest.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::manifest {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.manifest", {
    Machine, PerStateTimeout, AdaptiveModuleInstantiation, OsModuleInstantiation, ResourceGroup,
    ProcessToMachineMapping, Process, ProcessToMachineMappingSet, BuildTypeEnum,
    SchedulingPolicyKindEnum, CommandLineOptionKindEnum, LogTraceLogModeEnum,
    LogTraceDefaultLogLevelEnum, RootSwComponentPrototype, Executable, StateDependentStartupConfig,
    StartupConfig, StartupOption, StartupConfigSet, ServiceInterfaceDeployment,
    UserDefinedServiceInterfaceDeployment, AdaptivePlatformServiceInstance,
    ProvidedApServiceInstance, RequiredApServiceInstance, ProvidedUserDefinedServiceInstance,
    RequiredUserDefinedServiceInstance, ServiceInstanceToPortMapping, DdsProvidedServiceInstance,
    DdsRequiredServiceInstance, DdsEventQosProps, DdsServiceInterfaceDeployment, DdsEventDeployment,
    TransportLayerProtocolEnum, PersistencyKeyValueDatabase,
    PersistencyPortToKeyValueDatabaseMapping, PersistencyKeyValuePair, ProcessDesign,
}};

}  // namespace Kestrix::metamodel::orvanta::manifest
