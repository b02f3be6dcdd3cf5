#include "platform/kernel/words.h"

#include <algorithm>
#include <utility>

namespace K2T {

// Whatever comes or goes, the words on its shorter side make way.

void Words::makeRoom(int place) {
  const bool atFront = isNearFront(place);
  const int behind = capacity_ - first_ - size_;
  if ((atFront ? first_ : behind) > 0) return;
  // As much again on the side that is full. The other side keeps what it may need: with less, a
  // list that grows at both ends would move all the time; with more, a queue would grow for ever.
  const int added = std::max(size_, 3);
  const int kept = std::min(atFront ? behind : first_, size_);
  auto* larger = new Word[static_cast<std::size_t>(kept) + size_ + added];
  const int first = atFront ? added : kept;
  std::copy(begin(), end(), larger + first);
  delete[] std::exchange(room_, larger);
  capacity_ = kept + size_ + added;
  first_ = first;
}

void Words::insert(int place, Word value) noexcept {
  Word* const words = room_ + first_;
  if (isNearFront(place)) {
    std::copy(words, words + place, words - 1);
    --first_;
  } else {
    std::copy_backward(words + place, words + size_, words + size_ + 1);
  }
  ++size_;
  replace(place, value);
}

void Words::erase(int first, int last) noexcept {
  Word* const words = room_ + first_;
  if (first < size_ - last) {
    std::copy_backward(words, words + first, words + last);
    first_ += last - first;
  } else {
    std::copy(words + last, words + size_, words + first);
  }
  size_ -= last - first;
  if (size_ > 0) return;
  delete[] std::exchange(room_, nullptr);
  capacity_ = first_ = 0;
}

void Words::move(int from, int to) noexcept {
  Word* const words = room_ + first_;
  if (from < to)
    std::rotate(words + from, words + from + 1, words + to + 1);
  else
    std::rotate(words + to, words + from, words + from + 1);
}

}  // namespace K2T
