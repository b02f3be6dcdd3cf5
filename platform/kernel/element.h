// A model element: its class's shape, the values that are set, and who holds it.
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

  /// Ends the element and all its parts. What still refers to them finds nothing there.
  void destroy();
  bool isDestroyed() const { return hasEnded_; }

  // Reading. What is not set reads as null.
  const Word* number(unsigned slot) const { return find(slot); }
  const std::u16string* text(unsigned slot) const;
  Element* reference(unsigned slot) const;
  /// The live sequence of a property with many values; it is there from the first look on.
  Sequence& sequence(unsigned slot);

  /// What a derived property with one value shows.
  Element* derivedReference(unsigned slot) const;

  // Writing. Each checks first that the model may be changed.
  void setNumber(unsigned slot, Word value);
  /// The empty text unsets it.
  void setText(unsigned slot, std::u16string_view text);
  void setReference(unsigned slot, Element* target);
  void unset(unsigned slot);

 private:
  friend class Model;
  friend class Sequence;

  /// Takes the values of a new element.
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
  /// Frees the slot's place; what the value meant is the caller's concern.
  void remove(unsigned slot) noexcept;
  template <class Visit>
  void forEachSlot(Visit visit) const;

  void checkWritable() const;
  /// Makes sure that `part` can become a part of this element.
  void checkCanHold(const Element& part) const;
  void adopt(Element& part, unsigned slot) noexcept {
    part.owner_ = this;
    part.ownerSlot_ = static_cast<std::uint8_t>(slot);
  }
  bool isPartIn(const Element& holder, unsigned slot) const {
    return owner_ == &holder && ownerSlot_ == slot;
  }
  /// What a value refers to is told that the value goes.
  static void release(const metamodel::Property& property, Word value) noexcept;
  /// Gives up all values. The parts go to the front of a list, linked by their owners.
  void releaseValues(Element*& parts) noexcept;

  // What refers to the element from within the model. A list that belongs to an element has to be
  // told when the element is destroyed.
  void addUse(bool isListed) noexcept {
    ++uses_;
    isListed_ = isListed_ || isListed;
  }
  void releaseUse() noexcept;
  /// Gives the memory back to the model when nobody can notice.
  void recycle() noexcept;

  std::uint32_t uses_ = 0;
  bool isListed_ = false;
  /// In which of its holder's slots the element is.
  std::uint8_t ownerSlot_ = 0;
  Model& model_;
  const Ref<const Shape> shape_;
  Element* owner_ = nullptr;
  /// Which slots have a value, a bit each. The values lie in the same order, without gaps.
  std::uint64_t set_ = 0;
  Word* values_ = nullptr;
};

/// An element as messages name it: its class, and its name if it has one.
std::string describe(const Element& element);
[[noreturn]] void throwDestroyed(const Element& element);

/// Makes sure that an element can be a value of the type in the model. The error names both classes
/// and, if the holder of the value is known, the list there that takes such elements.
void checkFits(const metamodel::Class& type, const Model& model, const Element& value,
               const Element* holder = nullptr);

}  // namespace K2T
