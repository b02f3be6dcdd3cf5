// The script classes of a metamodel class: two views, the meta-property class, and eight classes
// for collections.
#pragma once

#include "metamodel/tables.h"
#include "platform/host/package.h"
#include "runtime/marshal.h"

namespace K2T::mi {

/// The method `getMetaType` of scripts: the class of an element, or the enumeration of a literal.
View getMetaType(const Invoker& invoker, ReferenceCountingIntf* object);

/// Registers the eleven classes. Does nothing if `package` is null.
void registerClasses(hobs::HOBPackage* package, const metamodel::Class& entry);

}  // namespace K2T::mi
