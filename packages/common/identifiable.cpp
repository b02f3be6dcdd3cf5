// What has a name and an identity, and the tree of packages that it stands in.
#include "packages/common/common.h"
#include "packages/documentation/documentation.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::common {

constexpr Class Referrable{"Referrable", {&foundation::NamedElement}, {
    optionalPart("longName", documentation::MultiLanguageLongName).hidden(),
}, abstract};

constexpr Class Identifiable{"Identifiable", {&Referrable}, {
    optional("category", text).hidden(),
    optionalPart("introduction", documentation::DocumentationBlock).hidden(),
    optionalPart("adminData", AdminData).hidden(),
    optionalPart("desc", documentation::MultiLanguageOverviewParagraph).hidden(),
}, abstract};

constexpr Class Packageable{
    "Packageable", {&Identifiable, &foundation::PackageableElement}, {}, abstract};

constexpr Class Package{"Package", {&Identifiable, &foundation::Package}, {
    parts("ReferenceBase", ReferenceBase).hidden(),
}};

constexpr Class ReferenceBase{"ReferenceBase", {&foundation::Element}, {
    one("IsDefault", boolean).hidden(),
    one("ShortLabel", text).hidden(),
    one("Package", Package).hidden(),
    optional("BaseIsThisPackage", boolean).hidden(),
}};

constexpr Class AUTOSAR{"AUTOSAR", {&foundation::DomainRoot}, {
    parts("PackagedElement", foundation::PackageableElement).withdrawn(),
    optionalPart("adminData", AdminData).hidden(),
    optionalPart("introduction", documentation::DocumentationBlock).hidden(),
    preset("ArxmlFilePackaging", ArxmlFilePackagingKind),
    one("ComponentQualifiedName", text).hidden(),
    one("DataTypePackage", text),
    one("ImplementationQualifiedName", text).hidden(),
    one("InterfacePackage", text),
    one("InternalBehaviorQualifiedName", text).hidden(),
}};

}  // namespace Kestrix::metamodel::orvanta::common
