// System constants and sets of values for them.
#include "packages/variant/variant.h"
#include "packages/common/common.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::variant {

// The constant holds no value itself. `SystemConstValue` pairs it with one, so the same constant
// can be 1 in one value set and 2 in another.
constexpr Class SystemConst{"SystemConst", {&common::Packageable}};

constexpr Class SystemConstValueSet{"SystemConstValueSet", {&common::Packageable}, {
    parts("SysConstValue", SystemConstValue),
}};

constexpr Class SystemConstValue{"SystemConstValue", {&foundation::Element}, {
    one("Value", real),
    one("SysConst", SystemConst),
    many("ValueVariationPoint", text).hidden(),
}};

}  // namespace Kestrix::metamodel::orvanta::variant
