#include "packages/all_packages.h"

#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/component/component.h"
#include "packages/composition/composition.h"
#include "packages/documentation/documentation.h"
#include "packages/ecuc/ecuc.h"
#include "packages/instance/instance.h"
#include "packages/interface/interface.h"
#include "packages/manifest/manifest.h"
#include "packages/port/port.h"
#include "packages/system/system.h"
#include "packages/timingExtension/timingExtension.h"
#include "packages/variant/variant.h"

namespace Kestrix::metamodel::orvanta {

const std::array<const PackageTable*, 13> packages{
    &documentation::package, &common::package,      &variant::package,  &interface::package,
    &port::package,          &component::package,   &behavior::package, &instance::package,
    &composition::package,   &ecuc::package,        &manifest::package, &timingExtension::package,
    &system::package,
};

}  // namespace Kestrix::metamodel::orvanta
