// The kernel's checks. A failed one throws an exception that names the place of the check.
#pragma once

#include <cstdarg>
#include <stdexcept>
#include <string>
#include <string_view>

namespace K2T {

class Exception : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// Does what a script asks of a property. An error names that property, unless there is none.
template <class Work>
decltype(auto) forProperty(std::string_view name, Work work) {
  try {
    return work();
  } catch (const std::runtime_error& error) {
    if (name.empty()) throw;
    throw Exception("'" + std::string(name) + "': " + error.what());
  }
}

/// The outcome of a check, with its message in a buffer that all checks share.
class Asserter {
 public:
  /// Formats the message only if the condition is false.
  template <class Thrown>
  [[gnu::format(printf, 2, 3)]] static Asserter Make(bool condition, const char* format, ...) {
    if (!condition) {
      std::va_list arguments;
      va_start(arguments, format);
      formatMessage(format, arguments);
      va_end(arguments);
    }
    return Asserter(condition);
  }

  /// Throws if the check failed.
  void handle(const char* file, int line, const char* extra) const;

  static char fLogBuf[4097];

 private:
  explicit Asserter(bool isFine) : isFine_(isFine) {}
  static void formatMessage(const char* format, std::va_list arguments);

  bool isFine_;
};

/// The place of a check. Assigning the check's outcome reports it.
struct LocalAsserter {
  const char* file;
  int line;
  const char* extra = "";

  LocalAsserter& operator=(const Asserter& outcome) {
    outcome.handle(file, line, extra);
    return *this;
  }
};

/// How checks are made. One that passes costs no more than its condition.
inline void check(bool condition, const char* file, int line, const char* message,
                  const char* extra = "") {
  if (!condition) [[unlikely]]
    LocalAsserter{file, line, extra} = Asserter::Make<Exception>(false, "%s", message);
}

inline constexpr char nullReference[] =
    "Cannot access NULL ref. Use isValid() before calling methods";

}  // namespace K2T
