// An enumeration is its name and its literals. A literal's code is its place among them, from 0.
#pragma once

#include <initializer_list>
#include <string_view>

namespace metamodel {

struct Enumeration {
  std::string_view name;
  std::initializer_list<std::string_view> literals;
};

}  // namespace metamodel
