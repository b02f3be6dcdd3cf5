// An enumeration is its name and its literals. A literal's code is its place among them, from 0.
#pragma once

#include <initializer_list>

#include "metamodel/name.h"

namespace metamodel {

struct Enumeration {
  Name name;
  std::initializer_list<Name> literals;
};

}  // namespace metamodel
