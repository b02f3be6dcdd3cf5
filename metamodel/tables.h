// What the metamodel's tables are made of. A class is one entry, and all that scripts see of the
// class follows from it.
#pragma once

#include <initializer_list>

#include "metamodel/property.h"

namespace metamodel {

enum Creation : bool { abstract, concrete };

/// A script method that returns the elements in the list `sequence` whose property "Kind" is the
/// literal.
struct Query {
  Name name;
  Name sequence;
  Name literal;
};

struct Class {
  Name name;
  std::initializer_list<const Class*> superclasses;
  std::initializer_list<Property> properties = {};
  Creation creation = concrete;
  std::initializer_list<Query> queries = {};
};

/// Classes and enumerations stand in the order in which they are registered.
struct PackageTable {
  /// As scripts spell it, with the packages above.
  Name name;
  std::initializer_list<Type> types;

  /// The name without the packages above.
  constexpr std::string_view shortName() const { return name.substr(name.rfind('.') + 1); }
};

}  // namespace metamodel

/// Lets the tables in `Kestrix::metamodel` say `Class`, `one` and `text`.
namespace Kestrix::metamodel {

using namespace ::metamodel;

}  // namespace Kestrix::metamodel
