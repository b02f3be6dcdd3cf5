// What the kernel makes of a class's entry: the slots for an element's values, and the
// superclasses.
#pragma once

#include <boost/smart_ptr/intrusive_ref_counter.hpp>
#include <cstdint>
#include <optional>
#include <vector>

#include "metamodel/tables.h"
#include "platform/host/name.h"
#include "platform/kernel/object.h"

namespace K2T {

class Shape : public boost::intrusive_ref_counter<Shape, boost::thread_unsafe_counter> {
 public:
  explicit Shape(const metamodel::Class& entry);

  /// The shape of a class, made when somebody first asks for it.
  static const Shape& of(const metamodel::Class& entry);
  /// Called when the class's library goes. Elements that are left keep their shape.
  static void forget(const metamodel::Class& entry) noexcept;

  const metamodel::Class& entry() const { return entry_; }
  hobs::Name scriptName(bool immutable) const { return immutable ? immutableName() : mutableName_; }
  bool isKindOf(const metamodel::Class& other) const;

  /// The slot of a property's value. A property and the one that it redefines share a slot.
  unsigned slotOf(const metamodel::Property& property) const;
  /// The slot of the property of this name, also if it is withdrawn; empty if there is none.
  std::optional<unsigned> findSlot(std::string_view name) const;
  unsigned slotCount() const { return static_cast<unsigned>(slots_.size()); }
  /// Of all definitions that share the slot, the one that fits all others; if several do, the most
  /// derived class's, and within a class the first. Of two unrelated classes, the one that comes
  /// first among the superclasses counts as more derived.
  const metamodel::Property& property(unsigned slot) const { return slots_[slot].property; }
  /// The newest name that scripts can use, for messages. Signatures keep the old name of a renamed
  /// property, which `property` has.
  std::string_view newestName(unsigned slot) const { return slots_[slot].newestName; }
  /// The slots whose values a derived property shows, a bit each.
  std::uint64_t sourcesOf(unsigned slot) const { return slots_[slot].sources; }

  /// The slots whose values a constructor can be given: all that must have a value, but for
  /// presets.
  const std::vector<unsigned>& initialSlots() const { return initialSlots_; }

  /// As many as `Element::set_` has bits.
  static constexpr unsigned maxSlots = 64;
  static constexpr std::size_t maxInitialValues = 8;

 private:
  struct Slot {
    /// A copy: elements may outlive the library with their class.
    metamodel::Property property;
    std::string_view newestName;
    std::uint64_t sources = 0;
  };
  struct Definition {
    const metamodel::Property* property;
    const metamodel::Class* owner;
    unsigned slot;
  };

  /// Gives a property the slot of what it redefines, or a new one.
  void define(const metamodel::Class& owner, const metamodel::Property& property);
  /// Empty if what the property redefines has no slot, or if it redefines nothing.
  std::optional<unsigned> findRedefined(const metamodel::Class& owner,
                                        const metamodel::Property& property) const;
  /// Checks a property against those that share its slot, and lets it hold there if it fits them
  /// and is the first of its class.
  void settle(const metamodel::Class& owner, const metamodel::Property& property, unsigned slot);
  /// Null if the property isn't the class's, or has no slot.
  const Definition* find(const metamodel::Property& property) const;
  hobs::Name immutableName() const;
  std::uint64_t findSources(const metamodel::Property& derived) const;

  const metamodel::Class& entry_;
  const hobs::Name mutableName_;
  mutable hobs::Name immutableName_;
  std::vector<const metamodel::Class*> ancestry_;
  std::vector<Slot> slots_;
  /// All properties that have a slot, superclasses' first, with those that others redefine.
  std::vector<Definition> definitions_;
  std::vector<unsigned> initialSlots_;
};

/// The class itself and all its superclasses: first the whole chain of the first superclass, then
/// what the next one adds.
std::vector<const metamodel::Class*> ancestryOf(const metamodel::Class& entry);

/// All meta-properties of a class, in the order in which scripts see them, without those that a
/// more derived class redefines.
std::vector<const metamodel::Property*> metaPropertiesOf(const metamodel::Class& entry);

}  // namespace K2T
