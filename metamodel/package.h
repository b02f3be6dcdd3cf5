// A metamodel package: its classes and enumerations in the order in which they are registered.
#pragma once

#include <initializer_list>

#include "metamodel/class.h"
#include "metamodel/name.h"

namespace metamodel {

struct PackageTable {
  /// As scripts spell it, with all packages above.
  Name name;
  std::initializer_list<Type> types;
};

}  // namespace metamodel
