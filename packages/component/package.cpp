// The order in which package `component` is registered.
#include "packages/component/component.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::component {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.component", {
    AtomicComponentPorts, Component, ParameterComponentPorts, AtomicComponentKind, AtomicComponent,
    ParameterComponent, AdaptiveApplication,
}};

}  // namespace Kestrix::metamodel::orvanta::component
