// The errors that reach a script, and the foundation library's out-of-memory exception.
#pragma once

#include <boost/exception/exception.hpp>
#include <new>
#include <stdexcept>
#include <string>

namespace hobs {

/// The text with a question mark for each NUL, at which readers of an error would stop.
std::string withoutNul(std::string text);

struct Line {
  /// The path of the source file, which has to be a string literal; null if the line is unknown. A
  /// host that interprets scripts leaves this null, and itself puts the script's line in front of
  /// `Error::text()`.
  const char* file = nullptr;
  int number = 0;
  /// Whether the script may have gone on to a later line. An `int`, as a `Line` is then copied in
  /// one piece: with a `bool`, reading a property takes a third longer.
  int isPassed = false;

  /// As a default argument, this is where the call is written.
  static constexpr Line here(const char* file = __builtin_FILE(), int number = __builtin_LINE()) {
    return {file, number};
  }
  /// The script's last line that used a property, a method or a function; no file if unknown.
  static Line current;
};

/// What a script catches. The text begins with the script's line, and is a copy that outlives the
/// library that failed.
class Error : public std::runtime_error {
 public:
  explicit Error(const std::string& text);
  /// Defined in the host, so that an error can outlive the library that threw it.
  ~Error() override;

  /// What went wrong, without the line.
  const char* text() const { return what() + lineLength_; }

 private:
  Error(const std::string& line, const std::string& text);

  std::size_t lineLength_;
};

/// The message for something missing, with the failure that may be the reason.
std::string withReason(const std::string& message, const Error& reason);

/// Throws the current exception again, as the host's own error with a copy of the text.
[[noreturn]] void rethrowAsError();

/// Runs native code, and turns whatever that throws into a `hobs::Error`. Always inlined, as every
/// line of a script passes here.
template <class Work>
[[gnu::always_inline]] inline auto withHostErrors(const Work& work) {
  try {
    return work();
  } catch (...) {
    rethrowAsError();
  }
}

}  // namespace hobs

namespace foundation::core::except {

namespace detail {
struct bad_alloc_impl : std::bad_alloc, boost::exception {
  const char* what() const noexcept override { return "Out of memory"; }
};
}  // namespace detail

inline detail::bad_alloc_impl bad_alloc() {
  return {};
}

/// Throws `bad_alloc()` in the form that can be cloned into an exception pointer.
[[noreturn]] void throwBadAlloc();

}  // namespace foundation::core::except
