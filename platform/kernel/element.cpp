#include "platform/kernel/element.h"

#include <algorithm>

#include "platform/kernel/assertions.h"
#include "platform/kernel/model.h"
#include "platform/kernel/sequence.h"

namespace K2T {

using metamodel::Multiplicity;
using metamodel::ValueKind;

void checkFits(const metamodel::Class& type, const Model& model, const Element& value) {
  if (value.isDestroyed()) throw Exception("The element has been destroyed");
  if (!value.shape().isKindOf(type))
    throw Exception("A " + std::string(Shape::of(type).scriptName(false).text()) +
                    " was expected, not a " + std::string(value.getHobsName(false).text()));
  if (&value.model() != &model) throw Exception("The element belongs to another model");
}

inline void Element::checkWritable() const {
  if (hasEnded_) throw Exception("The element has been destroyed");
  DeviantAssertions::assertWritable(model_);
}

template <class Visit>
void Element::forEachSlot(Visit visit) const {
  for (std::uint64_t left = set_; left != 0; left &= left - 1) {
    const auto slot = static_cast<unsigned>(std::countr_zero(left));
    visit(slot, shape_->property(slot), *find(slot));
  }
}

Element::~Element() {
  releaseValues(nullptr);
}

void Element::initialize(std::span<const InitialValue> values) {
  // References come last: from then on nothing can fail, so no part has changed hands in vain.
  for (const InitialValue& value : values) {
    const unsigned slot = shape_->slotOf(*value.property);
    if (value.property->type.kind == ValueKind::Text)
      setText(slot, value.text);
    else if (value.property->type.kind != ValueKind::Reference || value.word.as<Element*>())
      provide(slot) = value.property->type.kind == ValueKind::Reference ? Word() : value.word;
  }
  for (const InitialValue& value : values)
    if (value.property->type.kind == ValueKind::Reference && value.word.as<Element*>())
      setReference(shape_->slotOf(*value.property), value.word.as<Element*>());
}

void Element::firstHeld() noexcept {
  model_.addRef();
}

void Element::lastReleased() noexcept {
  model_.releaseRef();
}

const std::u16string* Element::text(unsigned slot) const {
  const Word* value = find(slot);
  return value ? value->as<std::u16string*>() : nullptr;
}

Element* Element::reference(unsigned slot) const {
  const Word* value = find(slot);
  Element* target = value ? value->as<Element*>() : nullptr;
  return target && !target->isDestroyed() ? target : nullptr;
}

Sequence& Element::sequence(unsigned slot) {
  if (const Word* value = find(slot)) return *value->as<Sequence*>();
  auto made = std::make_unique<Sequence>(*this, slot);
  provide(slot) = made.get();
  return *made.release();
}

std::vector<Element*> Element::partsOf(const metamodel::Class& type) const {
  std::vector<Element*> parts;
  forEachSlot([&](unsigned slot, const metamodel::Property& property, Word value) {
    if (!property.isPart || !Shape::of(*property.type.classEntry).isKindOf(type)) return;
    if (property.multiplicity != Multiplicity::Many) {
      if (Element* part = reference(slot)) parts.push_back(part);
      return;
    }
    auto* sequence = value.as<Sequence*>();
    for (int place = 0; place < sequence->size(); ++place)
      parts.push_back(sequence->at(place).as<Element*>());
  });
  return parts;
}

void Element::setNumber(unsigned slot, Word value) {
  checkWritable();
  provide(slot) = value;
}

void Element::setText(unsigned slot, std::u16string_view text) {
  checkWritable();
  if (const Word* value = find(slot)) {
    value->as<std::u16string*>()->assign(text);
    return;
  }
  auto made = std::make_unique<std::u16string>(text);
  provide(slot) = made.get();
  made.release();
}

void Element::setReference(unsigned slot, Element* target) {
  if (!target) return unset(slot);
  checkWritable();
  checkFits(*shape_->property(slot).type.classEntry, model_, *target);
  const bool isPart = shape_->property(slot).isPart;
  if (isPart) checkCanHold(*target);
  Element* const before = provide(slot).as<Element*>();
  if (before == target) return;
  *find(slot) = target;
  if (!isPart) return;
  if (before) before->owner_ = nullptr;
  adopt(*target, slot);
}

void Element::unset(unsigned slot) {
  checkWritable();
  const Word* value = find(slot);
  if (!value) return;
  const metamodel::Property& property = shape_->property(slot);
  if (property.type.kind == ValueKind::Text) delete value->as<std::u16string*>();
  if (property.isPart) value->as<Element*>()->owner_ = nullptr;
  remove(slot);
}

void Element::destroy() {
  checkWritable();
  if (owner_) std::exchange(owner_, nullptr)->abandon(*this);
  // The parts go too. Their owners' pointers make the list of those still to do.
  for (Element* next = this; next;) {
    Element* const ending = next;
    next = std::exchange(ending->owner_, nullptr);
    ending->hasEnded_ = true;
    ending->releaseValues(&next);
  }
  ++model_.destroyedCount_;
}

Word& Element::insert(unsigned slot) {
  const std::uint64_t bit = std::uint64_t{1} << slot;
  const auto count = static_cast<unsigned>(std::popcount(set_));
  const auto place = static_cast<unsigned>(std::popcount(set_ & (bit - 1)));
  // There is room for two values, then for four, and so on.
  if (count == 0 || (count > 1 && std::has_single_bit(count))) {
    auto* larger = new Word[std::max(2u, 2 * count)];
    std::copy_n(values_, count, larger);
    delete[] std::exchange(values_, larger);
  }
  std::copy_backward(values_ + place, values_ + count, values_ + count + 1);
  set_ |= bit;
  return values_[place] = Word();
}

void Element::remove(unsigned slot) noexcept {
  Word* const value = find(slot);
  std::copy(value + 1, values_ + std::popcount(set_), value);
  set_ &= ~(std::uint64_t{1} << slot);
  if (set_ == 0) delete[] std::exchange(values_, nullptr);
}

void Element::checkCanHold(const Element& part) const {
  for (const Element* above = this; above; above = above->owner_)
    if (above == &part) throw Exception("An element can't be a part of itself");
}

void Element::adopt(Element& part, unsigned slot) noexcept {
  if (Element* former = std::exchange(part.owner_, this))
    former->abandon(part, former == this ? slot : Shape::maxSlots);
}

void Element::abandon(Element& part, unsigned keptSlot) noexcept {
  forEachSlot([&](unsigned slot, const metamodel::Property& property, Word value) {
    if (!property.isPart || slot == keptSlot) return;
    if (property.multiplicity == Multiplicity::Many)
      value.as<Sequence*>()->forget(part);
    else if (value.as<Element*>() == &part)
      remove(slot);
  });
}

void Element::releaseValues(Element** parts) noexcept {
  const auto release = [=](Element* part) {
    if (parts) part->owner_ = std::exchange(*parts, part);
  };
  forEachSlot([&](unsigned slot, const metamodel::Property& property, Word value) {
    if (property.multiplicity == Multiplicity::Many) {
      auto* sequence = value.as<Sequence*>();
      if (property.isPart && parts)
        for (int place = sequence->values_->size(); place-- > 0;)
          release(sequence->values_->at(place).as<Element*>());
      // A sequence that a script still has goes when the script lets go of it.
      if (!sequence->end()) return;
    } else if (property.type.kind == ValueKind::Text) {
      delete value.as<std::u16string*>();
    } else if (property.isPart) {
      release(value.as<Element*>());
    }
    remove(slot);
  });
}

}  // namespace K2T
