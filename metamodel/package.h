// A metamodel package: its classes and enumerations in the order in which they are registered.
#pragma once

#include <initializer_list>
#include <string_view>

#include "metamodel/class.h"

namespace metamodel {

struct PackageTable {
  /// As scripts spell it, with all packages above.
  std::string_view name;
  std::initializer_list<Type> types;
};

}  // namespace metamodel
