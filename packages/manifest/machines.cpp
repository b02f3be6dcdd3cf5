// Machines and what runs on them.
#include "packages/manifest/manifest.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::manifest {

constexpr Class Machine{"Machine", {&common::Packageable}, {
    parts("FunctionGroup", interface::ModeDeclarationGroupElement),
    parts("ModuleInstantiation", AdaptiveModuleInstantiation),
    parts("PerStateTimeout", PerStateTimeout),
    parts("OsModuleInstantiation", OsModuleInstantiation),
    optional("DefaultApplicationEnterTimeout", real),
    optional("DefaultApplicationExitTimeout", real),
}};

constexpr Class PerStateTimeout{"PerStateTimeout", {&foundation::Element}, {
    one("State", common::ModeDeclaration),
    optional("EnterTimeout", real),
    optional("ExitTimeout", real),
}};

constexpr Class AdaptiveModuleInstantiation{
    "AdaptiveModuleInstantiation", {&common::Identifiable}, {}, abstract};

constexpr Class OsModuleInstantiation{"OsModuleInstantiation", {&AdaptiveModuleInstantiation}, {
    parts("ResourceGroup", ResourceGroup),
}};

constexpr Class ResourceGroup{"ResourceGroup", {&common::Identifiable}, {
    optional("MemUsage", real),
    optional("CpuUsage", integer),
}};

constexpr Class ProcessToMachineMappingSet{"ProcessToMachineMappingSet", {&common::Packageable}, {
    parts("ProcessToMachineMapping", ProcessToMachineMapping),
}};

constexpr Class ProcessToMachineMapping{"ProcessToMachineMapping", {&common::Identifiable}, {
    one("Process", Process),
    optional("Machine", Machine),
}};

}  // namespace Kestrix::metamodel::orvanta::manifest
