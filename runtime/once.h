// Work that is done once. A run that fails does not count: the next call tries again.
#pragma once

namespace K2T::mi {

class Once {
 public:
  /// The flag is set before the work, so that a call from within it does nothing.
  template <class Work>
  void run(Work work) {
    if (isDone_) return;
    isDone_ = true;
    try {
      work();
    } catch (...) {
      isDone_ = false;
      throw;
    }
  }

 private:
  bool isDone_ = false;
};

}  // namespace K2T::mi
