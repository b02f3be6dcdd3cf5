#include "platform/host/object.h"

#include <utility>

#include "platform/host/class.h"
#include "platform/host/descriptions.h"
#include "platform/host/errors.h"

void hvDestroyArray(hvArray* array) noexcept {
  if (--array->references != 0) return;
  if (array->isHostObject) return delete static_cast<hobs::HOBInterface*>(array);
  if (array->classId == hvClass::Object)
    for (std::size_t i = hvArrayElementCount(array); i-- > 0;)
      hvDestroyArray(static_cast<hobs::HOBInterface**>(array->data)[i]);
  hobs::releaseMemory(array);
}

namespace hobs {

Pool::Block* Pool::free_ = nullptr;
std::size_t Pool::kept_ = 0;

namespace {
HOBInterface* newestObject = nullptr;
}

HOBInterface::HOBInterface(const HOBClass& hostClass, Identity* native) noexcept
    : hvArray(hvClass::Object, 1, 1, &self_),
      class_(&hostClass),
      native_(nullptr),
      next_(newestObject) {
  isHostObject = true;
  if (next_) next_->previous_ = this;
  newestObject = this;
  ++liveArrays;
  if (native) bind(native);
}

HOBInterface::~HOBInterface() {
  releaseNative();
  (previous_ ? previous_->next_ : newestObject) = next_;
  if (next_) next_->previous_ = previous_;
  --liveArrays;
}

void HOBInterface::bind(Identity* native) noexcept {
  native_ = native;
  native->bound = this;
}

void HOBInterface::releaseNative() noexcept {
  if (Identity* native = std::exchange(native_, nullptr))
    class_->info().handleReleasedHook(nullptr, native);
}

void HOBInterface::releaseAll() noexcept {
  // Releasing a native object may make new host objects: they are in front, and need another round.
  while (newestObject && newestObject->class_)
    for (HOBInterface* object = newestObject; object;) {
      // Keep the object: its own native object may have held the last reference to it.
      ++object->references;
      object->releaseNative();
      object->class_ = nullptr;
      HOBInterface* const next = object->next_;
      hvDestroyArray(object);
      object = next;
    }
}

void HOBInterface::throwHostIsClosed() {
  throw Error("The object's host has been closed");
}

hvArray* omCreateArray(const HOBValue* objects, std::size_t count) {
  hvArray* array = hvCreateNumericMatrix(1, count, hvClass::Object);
  for (std::size_t i = 0; i < count; ++i) {
    HOBInterface* object = omGetArrayElement(objects[i].array(), 0);
    ++object->references;
    static_cast<HOBInterface**>(array->data)[i] = object;
  }
  return array;
}

namespace factory::basic {

HOBValue BindingRegistry::announce(Identity* identity, Name className, bool* isNew) {
  if (isNew) *isNew = false;
  if (identity && identity->bound) {
    ++identity->bound->references;
    return HOBValue::of(identity->bound);
  }
  if (className.form() != Form::Object)
    return HOBValue::of(hvCreateNumericMatrix(0, 0, hvClass::Double));
  HOBValue object = HOBValue::of(new HOBInterface(HOBClass::get(className), identity));
  if (isNew) *isNew = identity != nullptr;
  return object;
}

void BindingRegistry::announceForConstructor(Identity* identity, Name, HOBValue object, bool) {
  omGetArrayElement(object.array(), 0)->bind(identity);
}

void BindingRegistry::remove(Identity* identity) noexcept {
  identity->bound = nullptr;
}

}  // namespace factory::basic

}  // namespace hobs
