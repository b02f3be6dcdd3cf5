// The classes of other metamodels from which this library's own ones derive, or to which they
// refer.
#pragma once

#include "metamodel/tables.h"

namespace K2T::tables {

using namespace ::metamodel;

/// The superclasses of all elements.
extern const Class Object, ClassObject;
extern const PackageTable package;

}  // namespace K2T::tables

namespace Kestrix::metamodel::foundation {

extern const PackageTable package;

extern const Class Element, NamedElement, PackageableElement, Namespace, Package,
    DomainRoot, Domain, Comment, ValueType, ValueSpecification;
extern const Enumeration SwCalibrationAccessKind;

}  // namespace Kestrix::metamodel::foundation

namespace Kestrix::metamodel::types {

extern const PackageTable package;
extern const Class CompuMethod;

}  // namespace Kestrix::metamodel::types
