#include "platform/host/factory.h"

#include "platform/host/errors.h"

namespace hobs::factory::impl {

void validateSelfPointer(const void* self) {
  if (!self) throw Error("The call has no receiver");
}

}  // namespace hobs::factory::impl
