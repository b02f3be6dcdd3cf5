// The enumerations of package `manifest`.
#include "packages/manifest/manifest.h"

namespace Kestrix::metamodel::orvanta::manifest {

constexpr Enumeration BuildTypeEnum{"BuildTypeEnum", {"BuildTypeDebug", "BuildTypeRelease"}};

constexpr Enumeration SchedulingPolicyKindEnum{"SchedulingPolicyKindEnum", {
    "SchedulingPolicyFifo", "SchedulingPolicyRoundRobin", "SchedulingPolicyOther",
}};

constexpr Enumeration CommandLineOptionKindEnum{"CommandLineOptionKindEnum", {
    "CommandLineShortForm", "CommandLineLongForm", "CommandLineSimpleForm",
}};

constexpr Enumeration LogTraceLogModeEnum{"LogTraceLogModeEnum", {"Console", "File", "Network"}};

constexpr Enumeration LogTraceDefaultLogLevelEnum{"LogTraceDefaultLogLevelEnum", {
    "Fatal", "Error", "Warn", "Info", "Debug", "Verbose",
}};

constexpr Enumeration TransportLayerProtocolEnum{"TransportLayerProtocolEnum", {"Udp", "Tcp"}};

}  // namespace Kestrix::metamodel::orvanta::manifest
