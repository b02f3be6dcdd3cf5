// The enumerations of package `manifest`.
#include "packages/manifest/manifest.h"

namespace Kestrix::metamodel::orvanta::manifest {

const Enumeration BuildTypeEnum{"BuildTypeEnum", {"BuildTypeDebug", "BuildTypeRelease"}};

const Enumeration SchedulingPolicyKindEnum{"SchedulingPolicyKindEnum", {
    "SchedulingPolicyFifo", "SchedulingPolicyRoundRobin", "SchedulingPolicyOther",
}};

const Enumeration CommandLineOptionKindEnum{"CommandLineOptionKindEnum", {
    "CommandLineShortForm", "CommandLineLongForm", "CommandLineSimpleForm",
}};

const Enumeration LogTraceLogModeEnum{"LogTraceLogModeEnum", {"Console", "File", "Network"}};

const Enumeration LogTraceDefaultLogLevelEnum{"LogTraceDefaultLogLevelEnum", {
    "Fatal", "Error", "Warn", "Info", "Debug", "Verbose",
}};

const Enumeration TransportLayerProtocolEnum{"TransportLayerProtocolEnum", {"Udp", "Tcp"}};

}  // namespace Kestrix::metamodel::orvanta::manifest
