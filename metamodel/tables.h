// Lets the tables of all metamodels speak plainly: `Class`, `one`, `text`.
#pragma once

#include "metamodel/package.h"

namespace Kestrix::metamodel {

using namespace ::metamodel;

}  // namespace Kestrix::metamodel
