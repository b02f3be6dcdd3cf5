// What the metamodel's tables are made of: a class is one entry, and all that scripts see of it
// follows from that entry.
#pragma once

#include <initializer_list>
#include <string_view>

#include "metamodel/enumeration.h"
#include "metamodel/property.h"

namespace metamodel {

enum Creation : bool { abstract, concrete };

/// A script method that selects from a sequence the elements whose property "Kind" is the literal.
struct Query {
  std::string_view name;
  std::string_view sequence;
  std::string_view literal;
};

struct Class {
  std::string_view name;
  std::initializer_list<const Class*> superclasses;
  std::initializer_list<Property> properties = {};
  Creation creation = concrete;
  std::initializer_list<Query> queries = {};
  /// Where the entry stands; failed checks name it.
  int line = __builtin_LINE();
};

}  // namespace metamodel
