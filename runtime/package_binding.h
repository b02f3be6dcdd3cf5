// How a metamodel package becomes a script package.
#pragma once

#include "metamodel/tables.h"
#include "platform/host/package.h"

namespace K2T::mi {

/// One script package: described to the host at once, filled when a script first needs it.
class PackageBinding {
 public:
  using Work = void (*)(hobs::HOBPackage* package);

  /// `contents` is what the package holds besides its types.
  constexpr explicit PackageBinding(const metamodel::PackageTable& entry, Work contents = nullptr)
      : entry_(entry), contents_(contents) {}

  /// The package that the host made for this one; null until the host has loaded it.
  hobs::HOBPackage* hostPackage() const { return hostPackage_; }
  /// Adds the package's description to the package above it, unless the host has it.
  void initialize();
  /// Registers what the package holds.
  void staticInitialize(hobs::HOBPackage* package) const;

 private:
  class Description;

  const metamodel::PackageTable& entry_;
  const Work contents_;
  hobs::HOBPackage* hostPackage_ = nullptr;
  bool isDescribed_ = false;
};

}  // namespace K2T::mi
