/*
 * Hands out a model's elements, shares equal texts between its sequences, and finds models by URI.
 * The memory of a destroyed element goes from `recycle` to the chain at `unused_`, where `create`
 * looks before it adds to the deque. `keepText` and `dropText` count the places of a text. The
 * cache holds plain pointers, so a model's destructor has to remove its own.
 */
#include "platform/kernel/model.h"

#include <memory>

#include "platform/host/utilities.h"

namespace K2T {

namespace {

std::uint64_t newestDeviant = 0;

}  // namespace

hobs::Name Model::getHobsName(bool immutable) const {
  static const hobs::Name names[] = {"K2T.Model", "K2T.ImmutableModel"};
  return names[immutable];
}

Model::Model() noexcept : ReferenceCountingIntf(theKind), deviant_(++newestDeviant) {}

Model::~Model() {
  ModelCache::instance().forget(*this);
}

Ref<Element> Model::create(const metamodel::Class& entry, std::span<const InitialValue> values) {
  DeviantAssertions::assertWritable(*this);
  const Shape& shape = Shape::of(entry);
  Element* made = unused_;
  if (made) {
    // Read the link first, as `owner_` goes with the old element.
    unused_ = made->owner_;
    std::destroy_at(made);
    std::construct_at(made, *this, shape);
  } else {
    made = &elements_.emplace_back(*this, shape);
  }
  try {
    made->initialize(values);
  } catch (...) {
    // Elements that became parts of this one are free again.
    for (const auto& [slot, value] : values) made->unset(slot);
    made->destroy();
    throw;
  }
  return made;
}

void Model::recycle(Element& element) noexcept {
  // Taking an element out of the middle would move others, whose addresses are in use, so only the
  // last one leaves the deque.
  if (&element == &elements_.back()) return elements_.pop_back();
  element.owner_ = std::exchange(unused_, &element);
}

SharedText* Model::keepText(std::u16string_view text) {
  SharedText* kept = findText(text);
  // Map entries keep their address when others come and go, so sequences can store the pointer.
  if (!kept) kept = &*texts_.emplace(text, 0).first;
  ++kept->second;
  return kept;
}

void Model::dropText(SharedText* text) noexcept {
  if (--text->second == 0) texts_.erase(texts_.find(text->first));
}

SharedText* Model::findText(std::u16string_view text) {
  const auto found = texts_.find(text);
  return found == texts_.end() ? nullptr : &*found;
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

std::u16string ModelCache::getNextAvailableModelUri(std::u16string_view baseName) {
  for (;;) {
    std::u16string uri(baseName);
    // With `untitled`, the first answer is `untitled1`, if no model has that URI. A number isn't
    // tried twice, even if nobody binds its URI.
    for (char digit : std::to_string(++newestNumber_)) uri += static_cast<char16_t>(digit);
    if (!models_.contains(uri)) return uri;
  }
}

void ModelCache::bindModel(const std::u16string& uri, Model& model) {
  // Copied before the map changes, so that nothing can fail after that.
  std::u16string own = uri;
  models_.insert_or_assign(uri, &model);
  // Removes the entry of the old URI. With an unchanged one, this would remove the entry just
  // made.
  if (own != model.uri()) forget(model);
  model.uri_ = std::move(own);
}

Model* ModelCache::find(const std::u16string& uri) const {
  const auto found = models_.find(uri);
  return found == models_.end() ? nullptr : found->second;
}

void ModelCache::forget(const Model& model) noexcept {
  // Another model may have been bound to this URI since, and its entry has to stay.
  if (find(model.uri()) == &model) models_.erase(model.uri());
}

bool DeviantAssertions::sAssertionsEnabled = true;

}  // namespace K2T
