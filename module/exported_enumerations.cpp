// The typed wrappers of all enumerations, for the libraries that link against this one.
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/component/component.h"
#include "packages/interface/interface.h"
#include "packages/manifest/manifest.h"
#include "packages/port/port.h"
#include "packages/variant/variant.h"
#include "runtime/typed_enumerations.h"

// C++ instantiates one template at a time.
#define EXPORT_COLLECTIONS(entry)                          \
  template class SequenceWrapper<orvanta::entry>;          \
  template class ImmutableSequenceWrapper<orvanta::entry>; \
  template class IteratorWrapper<orvanta::entry>;          \
  template class ImmutableIteratorWrapper<orvanta::entry>;
// For enumerations of which some property holds a single literal.
#define EXPORT_ENUMERATION(entry) \
  EXPORT_COLLECTIONS(entry)       \
  template class PropHelper<orvanta::entry>;

namespace K2T::mi {

namespace orvanta = Kestrix::metamodel::orvanta;

EXPORT_ENUMERATION(common::ArxmlFilePackagingKind)
EXPORT_ENUMERATION(variant::BindingTimeKind)
EXPORT_ENUMERATION(interface::ArgumentDataDirectionKind)
EXPORT_ENUMERATION(interface::InvalidationPolicyKind)
EXPORT_ENUMERATION(interface::ServerArgumentImplPolicyKind)
EXPORT_ENUMERATION(interface::CseCodeType)
EXPORT_ENUMERATION(interface::PersistencyRedundancyEnum)
EXPORT_ENUMERATION(interface::PersistencyUpdateStrategyEnum)
EXPORT_ENUMERATION(port::DataFilterKind)
EXPORT_ENUMERATION(port::DataLimitKind)
EXPORT_ENUMERATION(port::HandleOutOfRangeKind)
EXPORT_ENUMERATION(port::HandleTimeoutKind)
EXPORT_ENUMERATION(port::ProcessingKind)
EXPORT_ENUMERATION(component::AtomicComponentKind)
EXPORT_ENUMERATION(behavior::TerminateAndRestartKind)
EXPORT_ENUMERATION(behavior::ModeActivationKind)
EXPORT_ENUMERATION(behavior::IrvKind)
EXPORT_ENUMERATION(behavior::ParameterKind)
EXPORT_ENUMERATION(behavior::DataAccessKind)
EXPORT_COLLECTIONS(behavior::IrvAccessKind)
EXPORT_ENUMERATION(behavior::SectionTypeKind)
EXPORT_ENUMERATION(behavior::DataTransformationErrorHandlingEnum)
EXPORT_ENUMERATION(manifest::BuildTypeEnum)
EXPORT_ENUMERATION(manifest::SchedulingPolicyKindEnum)
EXPORT_ENUMERATION(manifest::CommandLineOptionKindEnum)
EXPORT_COLLECTIONS(manifest::LogTraceLogModeEnum)
EXPORT_ENUMERATION(manifest::LogTraceDefaultLogLevelEnum)
EXPORT_COLLECTIONS(manifest::TransportLayerProtocolEnum)

}  // namespace K2T::mi
