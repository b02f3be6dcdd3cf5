// Timing constraints on components and on the virtual function bus.
#include "packages/timingExtension/timingExtension.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/component/component.h"
#include "packages/composition/composition.h"

namespace Kestrix::metamodel::orvanta::timingExtension {

const Class TimingExtension{"TimingExtension", {&common::Packageable}, {
    many("TimingRequirement", TimingConstraint),
}, abstract};

const Class SwcTiming{"SwcTiming", {&TimingExtension}, {
    optional("Behavior", behavior::ApplicationComponentBehavior),
}};

const Class VfbTiming{"VfbTiming", {&TimingExtension}, {
    one("Component", component::AtomicComponentPorts),
}};

const Class TimingConstraint{"TimingConstraint", {&common::Identifiable}, {}, abstract};

const Class ExecutionOrderConstraint{"ExecutionOrderConstraint", {&TimingConstraint}, {
    many("OrderedElement", EOCExecutionEntityRefAbstract),
    optional("BaseComposition", component::AtomicComponentPorts),
}};

const Class EOCExecutionEntityRefAbstract{
    "EOCExecutionEntityRefAbstract", {&common::Identifiable}, {}, abstract};

const Class EOCExecutableEntityRef{"EOCExecutableEntityRef", {&EOCExecutionEntityRefAbstract}, {
    many("Successor", EOCExecutionEntityRefAbstract),
    optional("Executable", behavior::Runnable),
    optional("Component", composition::ComponentPrototype),
}};

}  // namespace Kestrix::metamodel::orvanta::timingExtension
