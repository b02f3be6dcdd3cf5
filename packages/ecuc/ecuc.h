// The entries of package `ecuc`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::ecuc {

extern const Class EcucModuleDef, EcucContainerDef, EcucParamConfContainerDef,
    EcucParameterDef, EcucBooleanParamDef, EcucEnumerationParamDef, EcucFloatParamDef,
    EcucIntegerParamDef, EcucAbstractReferenceDef, EcucAbstractInternalReferenceDef,
    EcucReferenceDef, EcucAbstractExternalReferenceDef, EcucForeignReferenceDef;
extern const Class EcucModuleConfigurationValues, EcucContainerValue, EcucParameterValue,
    EcucNumericalParamValue, EcucTextualParamValue, EcucAbstractReferenceValue, EcucReferenceValue;

}  // namespace Kestrix::metamodel::orvanta::ecuc
