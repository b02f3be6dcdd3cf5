// Makes the sibling metamodels known to the kernel, and publishes them.
#pragma once

#include "platform/host/package.h"

namespace Kestrix::mi {

hobs::HOBPackage* getKestrixHOBPackage();

}  // namespace Kestrix::mi

namespace Kestrix::metamodel {

namespace foundation {
/// Makes the foundation metamodel known to the kernel. Calling this again changes nothing.
void initialize();
}  // namespace foundation

namespace types {
void initialize();
}  // namespace types

namespace mi {

/// Publishes `Kestrix.metamodel` with the sibling packages, and the kernel's own classes.
void initmetamodelPackageWrapper(hobs::HOBPackage* kestrix);
hobs::HOBPackage* getmetamodelHOBPackage();

}  // namespace mi

}  // namespace Kestrix::metamodel
