// The configuration of a basic-software module.
#include "packages/ecuc/ecuc.h"
#include "packages/common/common.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::ecuc {

const Class EcucModuleConfigurationValues{"EcucModuleConfigurationValues", {&common::Packageable}, {
    one("Definition", EcucModuleDef),
    parts("Container", EcucContainerValue),
}};

const Class EcucContainerValue{"EcucContainerValue", {&common::Identifiable}, {
    parts("SubContainer", EcucContainerValue),
    parts("ReferenceValue", EcucAbstractReferenceValue),
    parts("ParameterValue", EcucParameterValue),
    one("Definition", EcucContainerDef),
}};

const Class EcucParameterValue{"EcucParameterValue", {&foundation::Element}, {
    one("Definition", EcucParameterDef),
}, abstract};

const Class EcucNumericalParamValue{"EcucNumericalParamValue", {&EcucParameterValue}, {
    one("Value", real),
}};

const Class EcucTextualParamValue{"EcucTextualParamValue", {&EcucParameterValue}, {
    one("Value", text),
}};

const Class EcucAbstractReferenceValue{"EcucAbstractReferenceValue", {&foundation::Element}, {
    one("Definition", EcucAbstractReferenceDef),
}, abstract};

const Class EcucReferenceValue{"EcucReferenceValue", {&EcucAbstractReferenceValue}, {
    one("Value", common::Identifiable),
}};

}  // namespace Kestrix::metamodel::orvanta::ecuc
