// How the tables hold what scripts spell: names of packages, classes, properties and literals.
#pragma once

#include <string_view>

namespace metamodel {

/// A name that a table spells out, with a zero behind it, as hosts need it. Lists of plain string
/// views are no constants to g++ 12; lists of names are, because only the compiler makes a name.
struct Name : std::string_view {
  constexpr Name() = default;
  consteval Name(const char* text) : std::string_view(text) {}
};

}  // namespace metamodel
