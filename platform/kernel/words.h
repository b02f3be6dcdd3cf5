// The words of a sequence, in their order.
#pragma once

#include <memory>
#include <vector>

#include "platform/kernel/word.h"

namespace K2T {

/// A step costs about the same at any length: many words are in a tree, which finds them by place,
/// and in a hash table, which finds them by value.
class Words {
 public:
  /// A plain vector holds at most this many words: searching a longer one costs more than a tree.
  static constexpr int few = 256;

  Words() noexcept;
  ~Words();

  int size() const { return many_ ? sizeOfMany() : static_cast<int>(few_.size()); }
  Word operator[](int place) const { return many_ ? atOfMany(place) : few_[place]; }
  /// A place of the word, or -1.
  int find(Word value) const;

  /// If memory runs out, nothing has changed.
  void insert(int place, Word value);
  void erase(int first, int last) noexcept;

 private:
  struct Many;

  int sizeOfMany() const;
  Word atOfMany(int place) const;

  std::vector<Word> few_;
  std::unique_ptr<Many> many_;
};

}  // namespace K2T
