#include "platform/kernel/sequence.h"

#include <algorithm>

#include "platform/kernel/assertions.h"
#include "platform/kernel/element.h"
#include "platform/kernel/keyed.h"

namespace K2T {

using Access = Generic::SequenceIntf::Access;

Sequence::Sequence(Model& model, const metamodel::Type& type, bool isUnique)
    : ReferenceCountingIntf(theKind),
      model_(model),
      type_(type),
      destroyedSeen_(model.destroyedCount()),
      values_(buildSequence({SequenceRequest::MultiIndex, isUnique})) {}

Sequence::Sequence(Element& holder, unsigned slot)
    : ReferenceCountingIntf(theKind),
      model_(holder.model()),
      holder_(&holder),
      slot_(slot),
      type_(holder.shape().property(slot).type),
      holdsParts_(holder.shape().property(slot).isPart),
      destroyedSeen_(model_.destroyedCount()),
      values_(buildSequence({SequenceRequest::STD_VECTOR})) {}

Sequence::~Sequence() {
  for (Iterator* left = iterators_; left; left = left->nextOfSequence_) left->sequence_ = nullptr;
}

void Sequence::firstHeld() noexcept {
  if (holder_)
    holder_->addRef();
  else
    model_.addRef();
}

void Sequence::lastReleased() noexcept {
  Element* const holder = holder_;
  Model& model = model_;
  if (!holder) {
    delete this;
    model.releaseRef();
    return;
  }
  // An empty sequence says no more than none at all.
  if (values_->size() == 0) {
    holder->remove(slot_);
    delete this;
  }
  holder->releaseRef();
}

Generic::SequenceIntf& Sequence::current() {
  if (hasEnded_) throw Exception("The element that had this sequence has been destroyed");
  if (destroyedSeen_ != model_.destroyedCount()) {
    // A part that is destroyed has left its holder's sequences at once.
    if (type_.kind == metamodel::ValueKind::Reference && !holdsParts_)
      for (int place = values_->size(); place-- > 0;)
        if (values_->at(place).as<Element*>()->isDestroyed()) {
          values_->erase(place, place + 1);
          ++version_;
        }
    destroyedSeen_ = model_.destroyedCount();
  }
  return *values_;
}

Generic::SequenceIntf& Sequence::writable() {
  auto& values = current();
  if (holder_) DeviantAssertions::assertWritable(model_);
  return values;
}

void Sequence::checkFits(Word value) const {
  if (holder_ && type_.kind == metamodel::ValueKind::Enumeration)
    Literal::nameOf(*type_.enumeration, value.as<std::int32_t>());
  if (type_.kind != metamodel::ValueKind::Reference) return;
  const auto* element = value.as<Element*>();
  if (!element) throw Exception("A null reference can't be put into a sequence");
  K2T::checkFits(*type_.classEntry, model_, *element);
  if (holdsParts_) holder_->checkCanHold(*element);
}

int Sequence::findPart(Word value) const {
  return holdsParts_ && value.as<Element*>()->owner() == holder_ ? values_->find(value) : -1;
}

void Sequence::letGo(int first, int last) noexcept {
  if (holdsParts_)
    for (int place = first; place < last; ++place)
      values_->at(place).as<Element*>()->owner_ = nullptr;
}

void Sequence::forget(Element& part) noexcept {
  if (values_->removeAll(&part) != 0) ++version_;
}

bool Sequence::end() noexcept {
  if (numRef() == 0) {
    delete this;
    return true;
  }
  values_->erase(0, values_->size());
  hasEnded_ = true;
  ++version_;
  return false;
}

int Sequence::size() {
  return current().size();
}

Word Sequence::at(int place) {
  auto& values = current();
  values.checkPlace(Access::At, place, values.size());
  return values.at(place);
}

Word Sequence::front() {
  auto& values = current();
  values.checkNotEmpty(Access::Front);
  return values.at(0);
}

Word Sequence::back() {
  auto& values = current();
  values.checkNotEmpty(Access::Back);
  return values.at(values.size() - 1);
}

int Sequence::insert(int place, Word value) {
  auto& values = writable();
  values.checkPlace(Access::Insert, place, values.size() + 1);
  checkFits(value);
  if (const int known = findPart(value); known >= 0) return known;
  const int before = values.size();
  const int inserted = values.insert(place, value);
  if (values.size() != before) ++version_;
  if (holdsParts_) holder_->adopt(*value.as<Element*>(), slot_);
  return inserted;
}

void Sequence::append(Word value) {
  insert(size(), value);
}

void Sequence::replace(int place, Word value) {
  auto& values = writable();
  values.checkPlace(Access::Replace, place, values.size());
  checkFits(value);
  if (findPart(value) >= 0) return;
  const Word before = values.at(place);
  values.replace(place, value);
  if (values.at(place) == before) return;
  ++version_;
  if (!holdsParts_) return;
  before.as<Element*>()->owner_ = nullptr;
  holder_->adopt(*value.as<Element*>(), slot_);
}

void Sequence::erase(int place) {
  auto& values = writable();
  values.checkPlace(Access::Erase, place, values.size());
  erase(place, place + 1);
}

void Sequence::erase(int first, int last) {
  auto& values = writable();
  if (first > last) throw Exception("The first iterator stands behind the last one");
  letGo(first, last);
  values.erase(first, last);
  if (first != last) ++version_;
}

void Sequence::popFront() {
  writable().checkNotEmpty(Access::PopFront);
  erase(0, 1);
}

void Sequence::popBack() {
  auto& values = writable();
  values.checkNotEmpty(Access::PopBack);
  erase(values.size() - 1, values.size());
}

int Sequence::removeAll(Word value) {
  const int removed = writable().removeAll(value);
  if (removed == 0) return 0;
  ++version_;
  if (holdsParts_) value.as<Element*>()->owner_ = nullptr;
  return removed;
}

void Sequence::clear() {
  erase(0, writable().size());
}

Iterator::Iterator(Sequence& sequence, int place) noexcept
    : ReferenceCountingIntf(theKind),
      sequence_(&sequence),
      place_(place),
      version_(sequence.version_),
      nextOfSequence_(sequence.iterators_) {
  if (nextOfSequence_) nextOfSequence_->previousOfSequence_ = this;
  sequence.iterators_ = this;
}

Iterator::~Iterator() {
  if (!sequence_) return;
  (previousOfSequence_ ? previousOfSequence_->nextOfSequence_ : sequence_->iterators_) =
      nextOfSequence_;
  if (nextOfSequence_) nextOfSequence_->previousOfSequence_ = previousOfSequence_;
}

Sequence& Iterator::sequence() {
  if (!sequence_) throw Exception("The iterator's sequence is gone");
  sequence_->current();
  if (version_ != sequence_->version_)
    throw Exception("The iterator's sequence has changed; take a new iterator");
  return *sequence_;
}

int Iterator::placeIn(const Sequence& expected) {
  if (&sequence() != &expected) throw Exception("The iterator belongs to another sequence");
  return place_;
}

Ref<Iterator> Iterator::clone() {
  Ref<Iterator> copy = new Iterator(sequence(), place_);
  return copy;
}

void Iterator::next() {
  if (place_ == sequence().size()) throw Exception("The iterator is at the end of its sequence");
  ++place_;
}

void Iterator::previous() {
  sequence();
  if (place_ == 0) throw Exception("The iterator is at the beginning of its sequence");
  --place_;
}

Word Iterator::item() {
  if (place_ == sequence().size()) throw Exception("The iterator is at the end of its sequence");
  return sequence_->values_->at(place_);
}

bool Iterator::isAt(Iterator& other) {
  return &sequence() == &other.sequence() && place_ == other.place_;
}

}  // namespace K2T
