// The metamodels whose tables the kernel works with.
#pragma once

#include <span>
#include <string>

#include "metamodel/tables.h"

namespace K2T {

/// Makes the packages of a library known for as long as it is loaded.
class Metamodel {
 public:
  explicit Metamodel(std::span<const metamodel::PackageTable* const> packages);
  ~Metamodel();
  Metamodel(const Metamodel&) = delete;
  Metamodel& operator=(const Metamodel&) = delete;

  /// The package that lists the class or enumeration at this address. An error that names it if
  /// there is none.
  static const metamodel::PackageTable& packageOf(const void* entry, std::string_view name);
  /// The class whose script name is this one, with or without the root package's name; or null.
  static const metamodel::Class* findClass(std::string_view name);

  /// What to say of a name that is no class: which one that can be created may have been meant.
  static std::string suggestClass(std::string_view name);

 private:
  std::span<const metamodel::PackageTable* const> packages_;
};

/// The script name of a class or enumeration, with something put before and behind the short name.
std::string scriptName(const metamodel::Class& entry, std::string_view before = "",
                       std::string_view after = "");
std::string scriptName(const metamodel::Enumeration& entry, std::string_view before = "",
                       std::string_view after = "");

}  // namespace K2T
