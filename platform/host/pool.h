// Memory for objects and short arrays, which scripts make and drop all the time.
#pragma once

#include <cstddef>
#include <new>
#include <utility>

namespace hobs {

class Pool {
 public:
  static constexpr std::size_t blockSize = 80;

  static void* allocate(std::size_t size) {
    if (size > blockSize) return ::operator new(size);
    if (!free_) return ::operator new(blockSize);
    --kept_;
    return std::exchange(free_, free_->next);
  }
  static void release(void* memory, std::size_t size) noexcept {
    if (size > blockSize || kept_ == mostKept) return ::operator delete(memory);
    ++kept_;
    free_ = new (memory) Block{free_};
  }
  /// Frees all blocks that are kept.
  static void clear() noexcept {
    while (free_) ::operator delete(std::exchange(free_, free_->next));
    kept_ = 0;
  }

 private:
  struct Block {
    Block* next;
  };
  // Under the address sanitizer nothing is kept, so that it sees each block come and go. g++ and
  // clang tell differently whether it is on.
#ifdef __has_feature
  static constexpr bool isWatched = __has_feature(address_sanitizer);
#elif defined(__SANITIZE_ADDRESS__)
  static constexpr bool isWatched = true;
#else
  static constexpr bool isWatched = false;
#endif
  static constexpr std::size_t mostKept = isWatched ? 0 : 1024;

  static Block* free_;
  static std::size_t kept_;
};

}  // namespace hobs
