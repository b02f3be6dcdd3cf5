/*
 * Stores an element's values and controls how elements let go of each other. The values lie in a
 * compact array in slot order, and the bits of `set_` tell which slots are there. A part is tied
 * to its holder by `owner_`, while any other reference raises the target's use count. destroy
 * takes an element out of its holder, then ends it and its parts and gives up their values. The
 * memory returns to the model through recycle, once the element has ended and both its use count
 * and its outside references are at zero.
 */
#include "platform/kernel/element.h"

#include <algorithm>

#include "platform/host/text.h"
#include "platform/kernel/errors.h"
#include "platform/kernel/keyed.h"
#include "platform/kernel/model.h"
#include "platform/kernel/sequence.h"

namespace K2T {

using metamodel::Multiplicity;
using metamodel::ValueKind;

std::string describe(const Element& element) {
  std::string text(element.getHobsName(false).text());
  const auto slot = element.shape().findSlot("Name");
  if (!slot) return text;
  // The `Name` of another library's class may be a number or a list.
  const metamodel::Property& property = element.shape().property(*slot);
  // Without this test, a number or a sequence pointer would be read as a pointer to a text.
  if (property.type.kind != ValueKind::Text || property.multiplicity == Multiplicity::Many)
    return text;
  const auto* name = element.text(*slot);
  return name ? text + " " + hobs::quote(*name) : text;
}

void throwDestroyed(const Element& element) {
  throw Exception("The " + describe(element) + " has been destroyed");
}

namespace {

/// For an element that was put into the wrong list, the end of the message: "; 'X' takes it". Empty
/// if no list of the holder does.
std::string suggestList(const Shape& holder, const Shape& value) {
  for (unsigned slot = 0; slot < holder.slotCount(); ++slot) {
    const metamodel::Property& property = holder.property(slot);
    if (property.isPart && !property.isWithdrawn && property.multiplicity == Multiplicity::Many &&
        value.isKindOf(*property.type.classEntry))
      return "; '" + std::string(holder.newestName(slot)) + "' takes it";
  }
  return {};
}

}  // namespace

void checkFits(const metamodel::Class& type, const Model& model, const Element& value,
               const Element* holder) {
  // This has to be asked separately, as a destroyed element keeps its shape and model and could
  // pass the other checks.
  if (value.isDestroyed()) throwDestroyed(value);
  if (!value.shape().isKindOf(type))
    throw Exception("A " + std::string(Shape::of(type).scriptName(false).text()) +
                    " was expected, not a " + describe(value) +
                    (holder ? suggestList(holder->shape(), value.shape()) : ""));
  if (&value.model() != &model)
    throw Exception("The " + describe(value) + " belongs to another model");
}

inline void Element::checkWritable() const {
  if (hasEnded_) throwDestroyed(*this);
  DeviantAssertions::assertWritable(model_);
}

template <class Visit>
void Element::forEachSlot(Visit visit) const {
  // Walks a copy of the bits, lowest first: 0b1010 visits slot 1, then 3. So `visit` may remove
  // the slot it is given, but not a later one, because find would then return null. The word is
  // looked up anew each time, as a removal shifts the others.
  for (std::uint64_t left = set_; left != 0; left &= left - 1) {
    const auto slot = static_cast<unsigned>(std::countr_zero(left));
    visit(slot, shape_->property(slot), *find(slot));
  }
}

Element::~Element() {
  // Values are left only when the model goes. Then nothing that they refer to has to be told.
  forEachSlot([&](unsigned, const metamodel::Property& property, Word value) {
    if (property.multiplicity == Multiplicity::Many)
      delete value.as<Sequence*>();
    else if (property.type.kind == ValueKind::Text)
      delete value.as<std::u16string*>();
  });
  delete[] values_;
}

void Element::initialize(std::span<const InitialValue> values) {
  for (const auto& [slot, value] : values) {
    const metamodel::Property& property = shape_->property(slot);
    withErrorsNaming(property.name, [&, slot = slot, &value = value] {
      if (property.type.kind == ValueKind::Text) return setText(slot, value.text);
      if (property.type.kind == ValueKind::Reference)
        return setReference(slot, value.word.as<Element*>());
      // setNumber stores any word, so the literal has to be checked here.
      if (property.type.kind == ValueKind::Enumeration)
        Literal::check(*property.type.enumeration, value.word.as<std::int32_t>());
      setNumber(slot, value.word);
    });
  }
}

void Element::firstHeld() noexcept {
  model_.addRef();
}

void Element::lastReleased() noexcept {
  Model& model = model_;
  // recycle may end this element, so the model is taken from the member beforehand. The model is
  // released last, as recycle still needs it.
  recycle();
  model.releaseRef();
}

void Element::releaseUse() noexcept {
  if (--uses_ != 0) return;
  // Uses from lists are not counted apart, so the mark can be cleared only when no use is left.
  isListed_ = false;
  recycle();
}

void Element::recycle() noexcept {
  if (hasEnded_ && uses_ == 0 && numRef() == 0) model_.recycle(*this);
}

const std::u16string* Element::text(unsigned slot) const {
  const Word* value = find(slot);
  return value ? value->as<std::u16string*>() : nullptr;
}

Element* Element::reference(unsigned slot) const {
  const Word* value = find(slot);
  Element* target = value ? value->as<Element*>() : nullptr;
  // destroy doesn't look for the references to an element, so a slot may still hold one that has
  // ended. Its use count keeps the memory from being reused until then, which makes the question
  // possible.
  return target && !target->isDestroyed() ? target : nullptr;
}

Ref<Sequence> Element::sequence(unsigned slot) {
  // A sequence that is already there is returned even if the element has ended; only making a new
  // one is an error.
  if (const Word* value = find(slot)) return value->as<Sequence*>();
  if (hasEnded_) throwDestroyed(*this);
  auto made = std::make_unique<Sequence>(*this, slot);
  provide(slot) = made.get();
  return made.release();
}

Element* Element::derivedReference(unsigned slot) const {
  // The lowest source slot with a value is read: sources 0b0110 and `set_` 0b0100 leave slot 2.
  const std::uint64_t sources = shape_->sourcesOf(slot) & set_;
  return sources ? reference(std::countr_zero(sources)) : nullptr;
}

// The slot must be of a type that owns nothing, as the old word is overwritten without a release.
void Element::setNumber(unsigned slot, Word value) {
  checkWritable();
  provide(slot) = value;
}

void Element::setText(unsigned slot, std::u16string_view text) {
  if (text.empty()) return unset(slot);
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
  const metamodel::Property& property = shape_->property(slot);
  checkFits(*property.type.classEntry, model_, *target);
  const Word* known = find(slot);
  // Setting the same part again has to stop here, since checkCanHold refuses a part that has an
  // owner. All checks come before the first change, so a refused target leaves the old value in
  // place.
  if (known && known->as<Element*>() == target) return;
  if (property.isPart) checkCanHold(*target);
  if (known)
    release(property, *known);
  else
    insert(slot);
  *find(slot) = target;
  if (property.isPart)
    adopt(*target, slot);
  else
    target->addUse(false);
}

void Element::unset(unsigned slot) {
  checkWritable();
  if (const Word* value = find(slot)) {
    release(shape_->property(slot), *value);
    remove(slot);
  }
}

void Element::release(const metamodel::Property& property, Word value) noexcept {
  if (property.type.kind == ValueKind::Text)
    delete value.as<std::u16string*>();
  else if (property.isPart)
    value.as<Element*>()->owner_ = nullptr;
  else if (property.type.kind == ValueKind::Reference)
    value.as<Element*>()->releaseUse();
}

void Element::destroy() {
  checkWritable();
  // Both branches must leave `owner_` null. The loop below reads it as the link to the next
  // element and would otherwise end the holder too.
  if (owner_) {
    const Word inHolder = *owner_->find(ownerSlot_);
    if (owner_->shape_->property(ownerSlot_).multiplicity == Multiplicity::Many)
      inHolder.as<Sequence*>()->removeEach(this);
    else
      std::exchange(owner_, nullptr)->remove(ownerSlot_);
  }
  // The parts end too. `owner_` links those that are still to do.
  for (Element* next = this; next;) {
    // releaseValues puts the parts of this element in front of `next`, so a deep tree needs no
    // recursion. With part A in slot 1 and B in slot 2, B ends first, then B's parts, then A.
    Element& ending = *std::exchange(next, next->owner_);
    ending.owner_ = nullptr;
    ending.hasEnded_ = true;
    // The array is a ring: once it is full, the newest entry overwrites the oldest.
    if (ending.isListed_) model_.destroyed_[model_.destroyedCount_++ % Model::remembered] = &ending;
    // Keep the element meanwhile: the last reference to it may be among its own values.
    ending.addUse(false);
    ending.releaseValues(next);
    // This may give the memory back, so `ending` must not be used afterwards.
    ending.releaseUse();
  }
}

// The slot must have no value yet. Pointers from an earlier find are stale afterwards, as the
// words may move.
Word& Element::insert(unsigned slot) {
  const std::uint64_t bit = std::uint64_t{1} << slot;
  const auto count = static_cast<unsigned>(std::popcount(set_));
  // The place is the number of lower slots in use: for slot 2 and `set_` 0b1010 it is 1, and the
  // word of slot 3 moves from place 1 to 2.
  const auto place = static_cast<unsigned>(std::popcount(set_ & (bit - 1)));
  // `values_` has room for two values, then for four, eight and so on.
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
  // The bit is cleared only after the copy, because the count of bits still has to give the old
  // end of the array.
  std::copy(value + 1, values_ + std::popcount(set_), value);
  set_ &= ~(std::uint64_t{1} << slot);
  if (set_ == 0) delete[] std::exchange(values_, nullptr);
}

void Element::checkCanHold(const Element& part) const {
  if (const Element* holder = part.owner_)
    throw Exception("The " + describe(part) + " is in '" +
                    std::string(holder->shape_->newestName(part.ownerSlot_)) + "' of the " +
                    describe(*holder) + "; take it out there first");
  // Starts at this element itself, so it also refuses to become its own part.
  for (const Element* above = this; above; above = above->owner_)
    if (above == &part) throw Exception("An element can't be a part of itself");
}

void Element::releaseValues(Element*& parts) noexcept {
  forEachSlot([&](unsigned slot, const metamodel::Property& property, Word value) {
    if (property.multiplicity == Multiplicity::Many) {
      // A sequence that a script still has keeps its slot until the script drops it.
      if (!value.as<Sequence*>()->endWithHolder(parts)) return;
    } else {
      release(property, value);
      // release has just cleared `owner_`, so it is free to serve as the link; the other order
      // would cut the list.
      if (auto* part = property.isPart ? value.as<Element*>() : nullptr)
        part->owner_ = std::exchange(parts, part);
    }
    remove(slot);
  });
}

}  // namespace K2T
