// What starts a runnable.
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/instance/instance.h"
#include "packages/variant/variant.h"

namespace Kestrix::metamodel::orvanta::behavior {

constexpr Class Event{"Event", {&common::Identifiable}, {
    optional("StartOnEvent", Runnable),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    many("DisabledMode", instance::ModeDeclarationInstanceRef),
}, abstract};

constexpr Class InitEvent{"InitEvent", {&Event}};

constexpr Class TimingEvent{"TimingEvent", {&Event}, {
    one("Period", real),
}};

constexpr Class DataReceivedEvent{"DataReceivedEvent", {&Event}, {
    one("instanceRef", instance::FlowDataPortInstanceRef),
}};

constexpr Class DataReceiveErrorEvent{"DataReceiveErrorEvent", {&Event}, {
    one("instanceRef", instance::FlowDataPortInstanceRef),
}};

constexpr Class DataSendCompletedEvent{"DataSendCompletedEvent", {&Event}, {
    optional("dataAccess", FlowDataAccess).hidden(),
}};

constexpr Class DataWriteCompletedEvent{"DataWriteCompletedEvent", {&Event}, {
    optional("dataAccess", FlowDataAccess).hidden(),
}};

constexpr Class OperationInvokedEvent{"OperationInvokedEvent", {&Event}, {
    one("instanceRef", instance::OperationPortInstanceRef),
}};

constexpr Class ModeSwitchEvent{"ModeSwitchEvent", {&Event}, {
    many("instanceRef", instance::ModeDeclarationInstanceRef),
    one("activation", ModeActivationKind),
}};

constexpr Class ExternalTriggerOccurredEvent{"ExternalTriggerOccurredEvent", {&Event}, {
    one("instanceRef", instance::TriggerInstanceRef),
}};

constexpr Class InternalTriggerOccurredEvent{"InternalTriggerOccurredEvent", {&Event}, {
    optional("InternalTriggeringPoint", InternalTrigger),
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
