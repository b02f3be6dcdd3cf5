/*
 * Stores a sequence's words behind one interface in two ways: a vector that shares its data until
 * a change and is searched by walking, or an indexed container ordered both by place and by value.
 * buildSequence picks one from the request. The access methods don't check their arguments, so
 * checkPlace or checkNotEmpty has to run first. These two report a failure with the file and line
 * numbers that each container hands to its base.
 */
#include "platform/kernel/containers.h"

#include <algorithm>
#include <boost/multi_index/identity.hpp>
#include <boost/multi_index/ordered_index.hpp>
#include <boost/multi_index/random_access_index.hpp>
#include <boost/multi_index_container.hpp>
#include <type_traits>
#include <vector>

#include "platform/kernel/assertions.h"
#include "platform/kernel/cow.h"

namespace K2T {

namespace Generic {

void SequenceIntf::checkPlace(Access access, int place, int limit) const {
  const int line = places_.lines[static_cast<int>(access)];
  check(place >= 0, places_.file, line, "sequence index must be positive");
  check(place < limit, places_.file, line + 1, "sequence index out of bounds");
}

void SequenceIntf::checkNotEmpty(Access access) const {
  check(size() != 0, places_.file, places_.lines[static_cast<int>(access)], "sequence is empty");
}

}  // namespace Generic

namespace {

/// A plain list, small and quick to walk.
class ListQImpl final : public Generic::SequenceIntf {
 public:
  ListQImpl() : SequenceIntf(places) {}

  int size() const override { return static_cast<int>(words_.size()); }
  Word at(int place) const override { return words_.get()[place]; }
  int find(Word value) const override {
    const auto& words = words_.get();
    const auto found = std::ranges::find(words, value);
    return found == words.end() ? -1 : static_cast<int>(found - words.begin());
  }
  int insert(int place, Word value) override {
    words_.insert(words_.get().begin() + place, value);
    return place;
  }
  void replace(int place, Word value) override { words_.publicDataRef()[place] = value; }
  void erase(int first, int last) override {
    // An empty range has to return before publicDataRef, which would copy the data if another
    // wrapper shares it.
    if (first == last) return;
    auto& own = words_.publicDataRef();
    own.erase(own.begin() + first, own.begin() + last);
  }
  int removeAll(Word value) override {
    // The search comes first so that shared data is not copied when there is nothing to remove.
    return find(value) < 0 ? 0 : static_cast<int>(std::erase(words_.publicDataRef(), value));
  }

 private:
  static constexpr Places places{"k2t/kernel/containers/sequence/list/ListQImplForPrimitives",
                                 {131, 141, 150, 200, 243, 254, 262, 309}};

  Performance::COWWrapperContainerSequential<std::vector<Word>> words_;
};

/// Finds and removes a value without a walk through all of them.
template <bool isUnique>
class MultiIndexImpl final : public Generic::SequenceIntf {
 public:
  MultiIndexImpl() : SequenceIntf(places) {}

  int size() const override { return static_cast<int>(words_.size()); }
  Word at(int place) const override { return words_[place]; }
  int find(Word value) const override {
    const auto& byValue = words_.template get<1>();
    const auto found = byValue.find(value);
    // Only positions of the first index can be subtracted to get a place, so the hit in the value
    // order is projected onto it.
    return found == byValue.end() ? -1 : placeOf(words_.template project<0>(found));
  }
  int insert(int place, Word value) override {
    // When a unique container already has the value, Boost answers with the position of that one.
    // Inserting 7 at place 0 of {5, 7} gives 1, and the size stays 2.
    return placeOf(words_.insert(words_.begin() + place, value).first);
  }
  // With unique values, nothing changes if the new value is already at another place.
  void replace(int place, Word value) override { words_.replace(words_.begin() + place, value); }
  void erase(int first, int last) override {
    words_.erase(words_.begin() + first, words_.begin() + last);
  }
  int removeAll(Word value) override {
    return static_cast<int>(words_.template get<1>().erase(value));
  }

 private:
  using ByValue = boost::multi_index::identity<Word>;
  using Words = boost::multi_index_container<
      Word,
      boost::multi_index::indexed_by<
          boost::multi_index::random_access<>, boost::multi_index::ordered_non_unique<ByValue>,
          std::conditional_t<isUnique, boost::multi_index::ordered_unique<ByValue>,
                             boost::multi_index::ordered_non_unique<ByValue>>>>;
  static constexpr Places places{
      "k2t/kernel/containers/sequence/multi_index/MultiIndexImplForPrimitives",
      {251, 261, 270, 314, 351, 362, 371, 412}};

  int placeOf(typename Words::const_iterator position) const {
    return static_cast<int>(position - words_.begin());
  }

  Words words_;
};

}  // namespace

std::unique_ptr<Generic::SequenceIntf> buildSequence(const SequenceRequest& request) {
  static constexpr char source[] = "k2t/kernel/containers/sequence/SequenceCreator";
  switch (request.kind) {
    case SequenceRequest::STD_VECTOR:
      check(!request.isUnique, source, 85, "cannot use STD_VECTOR and aIsUnique together");
      return std::make_unique<ListQImpl>();
    case SequenceRequest::MultiIndex:
      if (request.isUnique) return std::make_unique<MultiIndexImpl<true>>();
      return std::make_unique<MultiIndexImpl<false>>();
    // The kind is a plain int, so numbers outside the enumeration can get here. The check throws,
    // and the return is not reached.
    default:
      check(false, source, 102, "unknown sequence implementation requested");
      return nullptr;
  }
}

}  // namespace K2T
