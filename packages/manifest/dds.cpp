// Services over DDS.
#include "packages/manifest/manifest.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::manifest {

constexpr Class DdsServiceInterfaceDeployment{
    "DdsServiceInterfaceDeployment", {&ServiceInterfaceDeployment}, {
    parts("EventDeployment", DdsEventDeployment),
}};

constexpr Class DdsEventDeployment{"DdsEventDeployment", {&common::Identifiable}, {
    optional("TopicName", text),
    many("TransportProtocol", TransportLayerProtocolEnum),
    one("Event", interface::FlowData),
}};

constexpr Class DdsEventQosProps{"DdsEventQosProps", {&foundation::Element}, {
    optional("QosProfile", text),
    one("EventDeployment", DdsEventDeployment),
}};

constexpr Class DdsProvidedServiceInstance{
    "DdsProvidedServiceInstance", {&ProvidedApServiceInstance}, {
    one("InstanceIdentifier", text),
    one("DomainId", text),
    optional("Deployment", ServiceInterfaceDeployment).narrowing(),
    parts("EventQosProps", DdsEventQosProps),
}};

constexpr Class DdsRequiredServiceInstance{
    "DdsRequiredServiceInstance", {&RequiredApServiceInstance}, {
    one("InstanceIdentifier", text),
    one("DomainId", text),
    optional("Deployment", ServiceInterfaceDeployment).narrowing(),
    parts("EventQosProps", DdsEventQosProps),
}};

}  // namespace Kestrix::metamodel::orvanta::manifest
