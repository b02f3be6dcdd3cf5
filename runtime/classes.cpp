#include "runtime/classes.h"

#include <memory>
#include <string>

#include "platform/kernel/extensions.h"
#include "platform/kernel/metamodel.h"
#include "runtime/class_description.h"
#include "runtime/class_methods.h"
#include "runtime/collections.h"
#include "runtime/creation.h"
#include "runtime/properties.h"

namespace K2T::mi {

namespace {

/// What the two views of a class have in common.
class ViewWrapper : public ClassMetaData {
 public:
  ViewWrapper(const metamodel::Class& entry, std::string_view name)
      : ClassMetaData(name, ""), entry_(entry) {}

 protected:
  Vocabulary vocabulary(bool isImmutable) const {
    const hobs::Name mutableName = scriptName(entry_);
    const hobs::Name immutableName = scriptName(entry_, "Immutable");
    Vocabulary names;
    names.define(T::Self, isImmutable ? immutableName : mutableName)
        .define(T::Mutable, mutableName)
        .define(T::Immutable, immutableName)
        .define(T::MetaProperty, scriptName(entry_, "", "MetaProperty"));
    return names;
  }
  void declareSuperclasses(hobs::HOBClass& hostClass, std::string_view prefix) const {
    for (const metamodel::Class* above : entry_.superclasses)
      hostClass.addSuperClass(scriptName(*above, prefix));
  }

  const metamodel::Class& entry_;
};

class ImmutableWrapper final : public ViewWrapper {
 public:
  using ViewWrapper::ViewWrapper;

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient* client) override {
    declareSuperclasses(*hostClass, "Immutable");
    const Vocabulary names = vocabulary(true);
    addClassMethods(*hostClass, firstImmutable, entry_, names);
    for (const metamodel::Property& property : entry_.properties) {
      if (property.isWithdrawn) hostClass->withdrawProperty(property.name);
      if (!property.isMetaOnly) hostClass->addProperty(makeProperty(property));
    }
    HobsExtensionsRegistry::instance().executeNonConstCallbacks(names[T::Mutable], hostClass,
                                                                client);
    addClassMethods(*hostClass, lastImmutable, entry_, names);
  }
};

/// The mutable view inherits its properties from the read-only one.
class MutableWrapper final : public ViewWrapper {
 public:
  using ViewWrapper::ViewWrapper;

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) override {
    const Vocabulary names = vocabulary(false);
    hostClass->addSuperClass(names[T::Immutable]);
    declareSuperclasses(*hostClass, "");
    if (entry_.creation == metamodel::concrete) addConstructors(*hostClass, entry_);
    addClassMethods(*hostClass, firstMutable, entry_, names);
    addQueries(*hostClass, entry_);
    addClassMethods(*hostClass, lastMutable, entry_, names);
  }
};

/// Its objects are no kernel objects; each goes with its host object.
class MetaPropertyWrapper final : public hobs::factory::HobsFactoryClassInfo {
 public:
  MetaPropertyWrapper(const metamodel::Class& entry, std::string_view name)
      : HobsFactoryClassInfo(name, "This class has static methods to access meta properties"),
        entry_(entry) {}

  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) override {
    for (const ListedProperty& property : metaPropertiesOf(entry_))
      addMetaProperty(*hostClass, property);
  }
  void handleReleasedHook(void*, hobs::factory::basic::Identity* native) const noexcept override {
    delete static_cast<MetaProperty*>(native);
  }

 private:
  const metamodel::Class& entry_;
};

}  // namespace

void registerClasses(hobs::HOBPackage* package, const metamodel::Class& entry) {
  if (!package) return;
  const std::string name(entry.name), immutableName = "Immutable" + name;
  package->addClass(std::make_unique<ImmutableWrapper>(entry, immutableName));
  package->addClass(std::make_unique<MutableWrapper>(entry, name));
  package->addClass(std::make_unique<MetaPropertyWrapper>(entry, name + "MetaProperty"));

  const auto add = [&](Collection collection, const char* ofMutables, const char* ofImmutables) {
    package->addClass(
        std::make_unique<CollectionWrapper>(collection, Elements{entry}, name, ofMutables));
    package->addClass(std::make_unique<CollectionWrapper>(collection, Elements{entry, true},
                                                          immutableName, ofImmutables));
  };
  const char* const changing = "A sequence whose values can be changed";
  const char* const fixed = "A sequence whose values cannot be changed";
  add(Collection::Sequence, changing, changing);
  add(Collection::ImmutableSequence, fixed, fixed);
  // The texts of the iterators speak of the elements, not of the sequence.
  const char* const modifiable = "An iterator for traversing a modifiable list";
  const char* const nonModifiable = "An iterator for traversing a non-modifiable list";
  add(Collection::Iterator, modifiable, nonModifiable);
  add(Collection::ImmutableIterator, modifiable, nonModifiable);
}

}  // namespace K2T::mi
