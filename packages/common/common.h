// The entries of package `common`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::common {

extern const Class Referrable, Identifiable, Packageable, Package, ReferenceBase, AUTOSAR;
extern const Class Data, DataTypeMappingSet, DataTypeMap, ApplicationError, SwAddrMethod,
    SymbolProps;
extern const Class ModeDeclarationGroup, ModeDeclaration, ModeRequestTypeMap;
extern const Class AdminData, SdgContents, Sd, Sdg, SdgCaption, Sdx;

extern const Enumeration ArxmlFilePackagingKind;

}  // namespace Kestrix::metamodel::orvanta::common
