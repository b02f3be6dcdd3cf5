// What has a name and an identity, and the tree of packages that it stands in.
#include "packages/common/common.h"
#include "packages/documentation/documentation.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::common {

constexpr Class Referrable{"Referrable", {&foundation::NamedElement}, {
    optionalPart("longName", documentation::MultiLanguageLongName).with(0x800),
}, abstract};

constexpr Class Identifiable{"Identifiable", {&Referrable}, {
    optional("category", text).with(0x800),
    optionalPart("introduction", documentation::DocumentationBlock).with(0x800),
    optionalPart("adminData", AdminData).with(0x800),
    optionalPart("desc", documentation::MultiLanguageOverviewParagraph).with(0x800),
}, abstract};

constexpr Class Packageable{
    "Packageable", {&Identifiable, &foundation::PackageableElement}, {}, abstract};

constexpr Class Package{"Package", {&Identifiable, &foundation::Package}, {
    parts("ReferenceBase", ReferenceBase).with(0x800),
}};

constexpr Class ReferenceBase{"ReferenceBase", {&foundation::Element}, {
    one("IsDefault", boolean).with(0x800),
    one("ShortLabel", text).with(0x800),
    one("Package", Package).with(0x800),
    optional("BaseIsThisPackage", boolean).with(0x800),
}};

constexpr Class AUTOSAR{"AUTOSAR", {&foundation::DomainRoot}, {
    parts("PackagedElement", foundation::PackageableElement).withdrawn(),
    optionalPart("adminData", AdminData).with(0x800),
    optionalPart("introduction", documentation::DocumentationBlock).with(0x800),
    preset("ArxmlFilePackaging", ArxmlFilePackagingKind),
    one("ComponentQualifiedName", text).with(0x800),
    one("DataTypePackage", text),
    one("ImplementationQualifiedName", text).with(0x800),
    one("InterfacePackage", text),
    one("InternalBehaviorQualifiedName", text).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::common
