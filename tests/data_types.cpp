// A library with classes of its own: data types, which the module leaves to others.
#include "platform/kernel/metamodel.h"
#include "runtime/package_binding.h"

namespace {

using namespace metamodel;

const Class& ValueType = *K2T::Metamodel::findClass("foundation.ValueType");
const Class& NamedElement = *K2T::Metamodel::findClass("foundation.NamedElement");

const Class Integer{"Integer", {&ValueType}, {one("Bits", integer)}};
const Class Field{"Field", {&NamedElement}, {one("Type", ValueType)}};
const Class Record{"Record", {&ValueType}, {parts("Fields", Field)}};
const PackageTable package{"dataTypes", {Integer, Field, Record}};

const PackageTable* const packages[] = {&package};
const K2T::Metamodel known(packages);
K2T::mi::PackageBinding binding(package);

}  // namespace

/// Publishes the package "dataTypes" to the host.
extern "C" void publishDataTypes() {
  binding.initialize();
}
