// The kernel's checks. A failed check throws an exception that names its place.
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

/// Throws the current exception again, with the property's name before its text.
[[noreturn]] void rethrowFor(std::string_view property);

/// Runs `work`, and puts the property's name before the text of an error. An empty name changes
/// nothing.
template <class Work>
decltype(auto) withErrorsNaming(std::string_view name, Work work) {
  try {
    return work();
  } catch (...) {
    if (name.empty()) throw;
    rethrowFor(name);
  }
}

/// For a check without a place.
[[noreturn]] void throwFailedCheck(const std::string& message);
/// `extra` is put behind the place.
[[noreturn]] void throwFailedCheck(const char* file, int line, const char* message,
                                   const std::string& extra = {});

/// A check that passes costs no more than its condition.
inline void check(bool condition, const char* file, int line, const char* message) {
  if (!condition) [[unlikely]]
    throwFailedCheck(file, line, message);
}

inline constexpr char nullReference[] =
    "Cannot access NULL ref. Use isValid() before calling methods";

}  // namespace K2T
