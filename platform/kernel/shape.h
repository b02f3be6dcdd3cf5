// What the kernel makes of a class's entry: which values an element of the class can have, and
// what it is a kind of.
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

  /// The shape of a class, made when it is first asked for.
  static const Shape& of(const metamodel::Class& entry);
  /// The class goes with its library. What still has the shape keeps it.
  static void forget(const metamodel::Class& entry) noexcept;

  const metamodel::Class& entry() const { return entry_; }
  hobs::Name scriptName(bool immutable) const { return immutable ? immutableName_ : mutableName_; }
  bool isKindOf(const metamodel::Class& other) const;

  /// The place of a property's value. A property and the one it redefines share their place.
  unsigned slotOf(const metamodel::Property& property) const;
  /// The place of the property that scripts know by this name, if there is one.
  std::optional<unsigned> findSlot(std::string_view name) const;
  unsigned slotCount() const { return static_cast<unsigned>(slots_.size()); }
  /// The narrowest definition of the value in a slot.
  const metamodel::Property& property(unsigned slot) const { return slots_[slot]; }
  /// The slots whose values a derived property shows, a bit each.
  std::uint64_t sourcesOf(unsigned slot) const { return sources_[slot]; }

  /// The slots of the values that a creation of an element can be given.
  const std::vector<unsigned>& initialSlots() const { return initialSlots_; }

  static constexpr unsigned maxSlots = 64;

 private:
  struct Definition {
    const metamodel::Property* property;
    unsigned slot;
  };

  std::uint64_t findSources(const metamodel::Property& derived) const;

  const metamodel::Class& entry_;
  hobs::Name mutableName_, immutableName_;
  std::vector<const metamodel::Class*> ancestry_;
  /// Copies: with them elements can still end when the library with their class is gone.
  std::vector<metamodel::Property> slots_;
  std::vector<std::uint64_t> sources_;
  std::vector<Definition> definitions_;
  std::vector<unsigned> initialSlots_;
};

/// The class itself and all its superclasses: the whole chain of the first one, then what the next
/// one adds.
std::vector<const metamodel::Class*> ancestryOf(const metamodel::Class& entry);

/// All meta-properties of a class in the order in which scripts see them. One that a more derived
/// class redefines is left out.
std::vector<const metamodel::Property*> metaPropertiesOf(const metamodel::Class& entry);

inline constexpr std::size_t maxInitialValues = 8;
/// The values that a creation of an element can be given: all that it must have, but for presets.
std::vector<const metamodel::Property*> initialPropertiesOf(const metamodel::Class& entry);

}  // namespace K2T
