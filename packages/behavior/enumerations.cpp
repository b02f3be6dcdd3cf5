// The enumerations of package `behavior`.
#include "packages/behavior/behavior.h"

namespace Kestrix::metamodel::orvanta::behavior {

constexpr Enumeration TerminateAndRestartKind{"TerminateAndRestartKind", {
    "NoSupport", "CanBeTerminated", "CanBeTerminatedAndRestarted",
}};

constexpr Enumeration ModeActivationKind{"ModeActivationKind", {
    "OnEntry", "OnExit", "OnTransition",
}};

constexpr Enumeration IrvKind{"IrvKind", {"Implicit", "Explicit"}};

constexpr Enumeration ParameterKind{"ParameterKind", {"Other", "Const", "Shared", "Pim"}};

constexpr Enumeration DataAccessKind{"DataAccessKind", {
    "ImplicitWrite", "ImplicitRead", "ExplicitWrite", "ExplicitReadByArg", "ExplicitReadByValue",
}};

constexpr Enumeration IrvAccessKind{"IrvAccessKind", {"Read", "Write"}};

constexpr Enumeration SectionTypeKind{"SectionTypeKind", {
    "CalibrationVariables", "Calprm", "Code", "ConfigData", "Const", "ExcludeFromFlash", "Var",
}};

constexpr Enumeration DataTransformationErrorHandlingEnum{"DataTransformationErrorHandlingEnum", {
    "NoTransformerErrorHandling", "TransformerErrorHandling",
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
