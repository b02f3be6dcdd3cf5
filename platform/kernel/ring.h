// The words of a list. A change costs as much as it is far from the last one: loops go on where
// they were. To look for what isn't there takes the whole list.
#pragma once

#include "platform/kernel/word.h"

namespace K2T {

/// They lie in a ring that begins where the list last changed, so that words come and go at its
/// ends. The first word of the list follows the last one.
class Ring {
 public:
  Ring() = default;
  ~Ring() { delete[] room_; }
  Ring(const Ring&) = delete;
  Ring& operator=(const Ring&) = delete;

  int size() const { return size_; }
  Word operator[](int place) const { return room_[spotOf(place)]; }

  /// The place of a value; -1 when it is not there.
  int find(Word value) const;

  /// Makes room for one more word, so that its insertion can't fail.
  void makeRoom();
  void insert(int place, Word value) noexcept;
  void replace(int place, Word value) noexcept { room_[spotOf(place)] = value; }
  void erase(int first, int last) noexcept;
  /// Puts a word where it then stands at the other place.
  void move(int from, int to) noexcept;

 private:
  /// The spot in the room that so many words of the ring lie before.
  int spot(int before) const { return (start_ + before) & (capacity_ - 1); }
  int spotOf(int place) const {
    return spot(place < startPlace_ ? place - startPlace_ + size_ : place - startPlace_);
  }
  /// Lets the ring begin at the place.
  void turnTo(int place) noexcept;

  Word* room_ = nullptr;
  /// 0 or a power of two.
  int capacity_ = 0;
  int size_ = 0;
  /// Where the ring begins: the spot, and the place of the word there.
  int start_ = 0, startPlace_ = 0;
};

}  // namespace K2T
