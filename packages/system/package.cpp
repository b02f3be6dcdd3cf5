// The order in which package `system` is registered.
#include "packages/system/system.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::system {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.system", {
    SystemMapping, SwcToEcuMapping, EcuInstance, System, FibexElement, RootSwCompositionPrototype,
}};

}  // namespace Kestrix::metamodel::orvanta::system
