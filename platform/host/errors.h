// The errors that reach a script, and the foundation library's out-of-memory exception.
#pragma once

#include <boost/exception/exception.hpp>
#include <new>
#include <stdexcept>
#include <string>

namespace hobs {

/// The text with a mark for each NUL, which would end it for whoever reads an error.
std::string withoutNul(std::string text);

/// A line of a script.
struct Line {
  const char* file = nullptr;
  int number = 0;
  /// The script has been here, but may be in a later line.
  bool isPassed = false;

  /// As a default argument, this is where the call is written.
  static constexpr Line here(const char* file = __builtin_FILE(), int number = __builtin_LINE()) {
    return {file, number};
  }
  /// The last line of the script that named something, or none if it is unknown.
  static Line current;
};

/// What a script catches. It says where the script was, and holds its own text, so it outlives the
/// library that failed.
class Error : public std::runtime_error {
 public:
  explicit Error(const std::string& text);
  /// Defined in the host, and with it all that the error needs.
  ~Error() override;

  /// What went wrong, without the line.
  const char* text() const { return what() + lineLength_; }

 private:
  Error(const std::string& line, const std::string& text);

  std::size_t lineLength_;
};

/// Throws what is being handled again, as the host's own error with a copy of the text.
[[noreturn]] void rethrowAsError();

/// Runs native code. Whatever it throws becomes the host's own error. Every line of a script passes
/// here, so it is always inlined.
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
