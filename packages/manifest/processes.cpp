// Processes, executables and how they are started.
#include "packages/manifest/manifest.h"
#include "packages/common/common.h"
#include "packages/component/component.h"
#include "packages/instance/instance.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::manifest {

const Class Process{"Process", {&common::Packageable}, {
    optional("LogTraceDefaultLogLevel", LogTraceDefaultLogLevelEnum),
    optional("LogTraceFilePath", text),
    many("LogTraceLogMode", LogTraceLogModeEnum),
    optional("LogTraceProcessDesc", text),
    optional("LogTraceProcessId", text),
    one("Executable", Executable),
    many("StateDependentStartupConfig", StateDependentStartupConfig),
    optional("ProcessDesign", ProcessDesign),
}};

const Class ProcessDesign{"ProcessDesign", {&common::Packageable}, {
    optional("Executable", Executable),
}};

const Class Executable{"Executable", {&common::Packageable}, {
    one("RootSwComponentPrototype", RootSwComponentPrototype),
    optional("BuildType", BuildTypeEnum),
}};

const Class RootSwComponentPrototype{"RootSwComponentPrototype", {&common::Identifiable}, {
    one("ApplicationType", component::Component),
}};

const Class StartupConfigSet{"StartupConfigSet", {&common::Packageable}, {
    parts("StartupConfig", StartupConfig),
}};

const Class StartupConfig{"StartupConfig", {&common::Identifiable}, {
    parts("StartupOption", StartupOption),
    optional("SchedulingPolicy", SchedulingPolicyKindEnum),
    optional("SchedulingPriority", integer),
}};

const Class StartupOption{"StartupOption", {&foundation::Element}, {
    optional("OptionArgument", text),
    one("OptionKind", CommandLineOptionKindEnum),
    optional("OptionName", text),
}};

const Class StateDependentStartupConfig{"StateDependentStartupConfig", {&foundation::Element}, {
    one("ResourceGroup", ResourceGroup),
    one("StartupConfig", StartupConfig),
    many("FunctionGroupState", instance::ModeDeclarationInstanceRef),
}};

}  // namespace Kestrix::metamodel::orvanta::manifest
