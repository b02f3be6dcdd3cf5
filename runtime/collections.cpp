/*
 * Lets scripts use kernel sequences and iterators. A `CollectionWrapper` declares one script class
 * from the method tables here and hands `elementType_` to the methods as their target, so it must
 * outlive them. When a script calls a method, the `unbox` specializations check the sequence or
 * iterator against that type and a handler does the work. `boxItem` turns words into host values,
 * and `changeWith` goes the other way. That is how the same handlers serve lists of elements,
 * texts and literals.
 */
#include "runtime/collections.h"

#include <string>

#include "platform/host/class.h"
#include "platform/kernel/errors.h"
#include "platform/kernel/metamodel.h"
#include "runtime/methods.h"

namespace K2T::mi {

namespace {

// Both types are given as names of script classes, so for a list of texts the message says
// `K2T.SequenceOfString`.
[[noreturn]] void throwOtherValues(const metamodel::Type& expected, const metamodel::Type& found) {
  const auto name = [](const metamodel::Type& type) {
    return std::string(nameOf(Collection::Sequence, {type}).text());
  };
  throw Exception("A " + name(expected) + " was expected, not a " + name(found));
}

const ElementType& elementTypeOf(const Invoker& invoker) {
  return *static_cast<const ElementType*>(invoker.target);
}

}  // namespace

Sequence& checkSequence(Sequence* sequence, const metamodel::Type& type) {
  check(sequence, "k2t/kernel/containers/sequence/SequenceRef", 108,
        "Cannot access NULL sequence. Use MakeSequence to create sequences."
        "See testSequenceCreation in k2t/kernel/unittest/sequence_tests.");
  // The elements' class doesn't matter: elements of all classes are kept and read in the same way.
  const metamodel::Type& own = sequence->type();
  // The enumeration is compared as well because lists of two enumerations have the same kind, yet
  // one code can mean a different literal in each.
  if (own.kind != type.kind || own.enumeration != type.enumeration) [[unlikely]]
    throwOtherValues(type, own);
  return *sequence;
}

// The sequence behind the iterator is checked too, since `item` reads its words by the type that
// the script class expects.
Iterator& checkIterator(Iterator* iterator, const metamodel::Type& type) {
  check(iterator, "k2t/kernel/containers/iterator/Iterator", 85, nullReference);
  checkSequence(&iterator->sequence(), type);
  return *iterator;
}

// Handlers that take a `Sequence&` or an `Iterator&` get it through these two, so they can rely on
// it being non-null and holding the right kind of value. The specializations must stand before the
// tables below, whose `invoke` entries use them.
template <>
Sequence& unbox(const Invoker& invoker, Arguments& left) {
  return checkSequence(unbox<Sequence*>(invoker, left), elementTypeOf(invoker).type);
}
template <>
Iterator& unbox(const Invoker& invoker, Arguments& left) {
  return checkIterator(unbox<Iterator*>(invoker, left), elementTypeOf(invoker).type);
}

namespace {

HOBValue boxItem(const Invoker& invoker, Word word) {
  // A word doesn't record what it holds, so the element type alone decides how its bits are read:
  // as a text, as the code of a literal, or else as a pointer to an element.
  const ElementType& element = elementTypeOf(invoker);
  if (element.type.kind == metamodel::ValueKind::Text)
    return HOBValue::of(hvCreateString_UTF16(textOf(word)));
  if (element.type.kind == metamodel::ValueKind::Enumeration)
    return boxLiteral(*element.type.enumeration, word.as<std::int32_t>(), invoker.resultType);
  return announceObjectBinding({word.as<Element*>(), element.isImmutable}, invoker.resultType);
}

/// Calls `change` with a value from a script, converted for the sequence. An error names the
/// property.
template <class Change>
auto changeWith(Sequence& sequence, HOBValue value, Change change) {
  // Conversion and change both run inside `withErrorsNaming`, so a value of the wrong type is
  // reported with the property, just like a refusal by the sequence. If the conversion throws,
  // `change` isn't called and the sequence stays as it was.
  return withErrorsNaming(sequence.propertyName(), [&] {
    // `unboxValue` would take an empty value for the first literal.
    if (sequence.type().kind == metamodel::ValueKind::Enumeration && refersToNothing(value))
      throw Exception("A literal was expected, not an empty value");
    return change(unboxValue(sequence.type(), value));
  });
}
void insertInto(Sequence& sequence, int place, HOBValue value, Iterator* inserted = nullptr) {
  changeWith(sequence, value,
             [&](const Input& given) { return sequence.insert(place, given, inserted); });
}

View begin(const Invoker&, Sequence& sequence) {
  // A new iterator stands at the end, which is what `end` returns, so it has to be moved to the
  // first place.
  const Ref<Iterator> first = new Iterator(sequence);
  first->moveTo(0);
  return {first, false};
}
View end(const Invoker&, Sequence& sequence) {
  // Throws if the sequence's element has been destroyed.
  sequence.size();
  return {new Iterator(sequence), false};
}
HOBValue back(const Invoker& invoker, Sequence& sequence) {
  return boxItem(invoker, sequence.back());
}
bool isEmpty(const Invoker&, Sequence& sequence) {
  return sequence.size() == 0;
}
HOBValue front(const Invoker& invoker, Sequence& sequence) {
  return boxItem(invoker, sequence.front());
}
// Scripts count places from 1, so `at(1)` reads place 0, the same value as `front`.
HOBValue at(const Invoker& invoker, Sequence& sequence, int place) {
  return boxItem(invoker, sequence.at(toZeroBased(place)));
}

void append(const Invoker&, Sequence& sequence, HOBValue value) {
  insertInto(sequence, sequence.size(), value);
}
void pushFront(const Invoker&, Sequence& sequence, HOBValue value) {
  insertInto(sequence, 0, value);
}
int removeAll(const Invoker&, Sequence& sequence, HOBValue value) {
  return changeWith(sequence, value, [&](const Input& given) { return sequence.removeAll(given); });
}

/// Changes a sequence and returns an iterator. The iterator's host object is made first: once the
/// sequence has changed, nothing may fail.
template <class Change>
HOBValue answerIterator(const Invoker& invoker, const Ref<Iterator>& answer, Change change) {
  // If `change` throws, `release` isn't reached: `result` still owns the prepared object, and the
  // script gets only the error.
  PreparedResult result(announceObjectBinding({answer, false}, invoker.resultType).array());
  change();
  return HOBValue::of(result.release());
}

HOBValue eraseAt(const Invoker& invoker, Sequence& sequence, Iterator& at) {
  const int place = at.placeIn(sequence);
  // `behind` steps on while the value still exists: when place 2 is erased, it already stands at
  // the value from place 3, which is then the answer. It is a clone, so this step doesn't move the
  // script's own iterator.
  const Ref<Iterator> behind = at.clone();
  behind->next();
  return answerIterator(invoker, behind, [&] { sequence.erase(place); });
}
HOBValue eraseRange(const Invoker& invoker, Sequence& sequence, Iterator& first, Iterator& last) {
  // The range is half open: places 1 and 4 erase the values at 1, 2 and 3. The value at `last`
  // stays, so a clone of `last` is the answer.
  const int begin = first.placeIn(sequence), end = last.placeIn(sequence);
  return answerIterator(invoker, last.clone(), [&] { sequence.erase(begin, end); });
}
void erase(const Invoker&, Sequence& sequence, int place) {
  sequence.erase(toZeroBased(place));
}
HOBValue insertAt(const Invoker& invoker, Sequence& sequence, Iterator& at, HOBValue value) {
  const int place = at.placeIn(sequence);
  const Ref<Iterator> inserted = at.clone();
  // The value is converted within the change, after the host object for `inserted` has been made,
  // so a wrong value ends in an error before the sequence is touched. The insertion gets that same
  // iterator, so the object already prepared for the script is the one it can set.
  return answerIterator(invoker, inserted,
                        [&] { insertInto(sequence, place, value, inserted.get()); });
}
void insert(const Invoker&, Sequence& sequence, int place, HOBValue value) {
  insertInto(sequence, toZeroBased(place), value);
}
// The place is converted inside `changeWith`, after the value. Unlike in `insert`, an error about
// the place therefore names the property, and an error about the value comes first.
void replace(const Invoker&, Sequence& sequence, int place, HOBValue value) {
  changeWith(sequence, value,
             [&](const Input& given) { sequence.replace(toZeroBased(place), given); });
}

template <bool isUnique>
View make(const Invoker& invoker, Model* model) {
  const metamodel::Type& type = elementTypeOf(invoker).type;
  // Texts and literals belong to no model.
  if (!model && type.classEntry) throw Exception("A sequence can't be made without a model");
  // A list of texts or literals made without a model gets a new model of its own, which `home`
  // keeps alive while the sequence is made.
  const Ref<Model> home = model ? model : new Model;
  return {new Sequence(*home, type, isUnique), false};
}

View clone(const Invoker&, Iterator& iterator) {
  return {iterator.clone(), false};
}
bool ne(const Invoker&, Iterator& one, Iterator& other) {
  return !one.isAt(other);
}
HOBValue item(const Invoker& invoker, Iterator& iterator) {
  return boxItem(invoker, iterator.item());
}

using namespace type;

// Both iterator classes get this table, as stepping changes only the iterator and not the list.
constexpr Method iteratorMethods[] = {
    withReceiver("clone", iterator, {iterator}, invoke<clone>),
    {"eq", 0, logical, iterator, {iterator}, invoke<&Iterator::isAt>},
    {"ne", 0, logical, iterator, {iterator}, invoke<ne>},
    withReceiver("getNext", noResult, {iterator}, invoke<&Iterator::next>),
    withReceiver("getPrev", noResult, {iterator}, invoke<&Iterator::previous>),
    {"item", 0, element, iterator, {}, invoke<item>},
};

constexpr Method immutableSequenceMethods[] = {
    {"begin", 0, iterator, sequence, {}, invoke<begin>},
    {"end", 0, iterator, sequence, {}, invoke<end>},
    {"back", 0, element, sequence, {}, invoke<back>},
    {"isEmpty", 0, logical, sequence, {}, invoke<isEmpty>},
    {"front", 0, element, sequence, {}, invoke<front>},
    {"size", 0, integer, sequence, {}, invoke<&Sequence::size>},
    withReceiver("at", element, {sequence, integer}, invoke<at>),
};

// The reading methods are repeated from the immutable class because `iterator` stands for another
// name here: `begin` returns the mutable iterator class. The overloads of `erase` and `insert`
// that take an iterator answer with one; those that take a place return nothing.
constexpr Method sequenceMethods[] = {
    {"append", 0, noResult, sequence, {element}, invoke<append>},
    {"clear", 0, noResult, sequence, {}, invoke<&Sequence::clear>},
    {"pop_back", 0, noResult, sequence, {}, invoke<&Sequence::popBack>},
    {"pop_front", 0, noResult, sequence, {}, invoke<&Sequence::popFront>},
    {"push_back", 0, noResult, sequence, {element}, invoke<append>},
    {"push_front", 0, noResult, sequence, {element}, invoke<pushFront>},
    {"removeAll", 0, integer, sequence, {element}, invoke<removeAll>},
    {"begin", 0, iterator, sequence, {}, invoke<begin>},
    {"end", 0, iterator, sequence, {}, invoke<end>},
    {"erase", 0, iterator, sequence, {iterator}, invoke<eraseAt>},
    {"erase", 0, iterator, sequence, {iterator, iterator}, invoke<eraseRange>},
    withReceiver("erase", noResult, {sequence, integer}, invoke<erase>),
    {"insert", 0, iterator, sequence, {iterator, element}, invoke<insertAt>},
    withReceiver("insert", noResult, {sequence, integer, element}, invoke<insert>),
    withReceiver("replace", noResult, {sequence, integer, element}, invoke<replace>),
    {"back", 0, element, sequence, {}, invoke<back>},
    {"isEmpty", 0, logical, sequence, {}, invoke<isEmpty>},
    {"front", 0, element, sequence, {}, invoke<front>},
    {"size", 0, integer, sequence, {}, invoke<&Sequence::size>},
    withReceiver("at", element, {sequence, integer}, invoke<at>),
    {"make", 0, sequence, noReceiver, {immutableModel}, invoke<make<false>>},
    {"make", 0, sequence, noReceiver, {model}, invoke<make<false>>},
    {"makeUnique", 0, sequence, noReceiver, {immutableModel}, invoke<make<true>>},
    {"makeUnique", 0, sequence, noReceiver, {model}, invoke<make<true>>},
};

}  // namespace

// For `Port` this gives `SequenceOfPort`, `ImmutableSequenceOfPort`, `PortIterator` and
// `PortImmutableIterator`. An immutable element brings its own prefix, as in
// `SequenceOfImmutablePort`.
std::string nameOf(Collection collection, const std::string& name) {
  switch (collection) {
    case Collection::Sequence:
      return "SequenceOf" + name;
    case Collection::ImmutableSequence:
      return "ImmutableSequenceOf" + name;
    case Collection::Iterator:
      return name + "Iterator";
    case Collection::ImmutableIterator:
      return name + "ImmutableIterator";
  }
  return {};
}

hobs::Name nameOf(Collection collection, const ElementType& element) {
  const bool isText = element.type.kind == metamodel::ValueKind::Text;
  const hobs::Name name = isText ? "K2T.String" : typeNameOf(element.type, element.isImmutable);
  // Only the short name changes and the scope stays in front, so `K2T.String` becomes
  // `K2T.StringIterator`.
  return std::string(name.scope()) + "." + nameOf(collection, std::string(name.shortName()));
}

const char* CollectionWrapper::getDescription() const {
  if (!elementType_.type.classEntry) return "";
  if (collection_ == Collection::Sequence) return "A sequence whose values can be changed";
  if (collection_ == Collection::ImmutableSequence)
    return "A sequence whose values cannot be changed";
  // Iterators are described by whether their elements can be changed, not by whether the list can.
  return elementType_.isImmutable ? "An iterator for traversing a non-modifiable list"
                                  : "An iterator for traversing a modifiable list";
}

// For a class `P` derived from `A`, `SequenceOfP` gets `ImmutableSequenceOfP` and `SequenceOfA`,
// while `ImmutableSequenceOfP` gets `ImmutableSequenceOfImmutableP` and `ImmutableSequenceOfA`.
void CollectionWrapper::declareSuperclasses(hobs::HOBClass& hostClass) const {
  const auto declare = [&](Collection collection, const ElementType& element) {
    hostClass.addSuperClass(nameOf(collection, element));
  };
  if (collection_ == Collection::Iterator) declare(Collection::ImmutableIterator, elementType_);
  if (collection_ == Collection::Sequence) declare(Collection::ImmutableSequence, elementType_);
  const bool isSequence =
      collection_ == Collection::Sequence || collection_ == Collection::ImmutableSequence;
  // Iterators stop here, so `PIterator` doesn't inherit from `AIterator`. Lists of texts or
  // literals stop too, as they have no class entry whose superclasses could be followed.
  if (!isSequence || !elementType_.type.classEntry) return;
  // A read-only list of elements also is one of read-only elements.
  if (collection_ == Collection::ImmutableSequence && !elementType_.isImmutable)
    declare(collection_, {elementType_.type, true});
  for (const metamodel::Class* above : elementType_.type.classEntry->superclasses)
    declare(collection_, {*above, elementType_.isImmutable});
}

void CollectionWrapper::initializeClass(hobs::HOBClass* hostClass, const hobs::HOBClient*) {
  declareSuperclasses(*hostClass);
  const bool isMutable = collection_ == Collection::Sequence || collection_ == Collection::Iterator;
  // The tables name types by placeholders, which get their meaning here. `begin` thus returns
  // `PIterator` in `SequenceOfP` but `PImmutableIterator` in `ImmutableSequenceOfP`.
  const Vocabulary names{
      {element, typeNameOf(elementType_.type, elementType_.isImmutable)},
      {sequence,
       nameOf(isMutable ? Collection::Sequence : Collection::ImmutableSequence, elementType_)},
      {iterator,
       nameOf(isMutable ? Collection::Iterator : Collection::ImmutableIterator, elementType_)}};
  const auto add = [&](std::span<const Method> methods) {
    addMethods(*hostClass, methods, names, &elementType_);
  };
  if (collection_ == Collection::Sequence)
    add(sequenceMethods);
  else if (collection_ == Collection::ImmutableSequence)
    add(immutableSequenceMethods);
  else
    add(iteratorMethods);
}

}  // namespace K2T::mi
