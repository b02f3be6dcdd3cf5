// A library with classes of its own: data types, which the module leaves to others.
#include "platform/kernel/metamodel.h"
#include "runtime/package_binding.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::dataTypes {

namespace {

constexpr Class Integer{"Integer", {&foundation::ValueType}, {one("Bits", integer)}};
constexpr Class Field{"Field", {&foundation::NamedElement}, {one("Type", foundation::ValueType)}};
constexpr Class Record{"Record", {&foundation::ValueType}, {parts("Fields", Field)}};

constexpr PackageTable package{"dataTypes", {Integer, Field, Record}};
constexpr const PackageTable* packages[] = {&package};
const K2T::Metamodel known(packages);
K2T::mi::PackageBinding binding(package);

}  // namespace

/// Publishes the package to the host.
extern "C" void publishDataTypes() {
  binding.initialize();
}

}  // namespace Kestrix::metamodel::dataTypes
