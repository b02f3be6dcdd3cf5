// How services are deployed and which ports they serve.
#include "packages/manifest/manifest.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "packages/port/port.h"

namespace Kestrix::metamodel::orvanta::manifest {

constexpr Class ServiceInterfaceDeployment{"ServiceInterfaceDeployment", {&common::Packageable}, {
    optional("ServiceInterface", interface::ServiceInterface),
}, abstract};

constexpr Class UserDefinedServiceInterfaceDeployment{
    "UserDefinedServiceInterfaceDeployment", {&ServiceInterfaceDeployment}};

constexpr Class AdaptivePlatformServiceInstance{
    "AdaptivePlatformServiceInstance", {&common::Packageable}, {
    optional("Deployment", ServiceInterfaceDeployment),
}, abstract};

constexpr Class ProvidedApServiceInstance{
    "ProvidedApServiceInstance", {&AdaptivePlatformServiceInstance}, {}, abstract};

constexpr Class RequiredApServiceInstance{
    "RequiredApServiceInstance", {&AdaptivePlatformServiceInstance}, {}, abstract};

constexpr Class ProvidedUserDefinedServiceInstance{
    "ProvidedUserDefinedServiceInstance", {&ProvidedApServiceInstance}, {
    optional("Deployment", ServiceInterfaceDeployment).narrowing(),
}};

constexpr Class RequiredUserDefinedServiceInstance{
    "RequiredUserDefinedServiceInstance", {&RequiredApServiceInstance}, {
    optional("Deployment", ServiceInterfaceDeployment).narrowing(),
}};

constexpr Class ServiceInstanceToPortMapping{
    "ServiceInstanceToPortMapping", {&common::Packageable}, {
    optional("EnableLogTrace", boolean),
    optional("ServiceInstance", AdaptivePlatformServiceInstance),
    optional("Port", port::AdaptivePort),
    optional("ProcessDesign", ProcessDesign),
}};

}  // namespace Kestrix::metamodel::orvanta::manifest
