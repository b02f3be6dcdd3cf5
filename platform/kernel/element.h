// A model element: its class's shape, the values that are set, and who holds it.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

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

  /// All parts that are there through a property of this type or a narrower one.
  std::vector<Element*> partsOf(const metamodel::Class& type) const;

  // Writing. Each checks first that the model may be changed.
  void setNumber(unsigned slot, Word value);
  void setText(unsigned slot, std::u16string_view text);
  void setReference(unsigned slot, Element* target);
  void unset(unsigned slot);

 private:
  friend class Model;
  friend class Sequence;

  /// Takes the values of a new element; they have been found to fit.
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
  /// Makes `part`, which is in the slot already, a part of this element and takes it out of
  /// wherever else it was one.
  void adopt(Element& part, unsigned slot) noexcept;
  /// Takes `part` out of all slots but the given one.
  void abandon(Element& part, unsigned keptSlot = Shape::maxSlots) noexcept;
  /// Gives up all values. If a list is given, the parts go to its front, linked by their owners.
  void releaseValues(Element** parts) noexcept;

  Model& model_;
  const Ref<const Shape> shape_;
  Element* owner_ = nullptr;
  /// Which slots have a value, a bit each. The values lie in the same order, without gaps.
  std::uint64_t set_ = 0;
  Word* values_ = nullptr;
};

/// Makes sure that an element can be a value of the type in the model; the error names both
/// classes.
void checkFits(const metamodel::Class& type, const Model& model, const Element& value);

}  // namespace K2T
