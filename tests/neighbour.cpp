// Another library that builds on the module's enumerations. It links only if the module exports all
// that its headers use.
#include "packages/common/common.h"
#include "runtime/typed_enumerations.h"

using Kestrix::metamodel::orvanta::common::ArxmlFilePackagingKind;

/// How many different literals there are in a sequence that was given one of them twice.
extern "C" int countLiterals(K2T::Model& model) {
  using Literals = K2T::mi::SequenceWrapper<ArxmlFilePackagingKind>;
  const auto literals = Literals::makeUniqueWithModel(model);
  for (int code : {1, 0, 1}) Literals::insert(literals.get(), 1, {code});
  return literals->size();
}

extern "C" std::unique_ptr<hobs::HOBClassInfo> describeIterator() {
  return std::make_unique<K2T::mi::IteratorWrapper<ArxmlFilePackagingKind>>();
}

extern "C" bool setPackaging(K2T::Element& root, unsigned slot, hobs::HOBValue literal) {
  return K2T::mi::PropHelper<ArxmlFilePackagingKind>::boxAndSet(root, slot, literal);
}
