// The enumerations of package `variant`.
#include "packages/variant/variant.h"

namespace Kestrix::metamodel::orvanta::variant {

constexpr Enumeration BindingTimeKind{"BindingTimeKind", {
    "SystemDesignTime", "CodeGenerationTime", "PreCompileTime", "LinkTime",
}};

}  // namespace Kestrix::metamodel::orvanta::variant
