// Key-value databases.
#include "packages/manifest/manifest.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "packages/port/port.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::manifest {

constexpr Class PersistencyKeyValueDatabase{"PersistencyKeyValueDatabase", {&common::Packageable}, {
    optional("MaximumAllowedSize", integer),
    optional("MinimumSustainedSize", integer),
    preset("UpdateStrategy", interface::PersistencyUpdateStrategyEnum),
    optional("PersistencyUri", text),
    parts("KeyValuePair", PersistencyKeyValuePair),
}};

constexpr Class PersistencyKeyValuePair{"PersistencyKeyValuePair", {&common::Identifiable}, {
    preset("UpdateStrategy", interface::PersistencyUpdateStrategyEnum).hidden(),
    one("InitValue", foundation::ValueSpecification),
    one("Type", foundation::ValueType),
}};

constexpr Class PersistencyPortToKeyValueDatabaseMapping{
    "PersistencyPortToKeyValueDatabaseMapping", {&common::Packageable}, {
    one("Process", Process),
    one("Port", port::AdaptivePort),
    one("KeyValueStorage", PersistencyKeyValueDatabase),
}};

}  // namespace Kestrix::metamodel::orvanta::manifest
