// Groups of modes.
#include "packages/common/common.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::common {

const Class ModeDeclarationGroup{"ModeDeclarationGroup", {&Packageable}, {
    parts("Mode", ModeDeclaration),
    optional("InitialMode", ModeDeclaration),
    optional("OnTransitionValue", integer),
}};

const Class ModeDeclaration{"ModeDeclaration", {&Identifiable}, {
    optional("Value", integer),
}};

const Class ModeRequestTypeMap{"ModeRequestTypeMap", {&foundation::Element}, {
    optional("ModeGroupType", ModeDeclarationGroup),
    optional("ImplementationType", foundation::ValueType),
}};

}  // namespace Kestrix::metamodel::orvanta::common
