// Host objects and what binds them to native ones.
#pragma once

#include "platform/host/array.h"
#include "platform/host/name.h"
#include "platform/host/pool.h"
#include "platform/host/value.h"

namespace hobs {

class HOBClass;
class HOBInterface;

namespace factory::basic {

/// The identity of a native object in one view. It lies within the native object, so the host finds
/// the object bound to it without a search, and it can't be used again while it is bound.
struct Identity {
  HOBInterface* bound = nullptr;
};

/// Knows the one host object of each identity.
struct BindingRegistry {
  /// The host object of the identity, with a hold on it for the caller. A null identity gives an
  /// object of its own every time, or an empty array where the name is that of a value type.
  static HOBValue announce(Identity* identity, Name className, bool* isNew = nullptr);
  /// Binds the object that a constructor is making.
  static void announceForConstructor(Identity* identity, Name className, HOBValue object);
  static void remove(Identity* identity) noexcept;
};

}  // namespace factory::basic

/// An object in a script. It is also the 1-by-1 array that holds it, so that passing it on costs
/// nothing.
class HOBInterface : public hvArray {
 public:
  using Identity = factory::basic::Identity;

  HOBInterface(const HOBClass& hostClass, Identity* native) noexcept;
  ~HOBInterface();
  HOBInterface(const HOBInterface&) = delete;
  HOBInterface& operator=(const HOBInterface&) = delete;

  static void* operator new(std::size_t size) { return Pool::allocate(size); }
  static void operator delete(void* memory, std::size_t size) { Pool::release(memory, size); }

  /// An error for what is left of an object when its host is closed.
  const HOBClass& getClass() const {
    if (!class_) [[unlikely]]
      throwHostIsClosed();
    return *class_;
  }
  Identity* getNativeObject() const { return native_; }
  void bind(Identity* native) noexcept;

  /// Takes their classes and native objects from all host objects. Scripts that still hold one can
  /// only let go of it.
  static void releaseAll() noexcept;

 private:
  [[noreturn]] static void throwHostIsClosed();
  void releaseNative() noexcept;

  HOBInterface* self_ = this;
  const HOBClass* class_;
  Identity* native_;
  HOBInterface* previous_ = nullptr;
  HOBInterface* next_;
};

/// Element `index` of an array of objects; null when there is none.
inline HOBInterface* omGetArrayElement(const hvArray* array, std::size_t index) {
  if (array->classId != hvClass::Object || index >= hvArrayElementCount(array)) return nullptr;
  return static_cast<HOBInterface**>(array->data)[index];
}
/// An array that holds the objects of several values.
hvArray* omCreateArray(const HOBValue* objects, std::size_t count);

}  // namespace hobs
