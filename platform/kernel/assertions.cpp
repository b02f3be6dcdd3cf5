#include "platform/kernel/assertions.h"

#include <cstring>
#include <sstream>

#include "platform/host/utilities.h"

namespace K2T {

char Asserter::fLogBuf[4097];

void Asserter::formatMessage(const char* format, std::va_list arguments) {
  if (qvVSNprintf(fLogBuf, sizeof fLogBuf, format, arguments) == -1)
    std::memset(fLogBuf, 0, sizeof fLogBuf);
}

void Asserter::handle(const char* file, int line, const char* extra) const {
  if (isFine_) return;
  std::ostringstream text;
  text << "Assertion failed: " << fLogBuf << " at " << file << ":" << line << ": " << extra;
  throw Exception(text.str());
}

}  // namespace K2T
