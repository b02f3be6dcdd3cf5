// Ordered collections of elements, literals or texts, and the iterators that walk them.
#pragma once

#include <memory>

#include "metamodel/property.h"
#include "platform/kernel/containers.h"
#include "platform/kernel/model.h"
#include "platform/kernel/object.h"
#include "platform/kernel/word.h"

namespace K2T {

class Iterator;

/// What scripts hold of a collection. It belongs to whoever made it, or is the live value of an
/// element's property; then a change of it is a change of the element.
class Sequence final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Sequence;

  /// A new, empty sequence for elements of the model.
  Sequence(Model& model, const metamodel::Type& type, bool isUnique);
  /// The values of an element's property.
  Sequence(Element& holder, unsigned slot);
  ~Sequence() override;

  const metamodel::Type& type() const { return type_; }
  Model& model() const { return model_; }

  // Places count from 0. Those that are out of bounds are errors.
  int size();
  Word at(int place);
  Word front();
  Word back();
  /// Answers where the value is now; one that may be there only once stays where it was.
  int insert(int place, Word value);
  void append(Word value);
  void replace(int place, Word value);
  void erase(int place);
  void erase(int first, int last);
  void popFront();
  void popBack();
  int removeAll(Word value);
  void clear();

 private:
  friend class Element;
  friend class Iterator;

  void firstHeld() noexcept override;
  void lastReleased() noexcept override;

  /// Leaves out an element that has become a part of another.
  void forget(Element& part) noexcept;
  /// The holder is destroyed. True when nobody had the sequence, and it is gone.
  bool end() noexcept;

  /// Leaves out the elements that were destroyed since the last look.
  Generic::SequenceIntf& current();
  /// The container, for a change that is allowed.
  Generic::SequenceIntf& writable();
  void checkFits(Word value) const;
  /// The place of a part that the sequence has already, or -1.
  int findPart(Word value) const;
  void letGo(int first, int last) noexcept;

  Model& model_;
  Element* const holder_ = nullptr;
  const unsigned slot_ = 0;
  const metamodel::Type type_;
  const bool holdsParts_ = false;
  std::uint32_t destroyedSeen_;
  /// Counts the changes, so that iterators know whether their place still means something.
  std::uint32_t version_ = 0;
  std::unique_ptr<Generic::SequenceIntf> values_;
  Iterator* iterators_ = nullptr;
};

/// A place in a sequence. It keeps nothing alive, and notices when its place is lost.
class Iterator final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Iterator;

  Iterator(Sequence& sequence, int place) noexcept;
  ~Iterator() override;

  Ref<Iterator> clone();
  void next();
  void previous();
  Word item();
  bool isAt(Iterator& other);
  /// The sequence; an error if the iterator's place in it is lost.
  Sequence& sequence();
  /// The place in `expected`; an error if this is an iterator of another sequence.
  int placeIn(const Sequence& expected);

 private:
  friend class Sequence;

  Sequence* sequence_;
  int place_;
  std::uint32_t version_;
  Iterator* previousOfSequence_ = nullptr;
  Iterator* nextOfSequence_ = nullptr;
};

}  // namespace K2T
