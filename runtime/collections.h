// The script classes of sequences and iterators. One set of methods serves them all, whatever the
// elements are.
#pragma once

#include <algorithm>
#include <string_view>

#include "metamodel/property.h"
#include "platform/host/name.h"
#include "platform/kernel/sequence.h"
#include "runtime/class_description.h"

namespace K2T::mi {

/// What a sequence has in it, and in which view scripts get it.
struct ElementType {
  metamodel::Type type;
  bool isImmutable = false;
};

/// Scripts count places from 1. All that lie before the first one are as wrong as 0 is.
inline int toZeroBased(int place) {
  return std::max(place, 0) - 1;
}

// What a call works on, given that its values are of the type; an error when there is none, or when
// they are of another one.
Sequence& checkSequence(Sequence* sequence, const metamodel::Type& type);
Iterator& checkIterator(Iterator* iterator, const metamodel::Type& type);

enum class Collection { Sequence, ImmutableSequence, Iterator, ImmutableIterator };
/// In the order in which they are registered.
inline constexpr Collection collections[] = {Collection::Sequence, Collection::ImmutableSequence,
                                             Collection::Iterator, Collection::ImmutableIterator};

/// What signatures call the type of an element.
hobs::Name nameOf(const ElementType& element);
/// The script class of a collection. It is called after the elements'.
hobs::Name nameOf(Collection collection, const ElementType& element);
/// The same without packages.
std::string nameOf(Collection collection, const std::string& elementName);

/// Describes one sequence or iterator class.
class CollectionWrapper : public ClassMetaData {
 public:
  CollectionWrapper(Collection collection, const ElementType& element, std::string_view elementName)
      : ClassMetaData(nameOf(collection, std::string(elementName)), ""),
        collection_(collection),
        elementType_(element) {}

  const char* getDescription() const override;
  void initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient* client) override;

 private:
  void declareSuperclasses(hobs::HOBClass& hostClass) const;

  Collection collection_;
  ElementType elementType_;
};

}  // namespace K2T::mi
