// What starts a runnable.
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/instance/instance.h"
#include "packages/variant/variant.h"

namespace Kestrix::metamodel::orvanta::behavior {

const Class Event{"Event", {&common::Identifiable}, {
    optional("StartOnEvent", Runnable),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    many("DisabledMode", instance::ModeDeclarationInstanceRef),
}, abstract};

const Class InitEvent{"InitEvent", {&Event}};

const Class TimingEvent{"TimingEvent", {&Event}, {
    one("Period", real),
}};

const Class DataReceivedEvent{"DataReceivedEvent", {&Event}, {
    one("instanceRef", instance::FlowDataPortInstanceRef),
}};

const Class DataReceiveErrorEvent{"DataReceiveErrorEvent", {&Event}, {
    one("instanceRef", instance::FlowDataPortInstanceRef),
}};

const Class DataSendCompletedEvent{"DataSendCompletedEvent", {&Event}, {
    optional("dataAccess", FlowDataAccess).with(0x800),
}};

const Class DataWriteCompletedEvent{"DataWriteCompletedEvent", {&Event}, {
    optional("dataAccess", FlowDataAccess).with(0x800),
}};

const Class OperationInvokedEvent{"OperationInvokedEvent", {&Event}, {
    one("instanceRef", instance::OperationPortInstanceRef),
}};

const Class ModeSwitchEvent{"ModeSwitchEvent", {&Event}, {
    many("instanceRef", instance::ModeDeclarationInstanceRef),
    one("activation", ModeActivationKind),
}};

const Class ExternalTriggerOccurredEvent{"ExternalTriggerOccurredEvent", {&Event}, {
    one("instanceRef", instance::TriggerInstanceRef),
}};

const Class InternalTriggerOccurredEvent{"InternalTriggerOccurredEvent", {&Event}, {
    optional("InternalTriggeringPoint", InternalTrigger),
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
