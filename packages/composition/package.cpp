// The order in which package `composition` is registered.
#include "packages/composition/composition.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::composition {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.composition", {
    CompositionComponent, ComponentPrototype, Connector, AssemblyConnector, DelegationConnector,
    PassThroughConnector, InstantiationTimingEventProps,
}};

}  // namespace Kestrix::metamodel::orvanta::composition
