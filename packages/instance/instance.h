// The entries of package `instance`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::instance {

extern const Class InstanceRef, DataInstanceRef, DataPortInstanceRef,
    FlowDataPortInstanceRef, ParameterDataPortInstanceRef, DataCompInstanceRef,
    FlowDataCompInstanceRef, ParameterDataCompInstanceRef, VariableDataCompInstanceRef;
extern const Class ComponentInstanceRef, OperationPortInstanceRef,
    ArgumentDataInstanceRef, ModeDeclarationInstanceRef, TriggerInstanceRef, RunnableInstanceRef,
    EventRef, InstanceEventInCompositionInstanceRef, CompositionPortInstanceRef,
    CompositionPPortInstanceRef, CompositionRPortInstanceRef;

}  // namespace Kestrix::metamodel::orvanta::instance
