// What a basic-software module can be configured with.
#include "packages/ecuc/ecuc.h"
#include "packages/common/common.h"

namespace Kestrix::metamodel::orvanta::ecuc {

const Class EcucModuleDef{"EcucModuleDef", {&common::Packageable}, {
    parts("Container", EcucContainerDef),
}};

const Class EcucContainerDef{"EcucContainerDef", {&common::Packageable}, {
    parts("SubContainer", EcucParamConfContainerDef),
}, abstract};

const Class EcucParamConfContainerDef{"EcucParamConfContainerDef", {&EcucContainerDef}, {
    parts("Reference", EcucAbstractReferenceDef),
    parts("Parameter", EcucParameterDef),
}};

const Class EcucParameterDef{"EcucParameterDef", {&common::Identifiable}, {}, abstract};

const Class EcucBooleanParamDef{"EcucBooleanParamDef", {&EcucParameterDef}};

const Class EcucEnumerationParamDef{"EcucEnumerationParamDef", {&EcucParameterDef}};

const Class EcucFloatParamDef{"EcucFloatParamDef", {&EcucParameterDef}};

const Class EcucIntegerParamDef{"EcucIntegerParamDef", {&EcucParameterDef}};

const Class EcucAbstractReferenceDef{
    "EcucAbstractReferenceDef", {&common::Identifiable}, {}, abstract};

const Class EcucAbstractInternalReferenceDef{
    "EcucAbstractInternalReferenceDef", {&EcucAbstractReferenceDef}, {}, abstract};

const Class EcucReferenceDef{"EcucReferenceDef", {&EcucAbstractInternalReferenceDef}};

const Class EcucAbstractExternalReferenceDef{
    "EcucAbstractExternalReferenceDef", {&EcucAbstractReferenceDef}, {}, abstract};

const Class EcucForeignReferenceDef{"EcucForeignReferenceDef", {&EcucAbstractExternalReferenceDef}};

}  // namespace Kestrix::metamodel::orvanta::ecuc
