// The base of all data elements, and what maps and places them.
#include "packages/common/common.h"
#include "packages/behavior/behavior.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::common {

constexpr Class Data{"Data", {&Identifiable}, {
    optionalPart("DefaultValue", foundation::ValueSpecification).with(0x800),
    optional("Type", foundation::ValueType),
    optional("SwAddrMethod", SwAddrMethod),
    preset("SwCalibrationAccess", foundation::SwCalibrationAccessKind),
    optional("SwAlignment", text),
    optionalPart("InitValue", foundation::ValueSpecification).with(0x800),
    one("DisplayFormat", text),
}, abstract};

constexpr Class DataTypeMappingSet{"DataTypeMappingSet", {&Packageable}, {
    parts("dataTypeMap", DataTypeMap).with(0x800).redefining("OwnedElement"),
    parts("ModeRequestTypeMap", ModeRequestTypeMap).with(0x800),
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
    optional("MemoryAllocationKeywordPolicy", text).with(0x800),
}};

constexpr Class SymbolProps{"SymbolProps", {&Identifiable}, {
    one("Symbol", text),
}};

}  // namespace Kestrix::metamodel::orvanta::common
