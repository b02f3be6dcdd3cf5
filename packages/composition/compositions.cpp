// Components made of other components, and the connectors between their ports.
#include "packages/composition/composition.h"
#include "packages/common/common.h"
#include "packages/component/component.h"
#include "packages/instance/instance.h"
#include "packages/port/port.h"

namespace Kestrix::metamodel::orvanta::composition {

const Class CompositionComponent{"CompositionComponent", {
    &component::AtomicComponentPorts,
    &component::ParameterComponentPorts,
}, {
    parts("Connectors", Connector).with(0x800),
    parts("Components", ComponentPrototype),
    parts("InstantiationTimingEventProps", InstantiationTimingEventProps).with(0x800),
    many("DataTypeMappingSet", common::DataTypeMappingSet).with(0x800),
}};

const Class ComponentPrototype{"ComponentPrototype", {&common::Identifiable}, {
    one("Type", component::Component),
}};

const Class InstantiationTimingEventProps{
    "InstantiationTimingEventProps", {&common::Identifiable}, {
    one("Period", real),
    one("RefinedEvent", instance::InstanceEventInCompositionInstanceRef),
}, abstract};

const Class Connector{"Connector", {&common::Identifiable}, {}, abstract};

const Class AssemblyConnector{"AssemblyConnector", {&Connector}, {
    optional("Provider", instance::CompositionPPortInstanceRef),
    optional("Requester", instance::CompositionRPortInstanceRef),
}};

const Class DelegationConnector{"DelegationConnector", {&Connector}, {
    one("OuterPort", port::Port),
    one("InnerPort", instance::CompositionPortInstanceRef),
}};

const Class PassThroughConnector{"PassThroughConnector", {&Connector}, {
    one("RequiredOuterPort", port::RequiredPort),
    one("ProvidedOuterPort", port::ProvidedPort),
}};

}  // namespace Kestrix::metamodel::orvanta::composition
