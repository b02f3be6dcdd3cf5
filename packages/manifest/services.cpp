// How services are deployed and which ports they serve.
#include "packages/manifest/manifest.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "packages/port/port.h"

namespace Kestrix::metamodel::orvanta::manifest {

const Class ServiceInterfaceDeployment{"ServiceInterfaceDeployment", {&common::Packageable}, {
    optional("ServiceInterface", interface::ServiceInterface),
}, abstract};

const Class UserDefinedServiceInterfaceDeployment{
    "UserDefinedServiceInterfaceDeployment", {&ServiceInterfaceDeployment}};

const Class AdaptivePlatformServiceInstance{
    "AdaptivePlatformServiceInstance", {&common::Packageable}, {
    optional("Deployment", ServiceInterfaceDeployment),
}, abstract};

const Class ProvidedApServiceInstance{
    "ProvidedApServiceInstance", {&AdaptivePlatformServiceInstance}, {}, abstract};

const Class RequiredApServiceInstance{
    "RequiredApServiceInstance", {&AdaptivePlatformServiceInstance}, {}, abstract};

const Class ProvidedUserDefinedServiceInstance{
    "ProvidedUserDefinedServiceInstance", {&ProvidedApServiceInstance}, {
    optional("Deployment", ServiceInterfaceDeployment).narrowing(),
}};

const Class RequiredUserDefinedServiceInstance{
    "RequiredUserDefinedServiceInstance", {&RequiredApServiceInstance}, {
    optional("Deployment", ServiceInterfaceDeployment).narrowing(),
}};

const Class ServiceInstanceToPortMapping{"ServiceInstanceToPortMapping", {&common::Packageable}, {
    optional("EnableLogTrace", boolean),
    optional("ServiceInstance", AdaptivePlatformServiceInstance),
    optional("Port", port::AdaptivePort),
    optional("ProcessDesign", ProcessDesign),
}};

}  // namespace Kestrix::metamodel::orvanta::manifest
