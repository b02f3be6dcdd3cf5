#include "platform/kernel/model.h"

#include <new>

#include "platform/host/utilities.h"
#include "platform/kernel/assertions.h"

namespace K2T {

namespace {

constexpr std::size_t elementsPerBlock = 256;

std::uint64_t newestDeviant = 0;

}  // namespace

hobs::Name Model::getHobsName(bool immutable) const {
  static const hobs::Name names[] = {"K2T.Model", "K2T.ImmutableModel"};
  return names[immutable];
}

Model::Model() noexcept : ReferenceCountingIntf(theKind), deviant_(++newestDeviant) {}

Model::~Model() {
  ModelCache::instance().forget(*this);
  while (elementCount_ > 0) removeNewest();
}

Element* Model::place(std::size_t index) const {
  return reinterpret_cast<Element*>(blocks_[index / elementsPerBlock].get()) +
         index % elementsPerBlock;
}

Ref<Element> Model::create(const metamodel::Class& entry, std::span<const InitialValue> values) {
  DeviantAssertions::assertWritable(*this);
  const Shape& shape = Shape::of(entry);
  for (const InitialValue& value : values)
    if (value.property->type.kind == metamodel::ValueKind::Reference)
      if (const auto* target = value.word.as<Element*>())
        checkFits(*value.property->type.classEntry, *this, *target);

  if (elementCount_ == blocks_.size() * elementsPerBlock)
    blocks_.push_back(
        std::make_unique_for_overwrite<std::byte[]>(elementsPerBlock * sizeof(Element)));
  auto* made = new (place(elementCount_++)) Element(*this, shape);
  try {
    made->initialize(values);
  } catch (...) {
    removeNewest();
    throw;
  }
  return made;
}

void Model::removeNewest() noexcept {
  place(--elementCount_)->~Element();
}

const std::u16string* Model::keep(std::u16string_view text) {
  return &*texts_.emplace(text).first;
}

void Model::setUri(const std::u16string& uri) {
  if (ModelCache& cache = ModelCache::instance(); cache.find(uri_) == this)
    cache.bindModel(uri, *this);
  else
    uri_ = uri;
}

ModelCache& ModelCache::instance() {
  static ModelCache& cache = makeLasting<ModelCache>();
  return cache;
}

std::u16string ModelCache::getNextAvailableModelUri(std::u16string_view baseName) const {
  for (std::size_t number = models_.size() + 1;; ++number) {
    std::u16string uri(baseName);
    for (char digit : std::to_string(number)) uri += static_cast<char16_t>(digit);
    if (!models_.contains(uri)) return uri;
  }
}

void ModelCache::bindModel(const std::u16string& uri, Model& model) {
  std::u16string own = uri;
  models_.insert_or_assign(uri, &model);
  if (own != model.uri()) forget(model);
  model.uri_ = std::move(own);
}

Model* ModelCache::find(const std::u16string& uri) const {
  const auto found = models_.find(uri);
  return found == models_.end() ? nullptr : found->second;
}

void ModelCache::forget(const Model& model) noexcept {
  if (find(model.uri()) == &model) models_.erase(model.uri());
}

bool DeviantAssertions::sAssertionsEnabled = true;

}  // namespace K2T
