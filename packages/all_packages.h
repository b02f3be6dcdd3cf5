// All packages of the metamodel.
#pragma once

#include "metamodel/tables.h"

/// In the order in which scripts get to know them. It is a macro because each package exports
/// functions that bear its name, and only the preprocessor can make those.
#define FOR_EACH_PACKAGE(use) \
  use(documentation)          \
  use(common)                 \
  use(variant)                \
  use(interface)              \
  use(port)                   \
  use(component)              \
  use(behavior)               \
  use(instance)               \
  use(composition)            \
  use(ecuc)                   \
  use(manifest)               \
  use(timingExtension)        \
  use(system)

namespace Kestrix::metamodel::orvanta {

#define DECLARE_TABLE(name) namespace name { extern const PackageTable package; }
#define ADDRESS_OF_TABLE(name) &name::package,

FOR_EACH_PACKAGE(DECLARE_TABLE)

inline constexpr const PackageTable* packages[] = {FOR_EACH_PACKAGE(ADDRESS_OF_TABLE)};

#undef DECLARE_TABLE
#undef ADDRESS_OF_TABLE

}  // namespace Kestrix::metamodel::orvanta
