// Typed wrappers around the code that serves all enumerations, for native libraries that link
// against this one. Each is a template over an enumeration's entry.
#pragma once

#include "platform/kernel/sequence.h"
#include "runtime/enumerations.h"
#include "runtime/marshal.h"
#include "runtime/properties.h"

namespace K2T {

template <const metamodel::Enumeration& entry>
struct LiteralOf {
  std::int32_t code = 0;

  /// Always true, as for scripts.
  bool isValid() const { return true; }
};

namespace mi {

// The class descriptions of an enumeration's collections. Places count from 1, as scripts count.

template <const metamodel::Enumeration& entry>
class ImmutableSequenceWrapper : public EnumerationCollectionWrapper {
 public:
  ImmutableSequenceWrapper() : ImmutableSequenceWrapper(Collection::ImmutableSequence) {}

  static LiteralOf<entry> at(Sequence* sequence, int place) {
    return {checkSequence(sequence, entry).at(toZeroBased(place)).as<std::int32_t>()};
  }

 protected:
  explicit ImmutableSequenceWrapper(Collection collection)
      : EnumerationCollectionWrapper(collection, entry) {}
};

template <const metamodel::Enumeration& entry>
class SequenceWrapper : public ImmutableSequenceWrapper<entry> {
 public:
  SequenceWrapper() : ImmutableSequenceWrapper<entry>(Collection::Sequence) {}

  static void erase(Sequence* sequence, int place) {
    checkSequence(sequence, entry).erase(toZeroBased(place));
  }
  static void insert(Sequence* sequence, int place, LiteralOf<entry> value) {
    checkSequence(sequence, entry).insert(toZeroBased(place), {value.code, {}});
  }
  static void replace(Sequence* sequence, int place, LiteralOf<entry> value) {
    checkSequence(sequence, entry).replace(toZeroBased(place), {value.code, {}});
  }
  static Ref<Sequence> makeWithModel(Model& model) { return new Sequence(model, entry, false); }
  static Ref<Sequence> makeUniqueWithModel(Model& model) {
    return new Sequence(model, entry, true);
  }
  // A sequence changes nothing in its model, so an immutable model will do.
  static Ref<Sequence> makeWithImmutableModel(Model& model) { return makeWithModel(model); }
  static Ref<Sequence> makeUniqueWithImmutableModel(Model& model) {
    return makeUniqueWithModel(model);
  }
};

template <const metamodel::Enumeration& entry>
class ImmutableIteratorWrapper : public EnumerationCollectionWrapper {
 public:
  ImmutableIteratorWrapper() : ImmutableIteratorWrapper(Collection::ImmutableIterator) {}

  static void getNext(Iterator* iterator) { checkIterator(iterator, entry).next(); }
  static void getPrev(Iterator* iterator) { checkIterator(iterator, entry).previous(); }
  static Ref<Iterator> clone(Iterator* iterator) { return checkIterator(iterator, entry).clone(); }

 protected:
  explicit ImmutableIteratorWrapper(Collection collection)
      : EnumerationCollectionWrapper(collection, entry) {}
};

template <const metamodel::Enumeration& entry>
class IteratorWrapper : public ImmutableIteratorWrapper<entry> {
 public:
  IteratorWrapper() : ImmutableIteratorWrapper<entry>(Collection::Iterator) {}
};

/// Passes literals to scripts, and sets properties to literals.
template <const metamodel::Enumeration& entry>
class PropHelper {
 public:
  /// The host object of the literal.
  static hobs::HOBValue unboxAndReturn(LiteralOf<entry> value, const char* className) {
    return boxLiteral(entry, value.code, className);
  }
  /// Sets the property with this number, from 1, in its class. Returns false, and sets nothing, if
  /// the value is empty.
  static bool boxAndSet(Element* element, hobs::HOBValue value, const metamodel::Class& owner,
                        unsigned id) {
    return setToLiteral(entry, element, value, owner, id);
  }
};

}  // namespace mi

}  // namespace K2T
