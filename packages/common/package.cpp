// The order in which package `common` is registered.
#include "packages/common/common.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::common {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.common", {
    Referrable, Identifiable, Data, ApplicationError, Packageable, ModeDeclarationGroup,
    ModeDeclaration, Sd, SdgContents, SdgCaption, Sdg, AdminData, AUTOSAR, Package, ReferenceBase,
    Sdx, DataTypeMappingSet, DataTypeMap, ArxmlFilePackagingKind, ModeRequestTypeMap, SwAddrMethod,
    SymbolProps,
}};

}  // namespace Kestrix::metamodel::orvanta::common
