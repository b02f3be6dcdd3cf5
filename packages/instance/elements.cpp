// References to operations, modes, triggers, events, runnables and the ports of prototypes.
#include "packages/instance/instance.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/composition/composition.h"
#include "packages/interface/interface.h"
#include "packages/port/port.h"

namespace Kestrix::metamodel::orvanta::instance {

const Class ComponentInstanceRef{"ComponentInstanceRef", {&InstanceRef}, {
    parts("instance", InstanceRef).with(0x800),
}};

const Class OperationPortInstanceRef{"OperationPortInstanceRef", {&InstanceRef}, {
    parts("Arguments", ArgumentDataInstanceRef),
    one("Port", port::Port),
    one("Operations", interface::Operation),
    many("opAccess", behavior::OperationAccess).with(0x800),
}};

const Class ArgumentDataInstanceRef{"ArgumentDataInstanceRef", {&InstanceRef}, {
    one("Arguments", interface::ArgumentData),
}};

const Class ModeDeclarationInstanceRef{"ModeDeclarationInstanceRef", {&InstanceRef}, {
    optional("Mode", common::ModeDeclaration),
    optional("Port", port::Port),
    optional("groupElement", interface::ModeDeclarationGroupElement).with(0x800),
}};

const Class TriggerInstanceRef{"TriggerInstanceRef", {&InstanceRef}, {
    optional("Trigger", interface::Trigger),
    optional("Port", port::Port),
}};

const Class RunnableInstanceRef{"RunnableInstanceRef", {&InstanceRef}, {
    one("Runnables", behavior::Runnable),
}};

const Class EventRef{"EventRef", {&InstanceRef}, {
    one("Events", behavior::Event),
}};

const Class InstanceEventInCompositionInstanceRef{
    "InstanceEventInCompositionInstanceRef", {&InstanceRef}, {
    many("ComponentPrototype", composition::ComponentPrototype),
    one("TimingEvent", behavior::TimingEvent),
}};

const Class CompositionPortInstanceRef{"CompositionPortInstanceRef", {&InstanceRef}, {
    one("Port", port::Port),
    one("ComponentPrototype", composition::ComponentPrototype),
}, abstract};

const Class CompositionPPortInstanceRef{
    "CompositionPPortInstanceRef", {&CompositionPortInstanceRef}, {
    one("ProvidedPort", port::ProvidedPort).redefining("Port"),
}};

const Class CompositionRPortInstanceRef{
    "CompositionRPortInstanceRef", {&CompositionPortInstanceRef}, {
    one("RequiredPort", port::RequiredPort).redefining("Port"),
}};

}  // namespace Kestrix::metamodel::orvanta::instance
