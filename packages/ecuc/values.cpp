// The configuration of a basic-software module.
#include "packages/ecuc/ecuc.h"
#include "packages/common/common.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::ecuc {

constexpr Class EcucModuleConfigurationValues{
    "EcucModuleConfigurationValues", {&common::Packageable}, {
    one("Definition", EcucModuleDef),
    parts("Container", EcucContainerValue),
}};

constexpr Class EcucContainerValue{"EcucContainerValue", {&common::Identifiable}, {
    parts("SubContainer", EcucContainerValue),
    parts("ReferenceValue", EcucAbstractReferenceValue),
    parts("ParameterValue", EcucParameterValue),
    one("Definition", EcucContainerDef),
}};

constexpr Class EcucParameterValue{"EcucParameterValue", {&foundation::Element}, {
    one("Definition", EcucParameterDef),
}, abstract};

constexpr Class EcucNumericalParamValue{"EcucNumericalParamValue", {&EcucParameterValue}, {
    one("Value", real),
}};

constexpr Class EcucTextualParamValue{"EcucTextualParamValue", {&EcucParameterValue}, {
    one("Value", text),
}};

constexpr Class EcucAbstractReferenceValue{"EcucAbstractReferenceValue", {&foundation::Element}, {
    one("Definition", EcucAbstractReferenceDef),
}, abstract};

constexpr Class EcucReferenceValue{"EcucReferenceValue", {&EcucAbstractReferenceValue}, {
    one("Value", common::Identifiable),
}};

}  // namespace Kestrix::metamodel::orvanta::ecuc
