#include "platform/host/errors.h"

#include <algorithm>
#include <boost/exception/enable_current_exception.hpp>

namespace hobs {

namespace {
/// Made in time: later there may be no memory for it.
const Error outOfMemory("Out of memory");
}  // namespace

std::string withoutNul(std::string text) {
  std::ranges::replace(text, '\0', '?');
  return text;
}

Error::~Error() = default;

void rethrowAsError() {
  try {
    throw;
  } catch (const Error& error) {
    // A copy: the library that failed may have an error class of its own.
    throw Error(error);
  } catch (const std::bad_alloc&) {
    throw outOfMemory;
  } catch (const std::exception& error) {
    throw Error(error.what());
  } catch (...) {
    throw Error("The native code failed without saying why");
  }
}

}  // namespace hobs

namespace foundation::core::except {

void throwBadAlloc() {
  throw boost::enable_current_exception(bad_alloc());
}

}  // namespace foundation::core::except
