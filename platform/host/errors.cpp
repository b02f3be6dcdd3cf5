#include "platform/host/errors.h"

#include <dlfcn.h>

#include <algorithm>
#include <boost/exception/enable_current_exception.hpp>

namespace hobs {

constinit Line Line::current;

namespace {

/// As compilers write it, for people and editors: "first.cpp:26: ". Empty if the line is unknown.
std::string describe(const Line& line) {
  // `line.file` points into a library, which may have been unloaded.
  Dl_info library;
  if (!line.file || !dladdr(line.file, &library)) return {};
  const std::string_view path = line.file;
  return std::string(path.substr(path.rfind('/') + 1)) + ":" + std::to_string(line.number) + ": " +
         (line.isPassed ? "Here or later: " : "");
}

/// Made when the program starts: later there may be no memory for it.
const Error outOfMemory("Out of memory");

}  // namespace

std::string withoutNul(std::string text) {
  std::ranges::replace(text, '\0', '?');
  return text;
}

Error::Error(const std::string& text) : Error(describe(Line::current), text) {}

Error::Error(const std::string& line, const std::string& text)
    : runtime_error(line + withoutNul(text)), lineLength_(line.size()) {}

Error::~Error() = default;

std::string withReason(const std::string& message, const Error& reason) {
  return message + (message.ends_with('?') ? "" : ".") +
         " Not all could be loaded: " + reason.what();
}

void rethrowAsError() try {
  try {
    throw;
  } catch (const Error& error) {
    // Copied to the host's own class: the library may have thrown a class derived from `Error`.
    throw Error(error);
  } catch (const std::bad_alloc&) {
    throw;
  } catch (const std::exception& error) {
    throw Error(error.what());
  } catch (...) {
    throw Error("The native code failed without saying why");
  }
} catch (const std::bad_alloc&) {
  // Memory may also have run out while the error's text was made.
  throw outOfMemory;
}

}  // namespace hobs

namespace foundation::core::except {

void throwBadAlloc() {
  throw boost::enable_current_exception(bad_alloc());
}

}  // namespace foundation::core::except
