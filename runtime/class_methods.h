// The methods that the views of every class have, and the few that single classes add.
#pragma once

#include "metamodel/class.h"
#include "platform/host/class.h"
#include "platform/kernel/shape.h"
#include "runtime/methods.h"

namespace K2T::mi {

// A view declares its methods in two parts, with its properties or its queries between them.
void addFirstImmutableMethods(hobs::HOBClass& hostClass, const metamodel::Class& entry,
                              const Vocabulary& names);
void addLastImmutableMethods(hobs::HOBClass& hostClass, const metamodel::Class& entry,
                             const Vocabulary& names);
void addFirstMutableMethods(hobs::HOBClass& hostClass, const metamodel::Class& entry,
                            const Vocabulary& names);
void addLastMutableMethods(hobs::HOBClass& hostClass, const metamodel::Class& entry,
                           const Vocabulary& names);

void addQueries(hobs::HOBClass& hostClass, const metamodel::Class& entry);
/// The static method by which a meta-property class answers one of its names.
void addMetaProperty(hobs::HOBClass& hostClass, const ListedProperty& property);

}  // namespace K2T::mi
