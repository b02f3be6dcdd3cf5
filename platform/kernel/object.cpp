/*
 * Holds the counter that constructors raise and destructors lower.
 */
#include "platform/kernel/object.h"

namespace K2T {

std::size_t ReferenceCountingIntf::live = 0;

}  // namespace K2T
