/*
 * Implements the lists that scripts see and the iterators over them. A sequence with a holder is
 * the value of one of the holder's slots, one without is a script's own, and a derived one reads
 * the words of other slots in turn. Changes first pass `checkWritable`, which also drops destroyed
 * elements through `catchUp`, then the checks that they need, and end in `add`, `remove` or
 * `move`. These keep text counts, uses and owners in step with the words, and correct the
 * iterators that stand in the list.
 */
#include "platform/kernel/sequence.h"

#include <algorithm>
#include <bit>

#include "platform/kernel/errors.h"
#include "platform/kernel/keyed.h"
#include "platform/kernel/model.h"

namespace K2T {

using metamodel::ValueKind;

Sequence::Sequence(Model& model, const metamodel::Type& type, bool isUnique)
    : ReferenceCountingIntf(theKind), model_(model), type_(type), isUnique_(isUnique) {}

Sequence::Sequence(Element& holder, unsigned slot)
    : ReferenceCountingIntf(theKind),
      model_(holder.model()),
      holder_(&holder),
      type_(holder.shape().property(slot).type),
      slot_(static_cast<std::uint8_t>(slot)),
      holdsParts_(holder.shape().property(slot).isPart),
      isUnique_(holdsParts_),
      destroyedSeen_(model_.destroyedCount()),
      isDerived_(holder.shape().property(slot).derivation != metamodel::Derivation::None),
      sources_(holder.shape().sourcesOf(slot)) {}

// The sequence keeps its holder or model only while somebody holds the sequence. If it did so all
// the time, an element would keep itself alive through its own list.
void Sequence::firstHeld() noexcept {
  if (holder_)
    holder_->addRef();
  else
    model_.addRef();
}

void Sequence::lastReleased() noexcept {
  // Copied, as `delete this` ends the members. Releasing the holder or model comes last, since it
  // may end what the steps before still use.
  Element* const holder = holder_;
  Model& model = model_;
  if (!holder) {
    remove(0, values_.size());
    delete this;
    model.releaseRef();
    return;
  }
  // Delete an empty sequence: without one, the element reads the same.
  if (values_.size() == 0) {
    holder->remove(slot_);
    delete this;
  }
  holder->releaseRef();
}

std::string_view Sequence::propertyName() const {
  if (!holder_) return {};
  return holder_->shape().newestName(slot_);
}

void Sequence::check(bool isFine, Access access, int offset, const char* message) {
  if (isFine) [[likely]]
    return;
  // Errors name the file and line of a check; whoever reads logs relies on them. `lines` has the
  // first check of each `Access`; `offset` counts from there.
  struct Places {
    const char* file;
    int lines[8];
  };
  static constexpr Places ofElements{"k2t/kernel/containers/sequence/list/ListQImplForPrimitives",
                                     {131, 141, 150, 200, 243, 254, 262, 309}};
  static constexpr Places ofScripts{
      "k2t/kernel/containers/sequence/multi_index/MultiIndexImplForPrimitives",
      {251, 261, 270, 314, 351, 362, 371, 412}};
  const Places& places = holder_ ? ofElements : ofScripts;
  const std::string owned = holder_ ? "'" + std::string(propertyName()) + "' has " : "it has ";
  throwFailedCheck(places.file, places.lines[static_cast<int>(access)] + offset, message,
                   owned + std::to_string(size()) + "; scripts count places from 1");
}

void Sequence::checkPlace(Access access, int place, int limit) {
  check(place >= 0, access, 0, "sequence index must be positive");
  check(place < limit, access, 1, "sequence index out of bounds");
}

void Sequence::checkNotEmpty(Access access, int size) {
  check(size != 0, access, 0, "sequence is empty");
}

void Sequence::catchUp() {
  if (hasEnded_) throw Exception("The element that had this sequence has been destroyed");
  // Only lists of references miss that an element was destroyed: a part leaves its list at once,
  // and a script's own sequence keeps what it was given.
  if (destroyedSeen_ == model_.destroyedCount() || !holder_ || holdsParts_ ||
      type_.kind != ValueKind::Reference)
    return;
  // After more destructions than the model remembers, some addresses are overwritten, so every
  // word is looked at. Going from the end, a removal moves no place that is still to be visited.
  // The unsigned difference stays right when the counter wraps.
  if (model_.destroyedCount() - destroyedSeen_ > Model::remembered) {
    for (int place = values_.size(); place-- > 0;)
      if (values_[place].as<Element*>()->isDestroyed()) remove(place, place + 1);
    destroyedSeen_ = model_.destroyedCount();
  }
  // A destroyed element keeps its memory while a list has it, so no new element can have its
  // address here.
  for (; destroyedSeen_ != model_.destroyedCount(); ++destroyedSeen_)
    removeEach(model_.destroyed(destroyedSeen_));
}

void Sequence::checkWritable() {
  // Comes first, so that the places and sizes checked next count no destroyed elements.
  catchUp();
  if (isDerived_) throw Exception("The sequence only shows what others hold");
  if (holder_) DeviantAssertions::assertWritable(model_);
}

void Sequence::checkFits(Word value) const {
  if (holder_ && type_.kind == ValueKind::Enumeration)
    Literal::check(*type_.enumeration, value.as<std::int32_t>());
  if (type_.kind != ValueKind::Reference) return;
  const auto* element = value.as<Element*>();
  if (!element)
    throw Exception("A " + std::string(Shape::of(*type_.classEntry).scriptName(false).text()) +
                    " was expected, not a null reference");
  K2T::checkFits(*type_.classEntry, model_, *element, holder_);
}

// The next source with words behind `source`, or the first one if that is null. A sequence that
// isn't derived is its own single source. Empty sources are skipped, so there is a word at place 0
// of the answer.
Sequence* Sequence::sourceBehind(const Sequence* source) {
  if (!isDerived_) return source || values_.size() == 0 ? nullptr : this;
  auto left = sources_ & holder_->set_;
  // Clears the bits up to the source's own slot: for slot 2, bits 0 to 2 go, and the search goes
  // on at bit 3.
  if (source) left &= ~std::uint64_t{1} << source->slot_;
  for (; left != 0; left &= left - 1) {
    auto* next = holder_->find(std::countr_zero(left))->as<Sequence*>();
    if (next->values_.size() > 0) return next;
  }
  return nullptr;
}

Sequence::Spot Sequence::locate(int place) {
  if (!isDerived_) [[likely]]
    return {this, place};
  // `place` has to be below `size()`, or the sources run out. With sources of 2 and 3 words, place
  // 3 is place 1 of the second.
  Sequence* source = sourceBehind(nullptr);
  for (; place >= source->values_.size(); source = sourceBehind(source))
    place -= source->values_.size();
  return {source, place};
}

// A text that no sequence of the model has gives null, which isn't found in any list. So a search
// doesn't add the text to the model.
Word Sequence::wordOf(const Input& value) const {
  return type_.kind == ValueKind::Text ? Word(model_.findText(value.text)) : value.word;
}

int Sequence::find(Word value) const {
  // A part knows its owner and slot, so most searches end here.
  const auto* part = holdsParts_ ? value.as<Element*>() : nullptr;
  return part && !part->isPartIn(*holder_, slot_) ? -1 : values_.find(value);
}

// Registers a value for its stay in the list: counts a text or a use, or makes the holder a part's
// owner. `letGo` is the counterpart when the word leaves.
Word Sequence::hold(const Input& value) {
  if (type_.kind == ValueKind::Text) return model_.keepText(value.text);
  if (type_.kind != ValueKind::Reference) return value.word;
  auto& element = *value.word.as<Element*>();
  if (holdsParts_) {
    holder_->checkCanHold(element);
    holder_->adopt(element, slot_);
  } else {
    element.addUse(holder_);
  }
  return value.word;
}

void Sequence::letGo(Word value) noexcept {
  if (type_.kind == ValueKind::Text)
    model_.dropText(value.as<SharedText*>());
  else if (holdsParts_)
    value.as<Element*>()->owner_ = nullptr;
  else if (type_.kind == ValueKind::Reference)
    value.as<Element*>()->releaseUse();
}

void Sequence::add(int place, const Input& value) {
  const Word held = hold(value);
  try {
    values_.insert(place, held);
  } catch (...) {
    letGo(held);
    throw;
  }
  // With the new value at the end, no iterator stands behind it.
  if (place + 1 < values_.size()) adjustIterators(place, place, 1);
}

void Sequence::remove(int first, int last) noexcept {
  // Iterators are corrected while the old places still count, and the words are erased last, as
  // `letGo` reads them.
  adjustIterators(first, last, 0);
  for (int place = first; place < last; ++place) letGo(values_[place]);
  values_.erase(first, last);
}

void Sequence::removeEach(Word value) noexcept {
  // Searches anew after a removal, since the places behind it have changed.
  for (int place = find(value); place >= 0; place = find(value)) remove(place, place + 1);
}

// Returns where the word stands afterwards. In [a, b, c, d], moving place 1 before place 3 gives
// [a, b, c, b, d], then [a, c, b, d], and the answer is 2. The word stays held throughout, so
// neither `hold` nor `letGo` is called.
int Sequence::move(int from, int before) {
  // Inserting can fail and erasing can't, so insert first.
  values_.insert(before, values_[from]);
  adjustIterators(before, before, 1);
  if (from >= before) ++from;
  // Iterators at the word go along with it; otherwise they would be lost when the original is
  // erased.
  for (Iterator& known : iterators_)
    if (known.spot_.place == from) known.spot_.place = before;
  adjustIterators(from, from + 1, 0);
  values_.erase(from, from + 1);
  return from < before ? before - 1 : before;
}

// Places `first` to `last - 1` give way to `count` new ones. With 2, 5 and 0, an iterator at place
// 6 goes to 3, and one at place 4 is lost.
void Sequence::adjustIterators(int first, int last, int count) noexcept {
  for (auto next = iterators_.begin(); next != iterators_.end();) {
    // Steps on before `leave` can unlink this iterator.
    Iterator& known = *next++;
    if (known.spot_.place >= last) {
      known.spot_.place += count - (last - first);
    } else if (known.spot_.place >= first) {
      known.leave();
      known.isLost_ = true;
    }
  }
}

bool Sequence::endWithHolder(Element*& parts) noexcept {
  // Going from the end and putting parts in front leaves the chain at `parts` in list order.
  // `letGo` clears `owner_`, so the link is set after it.
  for (int place = values_.size(); place-- > 0;) {
    letGo(values_[place]);
    if (auto* part = holdsParts_ ? values_[place].as<Element*>() : nullptr)
      part->owner_ = std::exchange(parts, part);
  }
  values_.erase(0, values_.size());
  hasEnded_ = true;
  // While somebody still has the sequence, it stays, and `hasEnded_` makes `catchUp` raise an
  // error from now on.
  if (numRef() != 0) return false;
  delete this;
  return true;
}

int Sequence::size() {
  catchUp();
  if (!isDerived_) [[likely]]
    return values_.size();
  int size = 0;
  for (auto* source = sourceBehind(nullptr); source; source = sourceBehind(source))
    size += source->values_.size();
  return size;
}

Word Sequence::at(int place) {
  checkPlace(Access::At, place, size());
  const Spot spot = locate(place);
  return spot.sequence->values_[spot.place];
}

Word Sequence::front() {
  checkNotEmpty(Access::Front, size());
  return at(0);
}

Word Sequence::back() {
  const int count = size();
  checkNotEmpty(Access::Back, count);
  return at(count - 1);
}

void Sequence::insert(int place, const Input& value, Iterator* inserted) {
  checkWritable();
  // The place right behind the last word is fine too: there, the value is appended.
  checkPlace(Access::Insert, place, values_.size() + 1);
  checkFits(value.word);
  // With an iterator, a part that is already here goes before the word that stood at `place`;
  // without one, it ends up at `place` itself. In [a, b, c], a inserted at place 2 gives [b, a, c]
  // in the first case and [b, c, a] in the second.
  const int known = isUnique_ ? find(wordOf(value)) : -1;
  if (known < 0)
    add(place, value);
  else if (!holdsParts_)
    place = known;
  else if (known < place && !inserted)
    // The part leaves a place before this one, and all behind that place move up. So insert one
    // place later.
    move(known, std::min(place + 1, values_.size()));
  else
    place = move(known, place);
  if (inserted) inserted->moveTo(place);
}

void Sequence::replace(int place, const Input& value) {
  checkWritable();
  checkPlace(Access::Replace, place, values_.size());
  checkFits(value.word);
  const Word word = wordOf(value);
  if (word == values_[place]) return;
  if (const int known = isUnique_ ? find(word) : -1; known >= 0) {
    if (!holdsParts_) return;
    throw Exception("The " + describe(*word.as<Element*>()) + " is already at place " +
                    std::to_string(known + 1) + "; use 'insert' to move it");
  }
  // Adding first means that the old value is still there if `add` fails. Iterators at the old
  // value move on with it and are lost when it is removed.
  add(place, value);
  remove(place + 1, place + 2);
}

void Sequence::erase(int place) {
  checkWritable();
  checkPlace(Access::Erase, place, values_.size());
  remove(place, place + 1);
}

void Sequence::erase(int first, int last) {
  checkWritable();
  if (first > last) throw Exception("The first iterator stands behind the last one");
  checkPlace(Access::Erase, first, values_.size() + 1);
  checkPlace(Access::Erase, last, values_.size() + 1);
  remove(first, last);
}

void Sequence::popFront() {
  checkWritable();
  checkNotEmpty(Access::PopFront, values_.size());
  remove(0, 1);
}

void Sequence::popBack() {
  checkWritable();
  checkNotEmpty(Access::PopBack, values_.size());
  remove(values_.size() - 1, values_.size());
}

int Sequence::removeAll(const Input& value) {
  checkWritable();
  const int size = values_.size();
  removeEach(wordOf(value));
  return size - values_.size();
}

void Sequence::clear() {
  checkWritable();
  remove(0, values_.size());
}

void Iterator::stand(const Sequence::Spot& spot) noexcept {
  // Resets `spot_`, so `spot` must not refer to this iterator's own. At the end there is no
  // sequence to register with, so changes to the list leave the iterator there.
  leave();
  spot_ = spot;
  if (spot.sequence) spot.sequence->iterators_.push_front(*this);
}

void Iterator::leave() noexcept {
  unlink();
  spot_ = {};
}

void Iterator::checkNotLost() {
  // Catching up may remove the very element that the iterator stands at, and so set `isLost_`.
  sequence_->catchUp();
  if (isLost_) throw Exception("What the iterator stood at has left its sequence");
}

void Iterator::checkNotAtEnd() {
  checkNotLost();
  if (spot_.sequence) return;
  std::string message = "The iterator is at the end of its sequence";
  if (!sequence_->holder_)
    message +=
        ". Was it compared with the end of another one? A query answers with a new sequence each "
        "time";
  throw Exception(message);
}

Ref<Iterator> Iterator::clone() {
  checkNotLost();
  Ref<Iterator> copy = new Iterator(*sequence_);
  copy->stand(spot_);
  return copy;
}

void Iterator::moveTo(int place) {
  stand(place < sequence_->size() ? sequence_->locate(place) : Sequence::Spot{});
}

void Iterator::next() {
  checkNotAtEnd();
  // Behind a source's last word comes the first word of the next source, or the end if there is
  // none.
  if (++spot_.place == spot_.sequence->values_.size())
    stand({sequence_->sourceBehind(spot_.sequence), 0});
}

void Iterator::previous() {
  checkNotLost();
  if (spot_.place > 0) {
    --spot_.place;
    return;
  }
  // At the end, `spot_` has no sequence, so the loop runs through to the last source with words.
  // In an empty sequence, it finds none.
  Sequence* before = nullptr;
  for (Sequence* source = sequence_->sourceBehind(nullptr); source && source != spot_.sequence;
       source = sequence_->sourceBehind(source))
    before = source;
  if (!before) throw Exception("The iterator is at the beginning of its sequence");
  stand({before, before->values_.size() - 1});
}

Word Iterator::item() {
  checkNotAtEnd();
  return spot_.sequence->values_[spot_.place];
}

bool Iterator::isAt(Iterator& other) {
  checkNotLost();
  other.checkNotLost();
  // Two iterators at the end of the same sequence both have an empty spot, so they are equal.
  return sequence_.get() == other.sequence_.get() && spot_ == other.spot_;
}

int Iterator::placeIn(const Sequence& expected) {
  checkNotLost();
  if (sequence_.get() != &expected) throw Exception("The iterator belongs to another sequence");
  // An iterator at the end has no place of its own, so it gets the one behind the last word.
  return spot_.sequence ? spot_.place : expected.values_.size();
}

}  // namespace K2T
