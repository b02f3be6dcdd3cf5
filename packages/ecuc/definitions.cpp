// What a basic-software module can be configured with.
#include "packages/ecuc/ecuc.h"
#include "packages/common/common.h"

namespace Kestrix::metamodel::orvanta::ecuc {

constexpr Class EcucModuleDef{"EcucModuleDef", {&common::Packageable}, {
    parts("Container", EcucContainerDef),
}};

constexpr Class EcucContainerDef{"EcucContainerDef", {&common::Packageable}, {
    parts("SubContainer", EcucParamConfContainerDef),
}, abstract};

constexpr Class EcucParamConfContainerDef{"EcucParamConfContainerDef", {&EcucContainerDef}, {
    parts("Reference", EcucAbstractReferenceDef),
    parts("Parameter", EcucParameterDef),
}};

constexpr Class EcucParameterDef{"EcucParameterDef", {&common::Identifiable}, {}, abstract};

constexpr Class EcucBooleanParamDef{"EcucBooleanParamDef", {&EcucParameterDef}};

constexpr Class EcucEnumerationParamDef{"EcucEnumerationParamDef", {&EcucParameterDef}};

constexpr Class EcucFloatParamDef{"EcucFloatParamDef", {&EcucParameterDef}};

constexpr Class EcucIntegerParamDef{"EcucIntegerParamDef", {&EcucParameterDef}};

constexpr Class EcucAbstractReferenceDef{
    "EcucAbstractReferenceDef", {&common::Identifiable}, {}, abstract};

constexpr Class EcucAbstractInternalReferenceDef{
    "EcucAbstractInternalReferenceDef", {&EcucAbstractReferenceDef}, {}, abstract};

constexpr Class EcucReferenceDef{"EcucReferenceDef", {&EcucAbstractInternalReferenceDef}};

constexpr Class EcucAbstractExternalReferenceDef{
    "EcucAbstractExternalReferenceDef", {&EcucAbstractReferenceDef}, {}, abstract};

constexpr Class EcucForeignReferenceDef{
    "EcucForeignReferenceDef", {&EcucAbstractExternalReferenceDef}};

}  // namespace Kestrix::metamodel::orvanta::ecuc
