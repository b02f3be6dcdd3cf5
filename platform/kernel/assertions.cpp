/*
 * Joins message, file, line and extra text into one line and throws it as an Exception.
 */
#include "platform/kernel/assertions.h"

namespace K2T {

void throwFailedCheck(const char* file, int line, const char* message, const std::string& extra) {
  throw Exception("Assertion failed: " + std::string(message) + " at " + file + ":" +
                  std::to_string(line) + ": " + extra);
}

}  // namespace K2T
