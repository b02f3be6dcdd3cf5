// References to operations, modes, triggers, events, runnables and the ports of prototypes.
#include "packages/instance/instance.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/composition/composition.h"
#include "packages/interface/interface.h"
#include "packages/port/port.h"

namespace Kestrix::metamodel::orvanta::instance {

constexpr Class ComponentInstanceRef{"ComponentInstanceRef", {&InstanceRef}, {
    parts("instance", InstanceRef).hidden(),
}};

constexpr Class OperationPortInstanceRef{"OperationPortInstanceRef", {&InstanceRef}, {
    parts("Arguments", ArgumentDataInstanceRef),
    one("Port", port::Port),
    one("Operations", interface::Operation),
    many("opAccess", behavior::OperationAccess).hidden(),
}};

constexpr Class ArgumentDataInstanceRef{"ArgumentDataInstanceRef", {&InstanceRef}, {
    one("Arguments", interface::ArgumentData),
}};

constexpr Class ModeDeclarationInstanceRef{"ModeDeclarationInstanceRef", {&InstanceRef}, {
    optional("Mode", common::ModeDeclaration),
    optional("Port", port::Port),
    optional("groupElement", interface::ModeDeclarationGroupElement).hidden(),
}};

constexpr Class TriggerInstanceRef{"TriggerInstanceRef", {&InstanceRef}, {
    optional("Trigger", interface::Trigger),
    optional("Port", port::Port),
}};

constexpr Class RunnableInstanceRef{"RunnableInstanceRef", {&InstanceRef}, {
    one("Runnables", behavior::Runnable),
}};

constexpr Class EventRef{"EventRef", {&InstanceRef}, {
    one("Events", behavior::Event),
}};

constexpr Class InstanceEventInCompositionInstanceRef{
    "InstanceEventInCompositionInstanceRef", {&InstanceRef}, {
    many("ComponentPrototype", composition::ComponentPrototype),
    one("TimingEvent", behavior::TimingEvent),
}};

constexpr Class CompositionPortInstanceRef{"CompositionPortInstanceRef", {&InstanceRef}, {
    one("Port", port::Port),
    one("ComponentPrototype", composition::ComponentPrototype),
}, abstract};

constexpr Class CompositionPPortInstanceRef{
    "CompositionPPortInstanceRef", {&CompositionPortInstanceRef}, {
    one("ProvidedPort", port::ProvidedPort).redefining("Port"),
}};

constexpr Class CompositionRPortInstanceRef{
    "CompositionRPortInstanceRef", {&CompositionPortInstanceRef}, {
    one("RequiredPort", port::RequiredPort).redefining("Port"),
}};

}  // namespace Kestrix::metamodel::orvanta::instance
