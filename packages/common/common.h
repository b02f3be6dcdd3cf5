// The entries of package `common`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::common {

extern constinit const Class Referrable, Identifiable, Packageable, Package, ReferenceBase, AUTOSAR;
extern constinit const Class Data, DataTypeMappingSet, DataTypeMap, ApplicationError, SwAddrMethod,
    SymbolProps;
extern constinit const Class ModeDeclarationGroup, ModeDeclaration, ModeRequestTypeMap;
extern constinit const Class AdminData, SdgContents, Sd, Sdg, SdgCaption, Sdx;

extern constinit const Enumeration ArxmlFilePackagingKind;

}  // namespace Kestrix::metamodel::orvanta::common
