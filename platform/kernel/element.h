// A model element: its class's shape, its values, and its owner.
#pragma once

#include <bit>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "platform/kernel/object.h"
#include "platform/kernel/shape.h"
#include "platform/kernel/word.h"

namespace K2T {

class Model;
class Sequence;
struct InitialValue;

/// Keep elements as `Ref<Element>`. The model soon makes a new element in the memory of a destroyed
/// one, and an `Element*` to the old element would then point to the new one. The model keeps an
/// element until it is destroyed, so pointers from `owner`, `reference` and `Sequence::at` last
/// until then.
class Element final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Element;

  Element(Model& model, const Shape& shape) noexcept
      : ReferenceCountingIntf(theKind), model_(model), shape_(&shape) {}
  ~Element() override;

  hobs::Name getHobsName(bool immutable) const override { return shape_->scriptName(immutable); }
  const Shape& shape() const { return *shape_; }
  Model& model() const { return model_; }
  /// The element that this one is a part of, or null.
  Element* owner() const { return owner_; }

  /// Ends the element and all its parts. No property refers to them any more.
  void destroy();
  bool isDestroyed() const { return hasEnded_; }

  // Reading. What is not set reads as null.
  const Word* number(unsigned slot) const { return find(slot); }
  const std::u16string* text(unsigned slot) const;
  Element* reference(unsigned slot) const;
  /// The sequence of a property with many values. A change of the sequence changes the element. An
  /// empty sequence is deleted when nobody keeps it any more: the next call makes a new one.
  Ref<Sequence> sequence(unsigned slot);

  /// What a derived property with one value shows.
  Element* derivedReference(unsigned slot) const;

  // Writing. An error if the element has been destroyed, or its model is read-only.
  void setNumber(unsigned slot, Word value);
  /// The empty text unsets the slot.
  void setText(unsigned slot, std::u16string_view text);
  void setReference(unsigned slot, Element* target);
  void unset(unsigned slot);

 private:
  friend class Model;
  friend class Sequence;

  /// Sets the values of a new element.
  void initialize(std::span<const InitialValue> values);

  void firstHeld() noexcept override;
  void lastReleased() noexcept override;

  Word* find(unsigned slot) const {
    const std::uint64_t bit = std::uint64_t{1} << slot;
    return (set_ & bit) ? &values_[std::popcount(set_ & (bit - 1))] : nullptr;
  }
  Word& provide(unsigned slot) {
    Word* value = find(slot);
    return value ? *value : insert(slot);
  }
  Word& insert(unsigned slot);
  /// Takes the word out of `values_`. Call `release` for what it referred to.
  void remove(unsigned slot) noexcept;
  template <class Visit>
  void forEachSlot(Visit visit) const;

  void checkWritable() const;
  /// An error if `part` can't become a part of this element.
  void checkCanHold(const Element& part) const;
  void adopt(Element& part, unsigned slot) noexcept {
    part.owner_ = this;
    part.ownerSlot_ = static_cast<std::uint8_t>(slot);
  }
  bool isPartIn(const Element& holder, unsigned slot) const {
    return owner_ == &holder && ownerSlot_ == slot;
  }
  /// Deletes a text, frees a part, or ends the use of an element.
  static void release(const metamodel::Property& property, Word value) noexcept;
  /// Gives up all values. The parts are put in front of `parts`, linked by `owner_`.
  void releaseValues(Element*& parts) noexcept;

  // Counts references from within the model. `isListed`: from a list of another element, which has
  // to notice when this element is destroyed.
  void addUse(bool isListed) noexcept {
    ++uses_;
    isListed_ = isListed_ || isListed;
  }
  void releaseUse() noexcept;
  /// Gives the memory back to the model if the element has been destroyed and nothing refers to it.
  void recycle() noexcept;

  std::uint32_t uses_ = 0;
  bool isListed_ = false;
  /// The slot of `owner_` that this element is in.
  std::uint8_t ownerSlot_ = 0;
  Model& model_;
  const Ref<const Shape> shape_;
  Element* owner_ = nullptr;
  /// The slots that have a value, a bit each. `values_` has them in the same order, without gaps.
  std::uint64_t set_ = 0;
  Word* values_ = nullptr;
};

/// For messages: the element's class, and its name if it has one.
std::string describe(const Element& element);
[[noreturn]] void throwDestroyed(const Element& element);

/// An error if the element can't be a value of the type in the model. It names both classes and, if
/// `holder` is given, the list there that takes such elements.
void checkFits(const metamodel::Class& type, const Model& model, const Element& value,
               const Element* holder = nullptr);

}  // namespace K2T
