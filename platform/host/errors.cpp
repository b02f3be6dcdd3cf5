#include "platform/host/errors.h"

#include <boost/exception/enable_current_exception.hpp>

namespace foundation::core::except {

void throwBadAlloc() {
  throw boost::enable_current_exception(bad_alloc());
}

}  // namespace foundation::core::except
