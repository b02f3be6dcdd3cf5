/*
 * Lays out the value slots of a class from its metamodel entry and those of its superclasses.
 * `Shape::of` builds a shape on first request and keeps it in `shapes` until `Shape::forget`. The
 * constructor defines properties from the top superclasses down, so that a redefining property
 * finds the slot it is to share. It then checks the result, picks the slots that constructors ask
 * for, and last finds the sources of derived properties, which needs the final slots. An entry
 * that breaks the rules ends in an exception.
 */
#include "platform/kernel/shape.h"

#include <algorithm>
#include <span>
#include <unordered_map>

#include "platform/kernel/errors.h"
#include "platform/kernel/metamodel.h"

namespace K2T {

namespace {

// Keyed by the entry's address. A value stays null if the constructor threw: `of` then tries
// again, and `forget` has to allow for it.
std::unordered_map<const metamodel::Class*, Ref<Shape>> shapes;

// Goes depth first and lists a shared superclass once. For D from B and C, both from A, it gives
// D, B, A, C: a class may thus stand before another that derives from it.
void collectAncestry(const metamodel::Class& entry,
                     std::vector<const metamodel::Class*>& ancestry) {
  if (std::ranges::find(ancestry, &entry) != ancestry.end()) return;
  ancestry.push_back(&entry);
  for (const metamodel::Class* above : entry.superclasses) collectAncestry(*above, ancestry);
}

/// Collects a class and all its superclasses, each behind those from which it derives: these have
/// what it narrows. `seen` has the classes that have been begun.
void collectFromTop(const metamodel::Class& entry, std::vector<const metamodel::Class*>& seen,
                    std::vector<const metamodel::Class*>& classes) {
  if (std::ranges::count(seen, &entry)) return;
  seen.push_back(&entry);
  const auto& superclasses = entry.superclasses;
  // Backwards, so that the first superclass is defined after the others and its definitions can
  // take over their slots. For D from B and C, both from A, `classes` becomes A, C, B, D.
  for (auto above = std::rbegin(superclasses); above != std::rend(superclasses); ++above)
    collectFromTop(**above, seen, classes);
  classes.push_back(&entry);
}

bool hasName(const metamodel::Property& property, std::string_view metaName) {
  return metamodel::CapitalName(property.name) == metamodel::CapitalName(metaName);
}

/// Whether a property can stand where the inherited one is expected.
bool fits(const metamodel::Property& property, const metamodel::Property& inherited) {
  using enum metamodel::Multiplicity;
  const auto& [kind, classEntry, enumeration] = inherited.type;
  // Not symmetric: exactly one value may stand for an optional one, a part for a non-part and a
  // derived class for its superclass, but not the other way round. Equal class entries are
  // compared first, so two null ones are never dereferenced.
  return (property.multiplicity == inherited.multiplicity ||
          (property.multiplicity == One && inherited.multiplicity == Optional)) &&
         property.isPart >= inherited.isPart && property.derivation == inherited.derivation &&
         property.type.kind == kind && property.type.enumeration == enumeration &&
         (property.type.classEntry == classEntry ||
          std::ranges::count(ancestryOf(*property.type.classEntry), classEntry));
}

/// Whether constructors ask for the value.
bool isAskedFor(const metamodel::Property& property) {
  return property.multiplicity == metamodel::Multiplicity::One && !property.isPreset &&
         property.derivation == metamodel::Derivation::None;
}

[[noreturn]] void throwMisfit(const metamodel::Class& entry, const metamodel::Property& property) {
  throw Exception("'" + scriptName(entry) + "' needs a '" + std::string(property.name) +
                  "' that fits what it redefines: in type, in number of values, in being a part, "
                  "and in `asUnion()`");
}

}  // namespace

std::vector<const metamodel::Class*> ancestryOf(const metamodel::Class& entry) {
  std::vector<const metamodel::Class*> ancestry;
  collectAncestry(entry, ancestry);
  return ancestry;
}

std::vector<const metamodel::Property*> metaPropertiesOf(const metamodel::Class& entry) {
  std::vector<const metamodel::Property*> found;
  std::vector<std::string_view> taken;
  for (const metamodel::Class* owner : ancestryOf(entry)) {
    // Only names from classes earlier in the ancestry hide a property. Two properties of one class
    // don't hide each other, even if one redefines the other.
    const auto nearer = taken.size();
    for (const metamodel::Property& property : owner->properties) {
      if (std::ranges::none_of(std::span(taken).first(nearer),
                               [&](auto name) { return hasName(property, name); }))
        found.push_back(&property);
      // Hidden properties add their names too, so a chain of redefinitions hides all its older
      // names further up.
      taken.push_back(property.name);
      if (!property.redefined.empty()) taken.push_back(property.redefined);
    }
  }
  return found;
}

Shape::Shape(const metamodel::Class& entry)
    : entry_(entry), mutableName_(K2T::scriptName(entry)), ancestry_(ancestryOf(entry)) {
  std::vector<const metamodel::Class*> seen, owners;
  collectFromTop(entry, seen, owners);
  for (const metamodel::Class* owner : owners)
    for (const metamodel::Property& property : owner->properties) define(*owner, property);
  // Refuses what superclasses have made incompatible, if no class below them narrows it further.
  for (const Definition& known : definitions_)
    if (!fits(property(known.slot), *known.property)) throwMisfit(entry, *known.property);
  // If several properties ask for one value, it stands in constructors where the first of them
  // does.
  for (const metamodel::Class* owner : ancestry_)
    for (const metamodel::Property& property : owner->properties) {
      // Asked twice: of the definition, which sets the position, and of the slot's final property,
      // which decides. A value that a superclass asks for is thus left out if a subclass makes it
      // preset.
      if (!isAskedFor(property)) continue;
      const Definition* const known = find(property);
      if (known && isAskedFor(slots_[known->slot].property) &&
          !std::ranges::count(initialSlots_, known->slot))
        initialSlots_.push_back(known->slot);
    }
  // Must come before `findSources`, which shifts a 64-bit one by the slot number: 64 slots use
  // bits 0 to 63, and a 65th would have no bit.
  if (slots_.size() > maxSlots)
    throw Exception("'" + std::string(entry.name) + "' has too many properties");
  if (entry.creation == metamodel::concrete && initialSlots_.size() > maxInitialValues)
    throw Exception("'" + std::string(entry.name) +
                    "' has too many properties of exactly one value: make some `preset`");
  for (Slot& slot : slots_) slot.sources = findSources(slot.property);
}

void Shape::define(const metamodel::Class& owner, const metamodel::Property& property) {
  const std::optional<unsigned> shared = findRedefined(owner, property);
  if (!shared && property.isMetaOnly) return;
  const unsigned slot = shared.value_or(slotCount());
  // Sharing a name takes a shared slot. A property that repeats an inherited name without
  // redefining it is refused, and so are equal names from two unrelated superclasses.
  for (const Definition& known : definitions_)
    if (known.slot != slot && hasName(property, known.property->name))
      throw Exception("'" + K2T::scriptName(entry_) + "' has two properties '" +
                      std::string(property.name) + "', from '" + K2T::scriptName(*known.owner) +
                      "' and '" + K2T::scriptName(owner) + "'");
  // `settle` has to run before the property joins `definitions_`. Otherwise it would meet itself
  // there, take itself for an earlier one of its class and never get the slot.
  if (shared)
    settle(owner, property, slot);
  else
    slots_.push_back({property, {}});
  if (!property.isMetaOnly) slots_[slot].newestName = property.name;
  definitions_.push_back({&property, &owner, slot});
}

std::optional<unsigned> Shape::findRedefined(const metamodel::Class& owner,
                                             const metamodel::Property& property) const {
  std::optional<unsigned> slot;
  if (property.redefined.empty()) return slot;
  bool exists = false;
  for (const metamodel::Class* above : ancestryOf(owner))
    for (const metamodel::Property& known : above->properties) {
      // Within its own class a property can redefine only what is declared before it. The search
      // then goes on in the superclasses.
      if (&known == &property) break;
      if (!hasName(known, property.redefined)) continue;
      // A meta-only property may exist without a slot. Redefining it is no error, but gives no
      // slot to share.
      exists = true;
      if (const Definition* const redefined = find(known)) slot = redefined->slot;
    }
  if (!exists)
    throw Exception("'" + K2T::scriptName(owner) + "' redefines '" +
                    std::string(property.redefined) + "', which it doesn't have");
  return slot;
}

void Shape::settle(const metamodel::Class& owner, const metamodel::Property& property,
                   unsigned slot) {
  const auto ancestry = ancestryOf(owner);
  bool isFirst = true;
  for (const Definition& known : definitions_) {
    // What unrelated superclasses say may differ: the constructor checks which of it holds.
    if (known.slot != slot || !std::ranges::count(ancestry, known.owner)) continue;
    // Two definitions of one class must fit each other both ways, so neither may narrow the other.
    const bool isOwn = known.owner == &owner;
    if (!fits(property, *known.property) || (isOwn && !fits(*known.property, property)))
      throwMisfit(owner, property);
    if (isOwn) isFirst = false;
  }
  // The slot may hold a narrower property of an unrelated superclass, which then stays. If C says
  // One and B, defined after it, says Optional, C's remains, and the constructor finds that it
  // fits B's.
  if (isFirst && fits(property, slots_[slot].property)) slots_[slot].property = property;
}

// Compares addresses, not names, so a copy such as `property(slot)` returns is not found. The
// result points into `definitions_` and is good until that changes.
const Shape::Definition* Shape::find(const metamodel::Property& property) const {
  const auto found = std::ranges::find(definitions_, &property, &Definition::property);
  return found == definitions_.end() ? nullptr : &*found;
}

std::uint64_t Shape::findSources(const metamodel::Property& derived) const {
  std::uint64_t sources = 0;
  if (derived.derivation != metamodel::Derivation::Union) return sources;
  // One and Optional count alike here: a derived property shows either lists or single values, not
  // both. Sources in slots 1 and 3 give the bits 1010, which is 10.
  const bool hasMany = derived.multiplicity == metamodel::Multiplicity::Many;
  for (unsigned slot = 0; slot < slotCount(); ++slot)
    if (property(slot).isPart &&
        hasMany == (property(slot).multiplicity == metamodel::Multiplicity::Many) &&
        std::ranges::count(ancestryOf(*property(slot).type.classEntry), derived.type.classEntry))
      sources |= std::uint64_t{1} << slot;
  return sources;
}

const Shape& Shape::of(const metamodel::Class& entry) {
  auto& shape = shapes[&entry];
  if (!shape) shape = new Shape(entry);
  return *shape;
}

void Shape::forget(const metamodel::Class& entry) noexcept {
  const auto found = shapes.find(&entry);
  if (found == shapes.end()) return;
  if (Shape* const shape = found->second.get()) {
    // The names are in the library's memory, which goes.
    shape->definitions_.clear();
    for (Slot& slot : shape->slots_) slot.newestName = slot.property.name = {};
  }
  // Last, as this may release the last reference to the shape. Without it, another entry at the
  // same address would be given the old shape.
  shapes.erase(found);
}

hobs::Name Shape::immutableName() const {
  // Not in the constructor, as many classes are never seen in this view. Not from `entry_`, whose
  // library may have gone.
  if (!immutableName_)
    immutableName_ =
        std::string(mutableName_.scope()) + ".Immutable" + std::string(mutableName_.shortName());
  return immutableName_;
}

bool Shape::isKindOf(const metamodel::Class& other) const {
  return std::ranges::find(ancestry_, &other) != ancestry_.end();
}

unsigned Shape::slotOf(const metamodel::Property& property) const {
  if (const Definition* const known = find(property)) return known->slot;
  throw Exception("'" + std::string(mutableName_.text()) + "' has no property '" +
                  std::string(property.name) + "'");
}

std::optional<unsigned> Shape::findSlot(std::string_view name) const {
  // Compares exact names, unlike `hasName`. The first match is enough, since `define` refuses
  // equal names in different slots.
  for (const Definition& known : definitions_)
    if (known.property->name == name) return known.slot;
  return {};
}

}  // namespace K2T
