// Components made of other components, and the connectors between their ports.
#include "packages/composition/composition.h"
#include "packages/common/common.h"
#include "packages/component/component.h"
#include "packages/instance/instance.h"
#include "packages/port/port.h"

namespace Kestrix::metamodel::orvanta::composition {

constexpr Class CompositionComponent{"CompositionComponent", {
    &component::AtomicComponentPorts,
    &component::ParameterComponentPorts,
}, {
    parts("Connectors", Connector).hidden(),
    parts("Components", ComponentPrototype),
    parts("InstantiationTimingEventProps", InstantiationTimingEventProps).hidden(),
    many("DataTypeMappingSet", common::DataTypeMappingSet).hidden(),
}};

constexpr Class ComponentPrototype{"ComponentPrototype", {&common::Identifiable}, {
    one("Type", component::Component),
}};

constexpr Class InstantiationTimingEventProps{
    "InstantiationTimingEventProps", {&common::Identifiable}, {
    one("Period", real),
    one("RefinedEvent", instance::InstanceEventInCompositionInstanceRef),
}, abstract};

constexpr Class Connector{"Connector", {&common::Identifiable}, {}, abstract};

constexpr Class AssemblyConnector{"AssemblyConnector", {&Connector}, {
    optional("Provider", instance::CompositionPPortInstanceRef),
    optional("Requester", instance::CompositionRPortInstanceRef),
}};

constexpr Class DelegationConnector{"DelegationConnector", {&Connector}, {
    one("OuterPort", port::Port),
    one("InnerPort", instance::CompositionPortInstanceRef),
}};

constexpr Class PassThroughConnector{"PassThroughConnector", {&Connector}, {
    one("RequiredOuterPort", port::RequiredPort),
    one("ProvidedOuterPort", port::ProvidedPort),
}};

}  // namespace Kestrix::metamodel::orvanta::composition
