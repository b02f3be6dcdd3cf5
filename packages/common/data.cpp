// The base of all data elements, and what maps and places them.
#include "packages/common/common.h"
#include "packages/behavior/behavior.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::common {

constexpr Class Data{"Data", {&Identifiable}, {
    optional("DefaultValue", foundation::ValueSpecification).hidden(),
    optional("Type", foundation::ValueType),
    optional("SwAddrMethod", SwAddrMethod),
    preset("SwCalibrationAccess", foundation::SwCalibrationAccessKind),
    optional("SwAlignment", text),
    optional("InitValue", foundation::ValueSpecification).hidden(),
    one("DisplayFormat", text),
}, abstract};

constexpr Class DataTypeMappingSet{"DataTypeMappingSet", {&Packageable}, {
    parts("dataTypeMap", DataTypeMap).hidden().redefining("OwnedElement"),
    parts("ModeRequestTypeMap", ModeRequestTypeMap).hidden(),
}};

constexpr Class DataTypeMap{"DataTypeMap", {&foundation::Element}, {
    optional("ApplicationType", foundation::ValueType),
    optional("ImplementationType", foundation::ValueType),
}};

constexpr Class ApplicationError{"ApplicationError", {&Identifiable}, {
    one("errorCode", integer),
}};

constexpr Class SwAddrMethod{"SwAddrMethod", {&Packageable}, {
    optional("SectionType", behavior::SectionTypeKind),
    optional("MemoryAllocationKeywordPolicy", text).hidden(),
}};

constexpr Class SymbolProps{"SymbolProps", {&Identifiable}, {
    one("Symbol", text),
}};

}  // namespace Kestrix::metamodel::orvanta::common
