// The ports of the adaptive platform.
#include "packages/port/port.h"
#include "packages/interface/interface.h"

namespace Kestrix::metamodel::orvanta::port {

constexpr Class AdaptivePort{"AdaptivePort", {&Port}, {}, abstract};

constexpr Class AdaptiveProvidedPort{"AdaptiveProvidedPort", {&AdaptivePort}, {}, abstract};

constexpr Class AdaptiveRequiredPort{"AdaptiveRequiredPort", {&AdaptivePort}, {}, abstract};

constexpr Class ServiceProvidedPort{"ServiceProvidedPort", {&AdaptiveProvidedPort, &ProvidedPort}, {
    one("Interface", interface::ServiceInterface).redefining("Type"),
    parts("info", ServiceProviderPortInfo).hidden(),
}};

constexpr Class ServiceRequiredPort{"ServiceRequiredPort", {&AdaptiveRequiredPort, &RequiredPort}, {
    one("Interface", interface::ServiceInterface).redefining("Type"),
    parts("info", ServiceReceiverPortInfo).hidden(),
}};

constexpr Class PersistencyProvidedPort{"PersistencyProvidedPort", {&AdaptiveProvidedPort}, {
    one("Interface", interface::PersistencyKeyValueInterface).redefining("Type"),
    parts("info", PersistencyProvidedPortInfo).hidden(),
}};

constexpr Class PersistencyRequiredPort{"PersistencyRequiredPort", {&AdaptiveRequiredPort}, {
    one("Interface", interface::PersistencyKeyValueInterface).redefining("Type"),
    parts("info", PersistencyReceiverPortInfo).hidden(),
}};

constexpr Class PersistencyProvidedRequiredPort{
    "PersistencyProvidedRequiredPort", {&AdaptiveProvidedPort, &AdaptiveRequiredPort}, {
    one("Interface", interface::PersistencyKeyValueInterface).redefining("Type"),
    parts("info", PersistencyProvidedRequiredPortInfo).hidden(),
}};

}  // namespace Kestrix::metamodel::orvanta::port
