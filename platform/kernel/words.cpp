/*
 * Keeps an ordered list of words in one of two forms and changes the form as the list grows and
 * shrinks. While `many_` is null the words are in `few_`; otherwise they are in the tree, and
 * `few_` is empty but keeps its memory. Callers must pass valid places.
 */
#include "platform/kernel/words.h"

#include <algorithm>
#include <boost/multi_index/hashed_index.hpp>
#include <boost/multi_index/identity.hpp>
#include <boost/multi_index/mem_fun.hpp>
#include <boost/multi_index/ranked_index.hpp>
#include <boost/multi_index_container.hpp>
#include <iterator>
#include <utility>

namespace K2T {

namespace {

using namespace boost::multi_index;

/// All words count as equal, so the tree leaves each word where it was put.
struct AllEqual {
  bool operator()(Word, Word) const { return false; }
};
using Bits = const_mem_fun<Word, std::int64_t, &Word::as<std::int64_t>>;
using Tree = multi_index_container<
    Word, indexed_by<ranked_non_unique<identity<Word>, AllEqual>, hashed_non_unique<Bits>>>;

}  // namespace

struct Words::Many : Tree {};

Words::Words() noexcept = default;
Words::~Words() = default;

int Words::sizeOfMany() const {
  return static_cast<int>(many_->size());
}

Word Words::atOfMany(int place) const {
  return *many_->nth(place);
}

int Words::find(Word value) const {
  if (!many_) {
    const auto found = std::ranges::find(few_, value);
    return found == few_.end() ? -1 : static_cast<int>(found - few_.begin());
  }
  const auto& values = many_->get<1>();
  const auto found = values.find(value.as<std::int64_t>());
  // With duplicates this may be another place than the first one, which the vector gives.
  return found == values.end() ? -1 : static_cast<int>(many_->rank(many_->project<0>(found)));
}

void Words::insert(int place, Word value) {
  if (!many_ && size() == few) {
    auto many = std::make_unique<Many>();
    // Until this copy is complete the vector stays as it was.
    many->insert(few_.begin(), few_.end());
    many_ = std::move(many);
    // `clear` keeps the memory, so that `erase` can fill the vector again without failing.
    few_.clear();
  }
  if (many_)
    many_->insert(many_->nth(place), value);
  else
    few_.insert(few_.begin() + place, value);
}

void Words::erase(int first, int last) noexcept {
  if (!many_) {
    few_.erase(few_.begin() + first, few_.begin() + last);
  } else {
    const auto begin = many_->nth(first);
    many_->erase(begin, std::next(begin, last - first));
    // Word 257 starts the tree, but only 128 words or fewer go back to a vector, so inserts and
    // erases around one length don't copy the list each time. Returning here also skips
    // `shrink_to_fit`, which would free the memory that `assign` relies on.
    if (size() > few / 2) return;
    few_.assign(many_->begin(), many_->end());
    many_.reset();
  }
  if (few_.empty()) few_.shrink_to_fit();
}

}  // namespace K2T
