// The metamodels whose tables the kernel works with.
#pragma once

#include <span>
#include <string>

#include "metamodel/tables.h"

namespace K2T {

/// Makes the packages of a library known to the kernel, as long as this object exists.
class Metamodel {
 public:
  explicit Metamodel(std::span<const metamodel::PackageTable* const> packages);
  ~Metamodel();
  Metamodel(const Metamodel&) = delete;
  Metamodel& operator=(const Metamodel&) = delete;

  /// The class of this script name, in which only the last package is needed: "port.Port". Null if
  /// there is none. The class lasts as long as the library that has its table.
  static const metamodel::Class* findClass(std::string_view name);

  /// For a name that is no class, ". Did you mean 'port.ClientPort'?", or empty.
  static std::string suggestClass(std::string_view name);

 private:
  std::span<const metamodel::PackageTable* const> packages_;
};

/// The script name of a class or enumeration, with `before` and `after` around the last part. An
/// error if its package doesn't list it.
std::string scriptName(const metamodel::Type& type, std::string_view before = "",
                       std::string_view after = "");

}  // namespace K2T
