// Software components with their sets of ports.
#include "packages/component/component.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/instance/instance.h"
#include "packages/port/port.h"

namespace Kestrix::metamodel::orvanta::component {

constexpr Class Component{"Component", {&common::Packageable}, {
    many("Port", port::Port).hidden().asUnion(),
    parts("portGroup", port::PortGroup).hidden(),
}, abstract};

constexpr Class AtomicComponentPorts{"AtomicComponentPorts", {&Component}, {
    parts("ReceiverPorts", port::DataReceiverPort),
    parts("SenderPorts", port::DataSenderPort),
    parts("SenderReceiverPorts", port::DataSenderReceiverPort),
    parts("ModeReceiverPorts", port::ModeReceiverPort),
    parts("ModeSenderPorts", port::ModeSenderPort),
    parts("ClientPorts", port::ClientPort),
    parts("ServerPorts", port::ServerPort),
    preset("Kind", AtomicComponentKind),
    parts("NvReceiverPorts", port::NvDataReceiverPort),
    parts("NvSenderPorts", port::NvDataSenderPort),
    parts("NvSenderReceiverPorts", port::NvDataSenderReceiverPort),
    parts("ParameterReceiverPorts", port::ParameterReceiverPort),
    parts("TriggerReceiverPorts", port::TriggerReceiverPort),
}, abstract};

constexpr Class AtomicComponent{"AtomicComponent", {&AtomicComponentPorts}, {
    optionalPart("Behavior", behavior::ApplicationComponentBehavior),
    onePart("instanceMapping", instance::ComponentInstanceRef).hidden(),
}};

constexpr Class ParameterComponentPorts{"ParameterComponentPorts", {&Component}, {
    parts("ParameterSenderPorts", port::ParameterSenderPort),
    many("DataTypeMapping", common::DataTypeMappingSet).hidden(),
}, abstract};

constexpr Class ParameterComponent{"ParameterComponent", {&ParameterComponentPorts}, {
    parts("instanceMapping", instance::InstanceRef).hidden(),
}};

constexpr Class AdaptiveApplication{"AdaptiveApplication", {&Component}, {
    optionalPart("Behavior", behavior::ApplicationComponentBehavior),
    parts("RequiredPorts", port::ServiceRequiredPort),
    parts("ProvidedPorts", port::ServiceProvidedPort),
    onePart("instanceMapping", instance::ComponentInstanceRef).hidden(),
    parts("PersistencyRequiredPorts", port::PersistencyRequiredPort).hidden(),
    parts("PersistencyProvidedPorts", port::PersistencyProvidedPort).hidden(),
    parts("PersistencyProvidedRequiredPorts", port::PersistencyProvidedRequiredPort),
}};

}  // namespace Kestrix::metamodel::orvanta::component
