/*
 * Lets one object stand for a key as long as that object exists. The `get` functions build a key
 * from the kind, the entry or element and a number, look it up with `find`, and create an object
 * if there is none. The constructor of `Keyed` enters the new object in a shared map of plain
 * pointers, which keep nothing alive, and the destructor takes it out.
 */
#include "platform/kernel/keyed.h"

#include <algorithm>
#include <map>
#include <vector>

#include "platform/host/text.h"
#include "platform/host/utilities.h"
#include "platform/kernel/errors.h"
#include "platform/kernel/metamodel.h"
#include "platform/kernel/model.h"

namespace K2T {

namespace {
auto& objects = makeLasting<std::map<Keyed::Key, Keyed*>>();
}

Keyed::Keyed(const Key& key) : ReferenceCountingIntf(key.kind), key_(key) {
  objects.emplace(key, this);
}

Keyed::~Keyed() {
  objects.erase(key_);
}

Keyed* Keyed::find(const Key& key) {
  const auto found = objects.find(key);
  return found == objects.end() ? nullptr : found->second;
}

Ref<Literal> Literal::get(const metamodel::Enumeration& enumeration, std::int32_t code) {
  // A negative code survives the unsigned number: -1 becomes 2^64 - 1, and `code` turns that into
  // -1 again.
  const Key key{theKind, &enumeration, static_cast<std::uint64_t>(code)};
  if (Keyed* known = find(key)) return static_cast<Literal*>(known);
  return new Literal(key);
}

std::string_view Literal::nameOf(const metamodel::Enumeration& enumeration, std::int32_t code) {
  const auto& names = enumeration.literals;
  // The cast makes a negative code larger than any list, so one comparison covers both ends.
  if (static_cast<std::size_t>(code) >= names.size())
    throw Exception("'" + scriptName(enumeration) + "' has no literal number " +
                    std::to_string(code));
  return names.begin()[code];
}

std::int32_t Literal::codeOf(const metamodel::Enumeration& enumeration, std::string_view name) {
  const auto& literals = enumeration.literals;
  const auto found = std::ranges::find(literals, name);
  // A literal's code is its place in the list: the third one has code 2.
  if (found != literals.end()) return static_cast<std::int32_t>(found - literals.begin());
  const std::vector<std::string_view> known(literals.begin(), literals.end());
  throw Exception("'" + scriptName(enumeration) + "' has no literal '" + std::string(name) + "'" +
                  hobs::suggest(name, known, known));
}

Ref<Meta> Meta::get(const void* entry, What what) {
  const Key key{theKind, entry, what};
  if (Keyed* known = find(key)) return static_cast<Meta*>(known);
  return new Meta(key);
}

Ref<Meta> Meta::get(const metamodel::Class& entry) {
  return get(&entry, Class);
}
Ref<Meta> Meta::get(const metamodel::Enumeration& entry) {
  return get(&entry, DataType);
}
Ref<Meta> Meta::get(const metamodel::PackageTable& entry) {
  return get(&entry, Package);
}
Ref<Meta> Meta::get(const metamodel::Property& entry) {
  return get(&entry, Property);
}

hobs::Name Meta::getHobsName(bool immutable) const {
  // Scripts can't change the metamodel, so there are no mutable classes for it.
  if (!immutable) return {};
  // In the order of `What`, whose values are the index.
  static const hobs::Name names[] = {"K2T.ImmutableClass", "K2T.ImmutableDataType",
                                     "K2T.ImmutablePackage", "K2T.ImmutableProperty"};
  return names[key().number];
}

std::string Meta::name() const {
  // `number` tells which type `what` had before it became a `void` pointer; the public overloads
  // of `get` set the two together.
  switch (static_cast<What>(key().number)) {
    case Class:
      return scriptName(*static_cast<const metamodel::Class*>(key().what));
    case DataType:
      return scriptName(*static_cast<const metamodel::Enumeration*>(key().what));
    case Package:
      return std::string(static_cast<const metamodel::PackageTable*>(key().what)->name);
    case Property:
      return metamodel::CapitalName(static_cast<const metamodel::Property*>(key().what)->name)
          .text();
  }
  return {};
}

Object Foreign::get(Element& element, const Model* seenFrom) {
  if (seenFrom == &element.model()) return &element;
  // The key has the model's number, not its address, which a later model could get. Numbers start
  // at 1, so 0 is free for no model.
  const Key key{theKind, &element, seenFrom ? seenFrom->deviant() : 0};
  if (Keyed* known = find(key)) return known;
  return new Foreign(key, element);
}

}  // namespace K2T
