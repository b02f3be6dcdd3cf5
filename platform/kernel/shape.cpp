#include "platform/kernel/shape.h"

#include <algorithm>
#include <span>
#include <unordered_map>

#include "platform/kernel/errors.h"
#include "platform/kernel/metamodel.h"

namespace K2T {

namespace {

std::unordered_map<const metamodel::Class*, Ref<Shape>> shapes;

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
  for (auto above = std::rbegin(superclasses); above != std::rend(superclasses); ++above)
    collectFromTop(**above, seen, classes);
  classes.push_back(&entry);
}

bool hasName(const metamodel::Property& property, std::string_view metaName) {
  return metamodel::CapitalName(property.name) == metamodel::CapitalName(metaName);
}

/// Whether all values of a property can also be values of the inherited one.
bool isNarrower(const metamodel::Property& property, const metamodel::Property& inherited) {
  const auto isMany = [](const auto& known) {
    return known.multiplicity == metamodel::Multiplicity::Many;
  };
  const auto& [kind, classEntry, enumeration] = inherited.type;
  return isMany(property) == isMany(inherited) && property.isPart >= inherited.isPart &&
         property.type.kind == kind && property.type.enumeration == enumeration &&
         (!classEntry || std::ranges::count(ancestryOf(*property.type.classEntry), classEntry));
}

}  // namespace

std::vector<const metamodel::Class*> ancestryOf(const metamodel::Class& entry) {
  std::vector<const metamodel::Class*> ancestry;
  collectAncestry(entry, ancestry);
  return ancestry;
}

std::vector<const metamodel::Property*> metaPropertiesOf(const metamodel::Class& entry) {
  std::vector<const metamodel::Property*> found;
  for (const metamodel::Class* owner : ancestryOf(entry)) {
    const auto nearer = found.size();
    for (const metamodel::Property& property : owner->properties) {
      const bool isReplaced = std::ranges::any_of(std::span(found).first(nearer), [&](auto* known) {
        return hasName(property, known->name) ||
               (!known->redefined.empty() && hasName(property, known->redefined));
      });
      if (!isReplaced) found.push_back(&property);
    }
  }
  return found;
}

std::vector<const metamodel::Property*> initialPropertiesOf(const metamodel::Class& entry) {
  std::vector<const metamodel::Property*> initial = metaPropertiesOf(entry);
  std::erase_if(initial, [](const metamodel::Property* property) {
    return property->multiplicity != metamodel::Multiplicity::One || property->isPreset;
  });
  return initial;
}

Shape::Shape(const metamodel::Class& entry)
    : entry_(entry),
      mutableName_(K2T::scriptName(entry)),
      immutableName_(K2T::scriptName(entry, "Immutable")),
      ancestry_(ancestryOf(entry)) {
  std::vector<const metamodel::Class*> seen, owners;
  collectFromTop(entry, seen, owners);
  for (const metamodel::Class* owner : owners)
    for (const metamodel::Property& property : owner->properties) {
      const auto redefined =
          std::find_if(definitions_.rbegin(), definitions_.rend(), [&](auto& known) {
            return !property.redefined.empty() && hasName(*known.property, property.redefined);
          });
      const bool isNew = redefined == definitions_.rend();
      if (isNew && (property.isMetaOnly || property.derivation == metamodel::Derivation::Owner))
        continue;
      const unsigned slot = isNew ? slotCount() : redefined->slot;
      if (std::ranges::any_of(definitions_, [&](const Definition& known) {
            return known.slot != slot && hasName(property, known.property->name);
          }))
        throw Exception("'" + K2T::scriptName(entry) + "' has two properties '" +
                        std::string(property.name) + "'");
      if (isNew)
        slots_.push_back(property);
      else if (isNarrower(property, slots_[slot]))
        slots_[slot] = property;
      else
        throw Exception("'" + K2T::scriptName(*owner) + "' narrows '" +
                        std::string(property.redefined) +
                        "' to values that the inherited property doesn't take");
      definitions_.push_back({&property, slot});
    }
  for (const metamodel::Property* property : initialPropertiesOf(entry))
    initialSlots_.push_back(slotOf(*property));
  if (slots_.size() > maxSlots)
    throw Exception("'" + std::string(entry.name) + "' has too many properties");
  if (initialSlots_.size() > maxInitialValues)
    throw Exception("'" + std::string(entry.name) +
                    "' has too many properties of exactly one value: make some `preset`");
  for (const metamodel::Property& property : slots_) sources_.push_back(findSources(property));
}

std::uint64_t Shape::findSources(const metamodel::Property& derived) const {
  std::uint64_t sources = 0;
  if (derived.derivation != metamodel::Derivation::Union) return sources;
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
    for (metamodel::Property& property : shape->slots_) property.name = {};
  }
  shapes.erase(found);
}

bool Shape::isKindOf(const metamodel::Class& other) const {
  return std::ranges::find(ancestry_, &other) != ancestry_.end();
}

unsigned Shape::slotOf(const metamodel::Property& property) const {
  for (const Definition& known : definitions_)
    if (known.property == &property) return known.slot;
  throw Exception("'" + std::string(mutableName_.text()) + "' has no property '" +
                  std::string(property.name) + "'");
}

std::optional<unsigned> Shape::findSlot(std::string_view name) const {
  for (const Definition& known : definitions_)
    if (known.property->name == name) return known.slot;
  return {};
}

}  // namespace K2T
