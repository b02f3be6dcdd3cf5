// What the module publishes, for tests that try all of it.
#pragma once

#include <string>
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

/// The literals of an enumeration, in the order of their codes; none for any other class.
inline std::vector<std::string> literalsOf(const hobs::HOBClass& declaring) {
  std::vector<std::string> literals;
  for (const auto& method : declaring.methods()) {
    const hobs::HOBMethodSignature& signature = method->getMethodSignature();
    if (method->isStatic() && signature.arguments.empty() &&
        signature.result == declaring.getClassName())
      literals.emplace_back(method->getName());
  }
  return literals;
}
