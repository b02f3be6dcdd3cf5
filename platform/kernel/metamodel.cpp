/*
 * Keeps the list of package tables that the lookups search. A `Metamodel` adds its tables when it
 * is made and takes them out when it ends. The lookups go through the packages in the order in
 * which they were added, so the first match counts.
 */
#include "platform/kernel/metamodel.h"

#include <algorithm>
#include <vector>

#include "platform/host/text.h"
#include "platform/kernel/errors.h"
#include "platform/kernel/shape.h"

namespace K2T {

namespace {

std::vector<const metamodel::PackageTable*> knownPackages;

}  // namespace

Metamodel::Metamodel(std::span<const metamodel::PackageTable* const> packages)
    : packages_(packages) {
  knownPackages.insert(knownPackages.end(), packages.begin(), packages.end());
}

Metamodel::~Metamodel() {
  for (const metamodel::PackageTable* package : packages_) {
    // A table that two `Metamodel` objects list stands here twice; this removes one of the
    // entries.
    knownPackages.erase(std::ranges::find(knownPackages, package));
    for (const metamodel::Type& type : package->types)
      if (type.classEntry) Shape::forget(*type.classEntry);
  }
}

const metamodel::Class* Metamodel::findClass(std::string_view name) {
  // `a.port.Port` splits into package `a.port` and class `Port`; a name without a dot finds
  // nothing.
  const auto dot = name.rfind('.');
  if (dot == std::string_view::npos) return nullptr;
  const std::string_view packageName = name.substr(0, dot);
  for (const metamodel::PackageTable* package : knownPackages) {
    if (packageName != package->name && packageName != package->shortName()) continue;
    for (const metamodel::Type& type : package->types)
      if (type.classEntry && type.classEntry->name == name.substr(dot + 1)) return type.classEntry;
  }
  return nullptr;
}

// Offers concrete classes only, with the short package names that `findClass` accepts too.
std::string Metamodel::suggestClass(std::string_view name) {
  std::vector<std::string> names;
  for (const metamodel::PackageTable* package : knownPackages)
    for (const metamodel::Type& type : package->types)
      if (type.classEntry && type.classEntry->creation == metamodel::concrete)
        names.emplace_back(package->shortName()).append(".").append(type.classEntry->name);
  return hobs::suggest(name, {names.begin(), names.end()});
}

// Compares entries by address, so that types of the same name in two packages stay apart. With
// `before` as `Immutable`, class `Port` in package `a.port` gives `a.port.ImmutablePort`.
std::string scriptName(const metamodel::Type& type, std::string_view before,
                       std::string_view after) {
  const std::string_view name = type.classEntry ? type.classEntry->name : type.enumeration->name;
  for (const metamodel::PackageTable* package : knownPackages)
    for (const metamodel::Type& known : package->types)
      if (known.classEntry == type.classEntry && known.enumeration == type.enumeration)
        return std::string(package->name).append(".").append(before).append(name).append(after);
  throw Exception("'" + std::string(name) +
                  "' is in no package: a `PackageTable` has to list it, and a `K2T::Metamodel` has "
                  "to know that table");
}

}  // namespace K2T
