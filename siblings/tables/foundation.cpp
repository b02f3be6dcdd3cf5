// The classes of other metamodels from which this library's own ones derive, or to which they
// refer.
#include "siblings/tables/foundation.h"

namespace K2T::tables {

constexpr Class Object{"Object", {}, {}, abstract};

// The header's extern declaration lets this initializer refer to ClassObject itself, and gives the
// constant external linkage, which constexpr alone would not.
constexpr Class ClassObject{"ClassObject", {&Object}, {
    many("AppliedStereotypeInstance", ClassObject).metaOnly(),
    optional("ModelK2T", text).metaOnly(),
    optional("ContainerK2T", ClassObject).metaOnly(),
    many("ContaineeK2T", ClassObject).metaOnly(),
    optional("RootModel", text).metaOnly(),
    optional("ExternalId", text).metaOnly(),
    optional("ExternalToolInfo", text).metaOnly(),
    optional("Uri", text).metaOnly(),
}, abstract};

constexpr PackageTable package{"K2T", {Object, ClassObject}};

}  // namespace K2T::tables

namespace Kestrix::metamodel::foundation {

// Comment is defined further down; the declaration in the header is enough to refer to it here.
constexpr Class Element{"Element", {&K2T::tables::ClassObject}, {
    many("OwnedElement", Element).metaOnly(),
    optional("Owner", Element).asOwner(),
    many("OwnedComment", Comment).metaOnly(),
}, abstract};

// Name is declared with `one`, unlike the optional Visibility and Namespace. Classes that derive
// from this one inherit it.
constexpr Class NamedElement{"NamedElement", {&Element}, {
    one("Name", text),
    optional("Visibility", text).metaOnly(),
    many("ClientDependency", Element).metaOnly(),
    optional("Namespace", Namespace).metaOnly(),
}, abstract};

constexpr Class PackageableElement{"PackageableElement", {&NamedElement}, {}, abstract};

constexpr Class Namespace{"Namespace", {&NamedElement}, {
    many("ElementImport", Element).metaOnly(),
    many("OwnedMember", NamedElement).metaOnly(),
}, abstract};

// A Package derives from Namespace, not from PackageableElement, so it doesn't fit the element
// type of PackagedElement. Nested packages therefore have a list of their own.
constexpr Class Package{"Package", {&Namespace}, {
    parts("PackagedElement", PackageableElement),
    many("OwnedType", ValueType).metaOnly(),
    parts("NestedPackage", Package),
    optional("NestingPackage", Package).metaOnly(),
    many("PackageImport", Package).metaOnly(),
}, abstract};

constexpr Class DomainRoot{"DomainRoot", {&Package}, {
    one("Domain", Domain),
}, abstract};

// Unlike DomainRoot, which refers to it, a Domain is a PackageableElement and fits into
// PackagedElement.
constexpr Class Domain{"Domain", {&PackageableElement}};

// Derives from Element directly, so a comment has an Owner but no Name.
constexpr Class Comment{"Comment", {&Element}, {
    optional("Body", text),
    many("AnnotatedElement", Element),
}, abstract};

constexpr Class ValueType{"ValueType", {&PackageableElement}};

constexpr Class ValueSpecification{"ValueSpecification", {&PackageableElement}};

constexpr Enumeration SwCalibrationAccessKind{"SwCalibrationAccessKind", {
    "NotAccessible", "ReadOnly", "ReadWrite",
}};

// The kernel's metamodel and the host binding both start from this table, so a new class or
// enumeration has to be listed here as well as defined above. Each class comes after its
// superclass.
constexpr PackageTable package{"Kestrix.metamodel.foundation", {
    Element, NamedElement, PackageableElement, Namespace, Package, DomainRoot, Domain, Comment,
    ValueType, ValueSpecification, SwCalibrationAccessKind,
}};

}  // namespace Kestrix::metamodel::foundation

namespace Kestrix::metamodel::types {

// Gets Name and Owner from the foundation package: its superclasses run through
// PackageableElement, NamedElement and Element up to ClassObject and Object.
constexpr Class CompuMethod{"CompuMethod", {&foundation::PackageableElement}};

constexpr PackageTable package{"Kestrix.metamodel.types", {CompuMethod}};

}  // namespace Kestrix::metamodel::types
