#include "platform/kernel/words.h"

#include <algorithm>
#include <utility>

namespace K2T {

int Words::find(Word value) const {
  const auto search = [&](int first, int last) {
    const Word* const found = std::find(begin() + first, begin() + last, value);
    return found == begin() + last ? -1 : static_cast<int>(found - begin());
  };
  // Processors compare several words at a time, if nothing depends on the single one.
  constexpr int block = 32;
  const auto isIn = [&](int first) {
    bool isFound = false;
    for (int place = 0; place < block; ++place) isFound |= begin()[first + place] == value;
    return isFound;
  };
  int first = 0, last = size_;
  for (; last - first > 2 * block; first += block, last -= block)
    if (isIn(first) || isIn(last - block)) {
      const int place = search(first, first + block);
      return place >= 0 ? place : search(last - block, last);
    }
  return search(first, last);
}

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
  const bool isFullBehind = first_ + size_ == capacity_;
  if (isFullBehind || (first_ > 0 && isNearFront(place))) {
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
  if (from == to) return;
  const Word moved = (*this)[from];
  erase(from, from + 1);
  insert(to, moved);
}

}  // namespace K2T
