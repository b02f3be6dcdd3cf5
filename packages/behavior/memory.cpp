// Variables, memory and options of a component's behaviour, and what it needs of services.
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "packages/port/port.h"
#include "packages/variant/variant.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::behavior {

constexpr Class IrvData{"IrvData", {&interface::FlowData}, {
    optionalPart("VariationPoint", variant::VariationPoint).narrowing(),
    one("Kind", IrvKind).hidden(),
}};

constexpr Class PerInstanceMemory{"PerInstanceMemory", {&common::Identifiable}, {
    one("typeStr", text).hidden(),
    one("typeDefinitionStr", text).hidden(),
    one("InitialValue", foundation::ValueSpecification),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

constexpr Class PortAPIOption{"PortAPIOption", {&foundation::Element}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    parts("PortArgValue", PortDefinedArgumentValue),
    optional("Port", port::Port),
    preset("ErrorHandling", DataTransformationErrorHandlingEnum),
}};

constexpr Class PortDefinedArgumentValue{"PortDefinedArgumentValue", {&common::Identifiable}, {
    one("Value", foundation::ValueSpecification),
    one("Type", foundation::ValueType),
}};

constexpr Class ServiceDependency{"ServiceDependency", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    optional("PIM", PerInstanceMemory),
    optional("UsedDataElement", interface::VariableData).hidden(),
    optional("UsedParameterElement", interface::ParameterData).hidden(),
    optionalPart("ServiceNeeds", ServiceNeeds),
}};

constexpr Class ServiceNeeds{"ServiceNeeds", {&common::Identifiable}, {}, abstract};

constexpr Class NvBlockNeeds{"NvBlockNeeds", {&ServiceNeeds}, {
    optional("RestoreAtStart", boolean),
    optional("StoreAtShutdown", boolean),
}};

}  // namespace Kestrix::metamodel::orvanta::behavior
