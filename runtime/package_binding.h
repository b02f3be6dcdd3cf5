// Publishes a metamodel package as a script package.
#pragma once

#include "metamodel/tables.h"
#include "platform/host/package.h"

namespace K2T::mi {

/// A script package. `initialize` describes it to the host; its classes follow when a script needs
/// them.
class PackageBinding {
 public:
  using Work = void (*)(hobs::HOBPackage* package);

  /// `contents` adds what the package has besides its types.
  constexpr explicit PackageBinding(const metamodel::PackageTable& entry, Work contents = nullptr)
      : entry_(entry), contents_(contents) {}

  /// The host's package; null until the host has loaded it.
  hobs::HOBPackage* hostPackage() const { return hostPackage_; }
  /// Adds the package's description to the package above it, unless the host has it.
  void initialize();
  /// Registers the package's classes and functions.
  void staticInitialize(hobs::HOBPackage* package) const;

 private:
  class Description;

  const metamodel::PackageTable& entry_;
  const Work contents_;
  hobs::HOBPackage* hostPackage_ = nullptr;
  bool isDescribed_ = false;
};

}  // namespace K2T::mi
