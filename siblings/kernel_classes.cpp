/*
 * Adds classes for kernel objects to a host package, driven by a constant table of names,
 * superclasses and methods. Registration only creates a wrapper for each entry; superclasses and
 * methods follow when the host has the wrapper initialize its class. Collections of texts are
 * added the same way, with a wrapper of their own.
 */
#include "siblings/kernel_classes.h"

#include <initializer_list>
#include <memory>

#include "runtime/class_description.h"
#include "runtime/collections.h"
#include "runtime/methods.h"

namespace K2T::mi {

namespace {

// Gives an empty text if the object is no Meta. Each char of the name becomes one UTF-16 unit,
// which suits ASCII names.
std::u16string toString(const Invoker&, ReferenceCountingIntf* object) {
  const auto* meta = cast<Meta>(object);
  const std::string name = meta ? meta->name() : "";
  return {name.begin(), name.end()};
}

using namespace type;

constexpr Method metaMethods[] = {
    {"toString", 0, charVector, self, {}, invoke<toString>},
};

struct KernelClass {
  const char* name;
  std::initializer_list<const char*> superclasses;
  std::span<const Method> methods = {};
};

// ImmutableClass and ImmutableDataType list no methods, as they inherit toString from
// ImmutableType.
constexpr KernelClass kernelClasses[] = {
    {"ImmutableModel", {"K2T.ImmutableObject"}},
    {"Model", {"K2T.ImmutableModel", "K2T.Object"}},
    {"ImmutableFactoryObject", {"K2T.ImmutableObject"}},
    {"FactoryObject", {"K2T.ImmutableFactoryObject", "K2T.Object"}},
    {"ImmutableType", {"K2T.ImmutableObject"}, metaMethods},
    {"ImmutableClass", {"K2T.ImmutableType"}},
    {"ImmutableDataType", {"K2T.ImmutableType"}},
    {"ImmutablePackage", {"K2T.ImmutableObject"}, metaMethods},
    {"ImmutableProperty", {"K2T.ImmutableObject"}, metaMethods},
};

class KernelWrapper final : public ClassMetaData {
 public:
  explicit KernelWrapper(const KernelClass& entry) : ClassMetaData(entry.name, ""), entry_(entry) {}

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) override {
    for (const char* above : entry_.superclasses) hostClass->addSuperClass(above);
    // Binding `self` to the name of the class at hand lets several classes share metaMethods, each
    // with its own type as the receiver.
    addMethods(*hostClass, entry_.methods, {{self, hostClass->getClassName()}});
  }

 private:
  // Refers to an entry of kernelClasses, which has static storage and so outlives the wrapper.
  const KernelClass& entry_;
};

}  // namespace

void registerKernelClasses(hobs::HOBPackage* package) {
  for (const KernelClass& entry : kernelClasses)
    package->addClass(std::make_unique<KernelWrapper>(entry));
  for (Collection collection : collections)
    package->addClass(
        std::make_unique<CollectionWrapper>(collection, ElementType{metamodel::text}, "String"));
}

}  // namespace K2T::mi
