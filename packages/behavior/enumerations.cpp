// The enumerations of package `behavior`.
#include "packages/behavior/behavior.h"

namespace Kestrix::metamodel::orvanta::behavior {

const Enumeration TerminateAndRestartKind{"TerminateAndRestartKind", {
    "NoSupport", "CanBeTerminated", "CanBeTerminatedAndRestarted",
}};

const Enumeration ModeActivationKind{"ModeActivationKind", {"OnEntry", "OnExit", "OnTransition"}};

const Enumeration IrvKind{"IrvKind", {"Implicit", "Explicit"}};

const Enumeration ParameterKind{"ParameterKind", {"Other", "Const", "Shared", "Pim"}};

const Enumeration DataAccessKind{"DataAccessKind", {
    "ImplicitWrite", "ImplicitRead", "ExplicitWrite", "ExplicitReadByArg", "ExplicitReadByValue",
}};

const Enumeration IrvAccessKind{"IrvAccessKind", {"Read", "Write"}};

const Enumeration SectionTypeKind{"SectionTypeKind", {
    "CalibrationVariables", "Calprm", "Code", "ConfigData", "Const", "ExcludeFromFlash", "Var",
}};

const Enumeration DataTransformationErrorHandlingEnum{"DataTransformationErrorHandlingEnum", {
    "NoTransformerErrorHandling", "TransformerErrorHandling",
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
