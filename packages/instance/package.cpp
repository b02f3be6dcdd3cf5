// The order in which package `instance` is registered.
#include "packages/instance/instance.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::instance {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.instance", {
    ParameterDataPortInstanceRef, ParameterDataCompInstanceRef, FlowDataCompInstanceRef,
    FlowDataPortInstanceRef, OperationPortInstanceRef, InstanceRef, DataCompInstanceRef,
    DataInstanceRef, DataPortInstanceRef, RunnableInstanceRef, ArgumentDataInstanceRef,
    ModeDeclarationInstanceRef, ComponentInstanceRef, EventRef, VariableDataCompInstanceRef,
    InstanceEventInCompositionInstanceRef, CompositionPortInstanceRef, CompositionPPortInstanceRef,
    CompositionRPortInstanceRef, TriggerInstanceRef,
}};

}  // namespace Kestrix::metamodel::orvanta::instance
