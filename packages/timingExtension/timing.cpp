// Timing constraints on components and on the virtual function bus.
#include "packages/timingExtension/timingExtension.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/component/component.h"
#include "packages/composition/composition.h"

namespace Kestrix::metamodel::orvanta::timingExtension {

// The requirements are typed by the abstract `TimingConstraint`, so a new kind of constraint fits
// in by deriving from it, without a change here.
constexpr Class TimingExtension{"TimingExtension", {&common::Packageable}, {
    parts("TimingRequirement", TimingConstraint),
}, abstract};

constexpr Class SwcTiming{"SwcTiming", {&TimingExtension}, {
    optional("Behavior", behavior::ApplicationComponentBehavior),
}};

// The component is mandatory here, while `SwcTiming` may lack its behavior, so code that handles
// both has to expect an absent one there.
constexpr Class VfbTiming{"VfbTiming", {&TimingExtension}, {
    one("Component", component::AtomicComponentPorts),
}};

constexpr Class TimingConstraint{"TimingConstraint", {&common::Identifiable}, {}, abstract};

constexpr Class ExecutionOrderConstraint{"ExecutionOrderConstraint", {&TimingConstraint}, {
    parts("OrderedElement", EOCExecutionEntityRefAbstract),
    optional("BaseComposition", component::AtomicComponentPorts),
}};

constexpr Class EOCExecutionEntityRefAbstract{
    "EOCExecutionEntityRefAbstract", {&common::Identifiable}, {}, abstract};

// "Successor" is typed by the abstract base and may name several elements, so an order can branch:
// if A names B and C, that alone doesn't order B against C.
constexpr Class EOCExecutableEntityRef{"EOCExecutableEntityRef", {&EOCExecutionEntityRefAbstract}, {
    many("Successor", EOCExecutionEntityRefAbstract),
    optional("Executable", behavior::Runnable),
    optional("Component", composition::ComponentPrototype),
}};

}  // namespace Kestrix::metamodel::orvanta::timingExtension
