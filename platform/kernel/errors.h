// The kernel's checks. A failed one throws an exception that names the place of the check.
#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

#include "platform/host/errors.h"

namespace K2T {

class Exception : public std::runtime_error {
 public:
  explicit Exception(const std::string& text) : std::runtime_error(hobs::withoutNul(text)) {}
};

/// Throws what is being handled again, with the property's name before its text.
[[noreturn]] void rethrowFor(std::string_view property);

/// Does what a script asks of a property. An error names that property, unless there is none.
template <class Work>
decltype(auto) withErrorsNaming(std::string_view name, Work work) {
  try {
    return work();
  } catch (...) {
    if (name.empty()) throw;
    rethrowFor(name);
  }
}

/// For a check that is not known by a place.
[[noreturn]] void throwFailedCheck(const std::string& message);
/// `extra` says more of what was found.
[[noreturn]] void throwFailedCheck(const char* file, int line, const char* message,
                                   const std::string& extra = {});

/// How checks are made. One that passes costs no more than its condition.
inline void check(bool condition, const char* file, int line, const char* message) {
  if (!condition) [[unlikely]]
    throwFailedCheck(file, line, message);
}

inline constexpr char nullReference[] =
    "Cannot access NULL ref. Use isValid() before calling methods";

}  // namespace K2T
