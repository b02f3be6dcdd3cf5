/*
 * Builds the exception texts of failed checks, and puts a property's name before errors that pass
 * through.
 */
#include "platform/kernel/errors.h"

#include "platform/host/errors.h"

namespace K2T {

void throwFailedCheck(const std::string& message) {
  throw Exception("Assertion failed: " + message);
}

void throwFailedCheck(const char* file, int line, const char* message, const std::string& extra) {
  throwFailedCheck(std::string(message) + " at " + file + ":" + std::to_string(line) + ": " +
                   extra);
}

// Must be called while an exception is being handled, or the bare throw ends the process. Other
// exception types pass through unchanged.
void rethrowFor(std::string_view property) {
  const auto with = [=](const char* text) { return "'" + std::string(property) + "': " + text; };
  try {
    throw;
  } catch (const hobs::Error& error) {
    throw Exception(with(error.text()));
  } catch (const std::runtime_error& error) {
    throw Exception(with(error.what()));
  }
}

}  // namespace K2T
