// The order in which package `ecuc` is registered.
#include "packages/ecuc/ecuc.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::ecuc {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.ecuc", {
    EcucBooleanParamDef, EcucContainerValue, EcucEnumerationParamDef, EcucFloatParamDef,
    EcucForeignReferenceDef, EcucIntegerParamDef, EcucModuleConfigurationValues, EcucModuleDef,
    EcucNumericalParamValue, EcucParamConfContainerDef, EcucReferenceDef, EcucReferenceValue,
    EcucTextualParamValue, EcucAbstractExternalReferenceDef, EcucAbstractInternalReferenceDef,
    EcucAbstractReferenceDef, EcucAbstractReferenceValue, EcucContainerDef, EcucParameterDef,
    EcucParameterValue,
}};

}  // namespace Kestrix::metamodel::orvanta::ecuc
