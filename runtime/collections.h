// The script classes of sequences and iterators. One set of methods serves them all, whatever is in
// the sequences.
#pragma once

#include <algorithm>
#include <string_view>

#include "metamodel/property.h"
#include "platform/host/name.h"
#include "platform/kernel/sequence.h"
#include "runtime/class_description.h"

namespace K2T::mi {

/// The type of a sequence's elements, and the view in which scripts get them.
struct ElementType {
  metamodel::Type type;
  bool isImmutable = false;
};

/// Scripts count places from 1. All that are less become -1, which is out of bounds.
inline int toZeroBased(int place) {
  return std::max(place, 0) - 1;
}

// The sequence or iterator itself. An error if it is null, or has values of another type.
Sequence& checkSequence(Sequence* sequence, const metamodel::Type& type);
Iterator& checkIterator(Iterator* iterator, const metamodel::Type& type);

enum class Collection { Sequence, ImmutableSequence, Iterator, ImmutableIterator };
/// All collections, in the order of registration.
inline constexpr Collection collections[] = {Collection::Sequence, Collection::ImmutableSequence,
                                             Collection::Iterator, Collection::ImmutableIterator};

/// The script class of a collection, which is called after its elements: "port.SequenceOfPort".
hobs::Name nameOf(Collection collection, const ElementType& element);
/// The same without packages: "SequenceOfPort".
std::string nameOf(Collection collection, const std::string& elementName);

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
