// The script classes of an enumeration: its literals, and the collections of them.
#pragma once

#include "metamodel/tables.h"
#include "platform/host/package.h"
#include "runtime/class_description.h"
#include "runtime/collections.h"

namespace K2T::mi {

class EnumerationWrapper final : public ClassMetaData {
 public:
  explicit EnumerationWrapper(const metamodel::Enumeration& entry)
      : ClassMetaData(entry.name, "An enumeration"), entry_(entry) {}

  bool isSameAs(const Description& other) const override {
    return ClassMetaData::isSameAs(other) &&
           &entry_ == &static_cast<const EnumerationWrapper&>(other).entry_;
  }
  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient* client) override;

 private:
  const metamodel::Enumeration& entry_;
};

class EnumerationCollectionWrapper : public CollectionWrapper {
 public:
  EnumerationCollectionWrapper(Collection collection, const metamodel::Enumeration& entry);

  const char* getDescription() const override { return text_.c_str(); }

 private:
  const std::string text_;
};

/// Registers the five classes of an enumeration, globally if `package` is null.
void registerEnumerationClasses(hobs::HOBPackage* package, const metamodel::Enumeration& entry);

}  // namespace K2T::mi
