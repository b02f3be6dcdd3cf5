// The enumerations of package `common`.
#include "packages/common/common.h"

namespace Kestrix::metamodel::orvanta::common {

constexpr Enumeration ArxmlFilePackagingKind{"ArxmlFilePackagingKind", {"Modular", "SingleFile"}};

}  // namespace Kestrix::metamodel::orvanta::common
