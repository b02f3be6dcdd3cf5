// The words of a list: side by side, with room to grow at both ends.
#pragma once

#include "platform/kernel/word.h"

namespace K2T {

class Words {
 public:
  Words() = default;
  ~Words() { delete[] room_; }
  Words(const Words&) = delete;
  Words& operator=(const Words&) = delete;

  int size() const { return size_; }
  const Word* begin() const { return room_ + first_; }
  const Word* end() const { return begin() + size_; }
  Word operator[](int place) const { return begin()[place]; }

  /// The place of a value, looked for from both ends at once; -1 when it is not there.
  int find(Word value) const;

  /// Makes room for one more word, so that its insertion at this place can't fail.
  void makeRoom(int place);
  void insert(int place, Word value) noexcept;
  void replace(int place, Word value) noexcept { room_[first_ + place] = value; }
  void erase(int first, int last) noexcept;
  /// Puts a word where it then stands at the other place.
  void move(int from, int to) noexcept;

 private:
  bool isNearFront(int place) const { return place < size_ - place; }

  Word* room_ = nullptr;
  int capacity_ = 0, first_ = 0, size_ = 0;
};

}  // namespace K2T
