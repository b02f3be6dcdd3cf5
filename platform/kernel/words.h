// The words of a list, in its order.
#pragma once

#include <memory>
#include <vector>

#include "platform/kernel/word.h"

namespace K2T {

/// A step costs about the same at any length: many words have a tree, which knows their places, and
/// a hash table, which finds them.
class Words {
 public:
  /// Up to this many are a plain vector. Searching a longer one costs more than keeping a tree.
  static constexpr int few = 256;

  Words() noexcept;
  ~Words();

  int size() const { return many_ ? sizeOfMany() : static_cast<int>(few_.size()); }
  Word operator[](int place) const { return many_ ? atOfMany(place) : few_[place]; }
  /// A place where the value is, or -1.
  int find(Word value) const;

  /// When memory runs out, nothing has changed.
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
