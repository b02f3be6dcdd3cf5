// Groups of modes.
#include "packages/common/common.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::common {

constexpr Class ModeDeclarationGroup{"ModeDeclarationGroup", {&Packageable}, {
    parts("Mode", ModeDeclaration),
    optional("InitialMode", ModeDeclaration),
    optional("OnTransitionValue", integer),
}};

constexpr Class ModeDeclaration{"ModeDeclaration", {&Identifiable}, {
    optional("Value", integer),
}};

constexpr Class ModeRequestTypeMap{"ModeRequestTypeMap", {&foundation::Element}, {
    optional("ModeGroupType", ModeDeclarationGroup),
    optional("ImplementationType", foundation::ValueType),
}};

}  // namespace Kestrix::metamodel::orvanta::common
