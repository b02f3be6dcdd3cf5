// What the module publishes, for tests that try all of it.
#pragma once

#include <vector>

#include "platform/host/package.h"

/// The script classes of the module's root package and of all below it, in their order.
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
