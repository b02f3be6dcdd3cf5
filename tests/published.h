// What the module publishes, for tests that try all of it.
#pragma once

#include <vector>

#include "platform/host/package.h"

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
