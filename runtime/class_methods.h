// The methods that the views of every class have, and the few that single classes add.
#pragma once

#include <span>

#include "metamodel/class.h"
#include "platform/host/class.h"
#include "platform/kernel/shape.h"
#include "runtime/methods.h"

namespace K2T::mi {

/// Some methods are declared by the root of all classes only. A class with two superclasses repeats
/// them, so that it is clear which one is meant.
enum Where { everywhere, atRoot };

struct ClassMethod {
  Where where;
  Method method;
};

using ClassMethods = std::span<const ClassMethod>;

// A view declares its methods in two parts, with its properties or its queries between them.
extern const ClassMethods firstImmutable, lastImmutable, firstMutable, lastMutable;

void addClassMethods(hobs::HOBClass& hostClass, ClassMethods methods, const metamodel::Class& entry,
                     const Vocabulary& names);
void addQueries(hobs::HOBClass& hostClass, const metamodel::Class& entry);
/// The property that has this number in its class, from 1; an error when there is none.
const metamodel::Property& propertyOf(const metamodel::Class& owner, unsigned id);
/// The static method by which a meta-property class answers one of its names.
void addMetaProperty(hobs::HOBClass& hostClass, const ListedProperty& property);

}  // namespace K2T::mi
