// Ordered collections of elements, literals or texts, and the iterators that walk them.
#pragma once

#include <boost/intrusive/list.hpp>

#include "metamodel/property.h"
#include "platform/kernel/element.h"
#include "platform/kernel/object.h"
#include "platform/kernel/word.h"
#include "platform/kernel/words.h"

namespace K2T {

class Iterator;
/// Links the iterators that stand at values of one sequence.
using IteratorLink =
    boost::intrusive::list_base_hook<boost::intrusive::link_mode<boost::intrusive::auto_unlink>>;

/// A sequence of values. There are three kinds:
///
///   - a script's own one, which the script has made or a query has returned;
///   - that of an element's property: a change of it changes the element;
///   - a derived one, which has no values of its own but shows those of other properties, one list
///     behind the other.
class Sequence final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Sequence;

  /// A script's own sequence, for elements of the model.
  Sequence(Model& model, const metamodel::Type& type, bool isUnique);
  /// The sequence of an element's property.
  Sequence(Element& holder, unsigned slot);

  const metamodel::Type& type() const { return type_; }
  /// Empty if the sequence is a script's own.
  std::string_view propertyName() const;

  // Places count from 0. A place that is out of bounds is an error.
  int size();
  Word at(int place);
  Word front();
  Word back();
  /// Puts the value at this place, and `inserted` at the value. A part that the sequence already
  /// has moves: to this place or, with `inserted`, to before the value that is there. A value that
  /// a script's own unique sequence already has stays.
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

  /// In the order of `lines` in `check`.
  enum class Access { At, Front, Back, Insert, Erase, PopBack, PopFront, Replace };
  /// The place of a value, and the sequence that has it: another one if this sequence is derived.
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
  /// Takes out the elements that have been destroyed since the last call. An error if the
  /// sequence's own element has been destroyed.
  void catchUp();
  void checkWritable();
  void checkFits(Word value) const;

  /// The next list with values that this sequence shows behind `source`, or the first; or null.
  Sequence* sourceBehind(const Sequence* source);
  Spot locate(int place);

  /// The word that stands for the value in lists; null for a text that no list has.
  Word wordOf(const Input& value) const;
  /// A place of the value, or -1.
  int find(Word value) const;
  // `hold` shares a text, gives a part its owner or counts a use of an element; `letGo` undoes it.
  Word hold(const Input& value);
  void letGo(Word value) noexcept;
  // Put values in and take them out, with `hold` and `letGo`. If `add` fails, nothing has changed.
  void add(int place, const Input& value);
  void remove(int first, int last) noexcept;
  /// Takes the value out of all its places.
  void removeEach(Word value) noexcept;
  /// Moves a part to before another place. Returns the part's new place.
  int move(int from, int before);
  /// Moves the iterators when `count` values take the place of those from `first` to before `last`.
  void adjustIterators(int first, int last, int count) noexcept;

  /// Called when the holder is destroyed. Puts the parts in front of `parts`. Returns whether the
  /// sequence was deleted, as no script has it.
  bool endWithHolder(Element*& parts) noexcept;

  Model& model_;
  Element* const holder_ = nullptr;
  const metamodel::Type type_;
  const std::uint8_t slot_ = 0;
  const bool holdsParts_ = false;
  /// Whether a value may be there only once.
  const bool isUnique_ = false;
  /// The model's `destroyedCount` when destroyed elements were last taken out.
  std::uint32_t destroyedSeen_ = 0;
  const bool isDerived_ = false;
  /// The slots whose values a derived sequence shows, a bit each.
  const std::uint64_t sources_ = 0;
  Words values_;
  boost::intrusive::list<Iterator, boost::intrusive::base_hook<IteratorLink>,
                         boost::intrusive::constant_time_size<false>>
      iterators_;
};

/// A place in a sequence, which the iterator keeps alive. It stays at its value while other values
/// come and go, and is lost when its value leaves. At the end it stays at the end.
class Iterator final : public ReferenceCountingIntf, public IteratorLink {
 public:
  static constexpr Kind theKind = Kind::Iterator;

  /// An iterator at the end.
  explicit Iterator(Sequence& sequence) noexcept
      : ReferenceCountingIntf(theKind), sequence_(&sequence) {}
  ~Iterator() override { leave(); }

  Sequence& sequence() const { return *sequence_; }
  /// Another iterator at the same place.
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
  /// The value that the iterator stands at; empty at the end, or if the iterator is lost.
  Sequence::Spot spot_;
  bool isLost_ = false;
};

}  // namespace K2T
