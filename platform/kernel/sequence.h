// Ordered collections of elements, literals or texts, and the iterators that walk them.
#pragma once

#include "metamodel/property.h"
#include "platform/kernel/element.h"
#include "platform/kernel/object.h"
#include "platform/kernel/word.h"
#include "platform/kernel/words.h"

namespace K2T {

class Iterator;

/// What scripts hold of a collection. It belongs to whoever made it, or it is the live value of an
/// element's property; then a change of it is a change of the element. A derived one has no values
/// of its own: it shows those of several other properties, one list behind the other.
class Sequence final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Sequence;

  /// A new, empty sequence for elements of the model.
  Sequence(Model& model, const metamodel::Type& type, bool isUnique);
  /// The values of an element's property.
  Sequence(Element& holder, unsigned slot);

  const metamodel::Type& type() const { return type_; }
  /// Empty when the sequence is a script's own.
  std::string_view propertyName() const;

  // Places count from 0. Those that are out of bounds are errors.
  int size();
  Word at(int place);
  Word front();
  Word back();
  /// The value is then at the place, or before what the iterator stood at, which moves to it. A
  /// part that is in the sequence already moves; in a script's own one, a value that may be there
  /// only once stays where it is.
  void insert(int place, const Input& value, Iterator* inserted = nullptr);
  void replace(int place, const Input& value);
  void erase(int place);
  void erase(int first, int last);
  void popFront();
  void popBack();
  int removeAll(const Input& value);
  void clear();

 private:
  friend class Element;
  friend class Iterator;

  enum class Access { At, Front, Back, Insert, Erase, PopBack, PopFront, Replace };
  /// A value and the sequence that has it: this one, unless it is derived.
  struct Spot {
    Sequence* sequence = nullptr;
    int place = 0;

    friend bool operator==(const Spot&, const Spot&) = default;
  };

  void firstHeld() noexcept override;
  void lastReleased() noexcept override;

  void check(bool isFine, Access access, int offset, const char* message);
  void checkPlace(Access access, int place, int limit);
  void checkNotEmpty(Access access, int size);
  /// Takes out what has been destroyed since the last time. An error when the sequence has ended.
  void catchUp();
  void checkWritable();
  void checkFits(Word value) const;

  bool isDerived() const { return sources_ != 0; }
  /// The next sequence, behind one of them or from the beginning, whose values this one shows.
  Sequence* sourceBehind(const Sequence* source);
  Spot locate(int place);

  /// The word that a list would have for the value; null when no list has the text.
  Word wordOf(const Input& value) const;
  /// A place where the value is, or -1.
  int find(Word value) const;
  // What it means to a value to be in the sequence, or no more.
  Word hold(const Input& value);
  void letGo(Word value) noexcept;
  // The way in and the way out. When a value can't come in, nothing has changed.
  void add(int place, const Input& value);
  void remove(int first, int last) noexcept;
  /// Takes out a value wherever it is.
  void removeEach(Word value) noexcept;
  /// Puts a part before the one at the other place, and answers where it is then.
  int move(int from, int before);
  /// Tells the iterators that as many values as `count` are now where others were.
  void adjustIterators(int first, int last, int count) noexcept;

  /// The holder is destroyed, and `parts` gets the parts. True when nobody has the sequence, and it
  /// is gone.
  bool endWithHolder(Element*& parts) noexcept;

  Model& model_;
  Element* const holder_ = nullptr;
  const metamodel::Type type_;
  const std::uint8_t slot_ = 0;
  const bool holdsParts_ = false;
  /// Each may be there only once.
  const bool isUnique_ = false;
  /// How many listed elements the model had destroyed when the sequence last left them out.
  std::uint32_t destroyedSeen_ = 0;
  /// The properties whose values a derived sequence shows, a bit each.
  const std::uint64_t sources_ = 0;
  Words values_;
  Iterator* iterators_ = nullptr;
};

/// A place in a sequence, which it keeps alive. It stays at its value while others come and go, and
/// is lost when that one leaves; the end stays the end.
class Iterator final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Iterator;

  /// Stands at the end.
  explicit Iterator(Sequence& sequence) noexcept
      : ReferenceCountingIntf(theKind), sequence_(&sequence) {}
  ~Iterator() override;

  Sequence& sequence() const { return *sequence_; }
  /// One more, at the same place.
  Ref<Iterator> clone();
  void moveTo(int place);
  void next();
  void previous();
  Word item();
  bool isAt(Iterator& other);
  /// The place in `expected`; an error if this is an iterator of another sequence.
  int placeIn(const Sequence& expected);

 private:
  friend class Sequence;

  void checkNotLost();
  void checkNotAtEnd();
  void stand(const Sequence::Spot& spot) noexcept;
  void leave() noexcept;

  const Ref<Sequence> sequence_;
  /// The value that the iterator stands at; none at the end, or when it is lost.
  Sequence::Spot spot_;
  bool isLost_ = false;
  // The other iterators at values of the same sequence.
  Iterator* previousThere_ = nullptr;
  Iterator* nextThere_ = nullptr;
};

}  // namespace K2T
