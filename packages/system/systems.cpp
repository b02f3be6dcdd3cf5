// A system, its ECUs and the components mapped to them.
#include "packages/system/system.h"
#include "packages/common/common.h"
#include "packages/composition/composition.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::system {

// `SystemMapping` and `RootSwCompositionPrototype` are defined further down. That works because
// system.h declares them and a constant initializer may refer to an object whose contents aren't
// known yet.
constexpr Class System{"System", {&common::Packageable}, {
    parts("Mapping", SystemMapping),
    optionalPart("RootSoftwareComposition", RootSwCompositionPrototype),
}};

constexpr Class SystemMapping{"SystemMapping", {&common::Identifiable}, {
    parts("SwMapping", SwcToEcuMapping),
}};

// Each mapping ties many components to exactly one ECU, so components on two ECUs take two
// mappings.
constexpr Class SwcToEcuMapping{"SwcToEcuMapping", {&common::Identifiable}, {
    one("EcuInstance", EcuInstance),
    many("Component", composition::ComponentPrototype),
}};

constexpr Class RootSwCompositionPrototype{"RootSwCompositionPrototype", {&common::Identifiable}, {
    one("SwComposition", composition::CompositionComponent),
}};

constexpr Class FibexElement{
    "FibexElement", {&common::Identifiable, &foundation::PackageableElement}, {}, abstract};

// `Identifiable` is reached only through `FibexElement`; nothing is added here.
constexpr Class EcuInstance{"EcuInstance", {&FibexElement}};

}  // namespace Kestrix::metamodel::orvanta::system
