/*
 * Stores a list's words in a circular buffer that begins where words last came or went. `turnTo`
 * brings the beginning to a place; then `insert` writes behind the ring's last word, and `erase`
 * drops words from its front. `insert` doesn't check for room, so `makeRoom` has to come before
 * it.
 */
#include "platform/kernel/ring.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

namespace K2T {

// If the value is there more than once, the answer need not be its first place.
int Ring::find(Word value) const {
  // Looks through a part of the ring. Without the value, the answer is the part's end.
  const auto search = [&](int first, int last) {
    while (first < last) {
      const int from = spot(first), to = std::min(from + last - first, capacity_);
      const Word* const found = std::find(room_ + from, room_ + to, value);
      first += static_cast<int>(found - (room_ + from));
      if (found != room_ + to) break;
    }
    return first;
  };
  const auto placeOf = [&](int before) {
    const int place = startPlace_ + before;
    return place < size_ ? place : place - size_;
  };
  // From both ends of the ring, each time twice as far.
  int first = 0, last = size_;
  for (int reach = 8; first < last; reach *= 2) {
    const int front = std::min(first + reach, last);
    if (first = search(first, front); first != front) return placeOf(first);
    const int back = std::max(last - reach, first);
    if (const int found = search(back, last); found != last) return placeOf(found);
    last = back;
  }
  return -1;
}

void Ring::turnTo(int place) noexcept {
  // With 10 words and the beginning at place 1, place 9 is 8 steps forward or 2 back.
  int steps = place - startPlace_;
  // There are two ways round.
  if (2 * std::abs(steps) > size_) steps += steps < 0 ? size_ : -size_;
  startPlace_ = place;
  while (steps > 0) {
    const int from = start_, to = spot(size_);
    const int count = std::min({steps, capacity_ - from, capacity_ - to});
    std::copy(room_ + from, room_ + from + count, room_ + to);
    start_ = spot(count);
    steps -= count;
  }
  while (steps < 0) {
    const int from = spot(size_ - 1) + 1, to = start_ > 0 ? start_ : capacity_;
    const int count = std::min({-steps, from, to});
    std::copy_backward(room_ + from - count, room_ + from, room_ + to);
    start_ = to - count;
    steps += count;
  }
}

void Ring::makeRoom() {
  if (size_ < capacity_) return;
  // Doubling from 2 keeps the capacity a power of two, which the mask in `spot` needs. The room is
  // full here, so all of it is copied, beginning with the ring's first word.
  const int capacity = std::max(2, 2 * capacity_);
  auto* larger = new Word[capacity];
  std::rotate_copy(room_, room_ + start_, room_ + capacity_, larger);
  delete[] std::exchange(room_, larger);
  capacity_ = capacity;
  start_ = 0;
}

void Ring::insert(int place, Word value) noexcept {
  turnTo(place);
  // The ring begins at `place`, so its last word stands right before that and the new one follows.
  // Another insertion at `place + 1` then needs no turn.
  room_[spot(size_++)] = value;
  startPlace_ = place + 1;
}

void Ring::erase(int first, int last) noexcept {
  turnTo(first);
  start_ = spot(last - first);
  size_ -= last - first;
  if (size_ > 0) return;
  delete[] std::exchange(room_, nullptr);
  capacity_ = start_ = startPlace_ = 0;
}

void Ring::move(int from, int to) noexcept {
  if (from == to) return;
  const Word moved = (*this)[from];
  // A lone word has returned above, so `erase` doesn't free the room that `insert` needs.
  erase(from, from + 1);
  insert(to, moved);
}

}  // namespace K2T
