#include "platform/host/errors.h"

#include <dlfcn.h>

#include <algorithm>
#include <boost/exception/enable_current_exception.hpp>

namespace hobs {

constinit Place Place::current;

namespace {

/// As compilers write it, for people and editors: "first.cpp:26: ".
std::string describe(const Place& place) {
  // The library that the line is in may have been unloaded.
  Dl_info library;
  if (!place.file || !dladdr(place.file, &library)) return {};
  const std::string_view path = place.file;
  return std::string(path.substr(path.rfind('/') + 1)) + ":" + std::to_string(place.line) + ": ";
}

/// Made in time: later there may be no memory for it.
const Error outOfMemory("Out of memory");

}  // namespace

std::string withoutNul(std::string text) {
  std::ranges::replace(text, '\0', '?');
  return text;
}

Error::Error(const std::string& text) : Error(describe(Place::current), text) {}

Error::Error(const std::string& place, const std::string& text)
    : runtime_error(place + withoutNul(text)), placeLength_(place.size()) {}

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
