// What the module publishes, for tests that try all of it.
#pragma once

#include <type_traits>
#include <vector>

#include "packages/all_packages.h"
#include "platform/host/package.h"

/// How many packages `Kestrix.metamodel.orvanta` has.
inline constexpr auto packageCount = std::extent_v<decltype(Kestrix::metamodel::orvanta::packages)>;

/// The script classes of `Kestrix.metamodel.orvanta`, then those of each package directly below it,
/// in the order in which they were published.
inline std::vector<const hobs::HOBClass*> publishedClasses() {
  std::vector<const hobs::HOBClass*> all;
  const auto add = [&](const hobs::HOBPackage& package) {
    for (const auto& listed : package.classes())
      all.push_back(&hobs::HOBClass::get(listed->getClassName()));
  };
  const hobs::HOBPackage& root = *hobs::HOBPackage::find("Kestrix.metamodel.orvanta");
  add(root);
  for (const hobs::HOBPackage* below : root.subPackages())
    add(*hobs::HOBPackage::find(below->name()));
  return all;
}
