// Processes, executables and how they are started.
#include "packages/manifest/manifest.h"
#include "packages/common/common.h"
#include "packages/component/component.h"
#include "packages/instance/instance.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::manifest {

constexpr Class Process{"Process", {&common::Packageable}, {
    optional("LogTraceDefaultLogLevel", LogTraceDefaultLogLevelEnum),
    optional("LogTraceFilePath", text),
    many("LogTraceLogMode", LogTraceLogModeEnum),
    optional("LogTraceProcessDesc", text),
    optional("LogTraceProcessId", text),
    one("Executable", Executable),
    parts("StateDependentStartupConfig", StateDependentStartupConfig),
    optional("ProcessDesign", ProcessDesign),
}};

constexpr Class ProcessDesign{"ProcessDesign", {&common::Packageable}, {
    optional("Executable", Executable),
}};

constexpr Class Executable{"Executable", {&common::Packageable}, {
    onePart("RootSwComponentPrototype", RootSwComponentPrototype),
    optional("BuildType", BuildTypeEnum),
}};

constexpr Class RootSwComponentPrototype{"RootSwComponentPrototype", {&common::Identifiable}, {
    one("ApplicationType", component::Component),
}};

constexpr Class StartupConfigSet{"StartupConfigSet", {&common::Packageable}, {
    parts("StartupConfig", StartupConfig),
}};

constexpr Class StartupConfig{"StartupConfig", {&common::Identifiable}, {
    parts("StartupOption", StartupOption),
    optional("SchedulingPolicy", SchedulingPolicyKindEnum),
    optional("SchedulingPriority", integer),
}};

constexpr Class StartupOption{"StartupOption", {&foundation::Element}, {
    optional("OptionArgument", text),
    one("OptionKind", CommandLineOptionKindEnum),
    optional("OptionName", text),
}};

constexpr Class StateDependentStartupConfig{"StateDependentStartupConfig", {&foundation::Element}, {
    one("ResourceGroup", ResourceGroup),
    one("StartupConfig", StartupConfig),
    many("FunctionGroupState", instance::ModeDeclarationInstanceRef),
}};

}  // namespace Kestrix::metamodel::orvanta::manifest
