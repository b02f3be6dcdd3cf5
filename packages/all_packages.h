// All packages of the metamodel, in the order in which scripts get to know them.
#pragma once

#include <array>

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta {

extern const std::array<const PackageTable*, 13> packages;

}  // namespace Kestrix::metamodel::orvanta
