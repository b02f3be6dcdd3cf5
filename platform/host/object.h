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

/// A native object's identity in one view. It is a part of that object, so it leads to the host
/// object without a search, and no other identity has its address while it is bound.
struct Identity {
  HOBInterface* bound = nullptr;
};

/// Knows the one host object of each identity.
struct BindingRegistry {
  /// The host object of the identity, with a reference for the caller. A null identity gives a new
  /// object every time, or an empty array if `className` is that of a value type.
  /// `isNew`: whether this call has bound the identity.
  static HOBValue announce(Identity* identity, Name className, bool* isNew = nullptr);
  /// Binds the object that a constructor is making. Other hosts need the flag, which this one
  /// ignores.
  static void announceForConstructor(Identity* identity, Name className, HOBValue object,
                                     bool = true);
  static void remove(Identity* identity) noexcept;
};

}  // namespace factory::basic

/// An object in a script. It is also the 1-by-1 array that holds the object, so that passing it on
/// costs nothing.
class HOBInterface : public hvArray {
 public:
  using Identity = factory::basic::Identity;

  HOBInterface(const HOBClass& hostClass, Identity* native) noexcept;
  ~HOBInterface();
  HOBInterface(const HOBInterface&) = delete;
  HOBInterface& operator=(const HOBInterface&) = delete;

  static void* operator new(std::size_t size) { return Pool::allocate(size); }
  static void operator delete(void* memory, std::size_t size) { Pool::release(memory, size); }

  /// The class; an error if the host has been closed.
  const HOBClass& getClass() const {
    if (!class_) [[unlikely]]
      throwHostIsClosed();
    return *class_;
  }
  /// Null for a null reference, which is what an unset property gives.
  Identity* getNativeObject() const { return native_; }
  void bind(Identity* native) noexcept;

  /// Detaches all host objects from their classes and native objects. Scripts can then only drop
  /// them.
  static void releaseAll() noexcept;

 private:
  [[noreturn]] static void throwHostIsClosed();
  void releaseNative() noexcept;

  /// The one element of the array that this object also is.
  HOBInterface* self_ = this;
  const HOBClass* class_;
  Identity* native_;
  HOBInterface* previous_ = nullptr;
  HOBInterface* next_;
};

/// The object at the index; null if there is none.
inline HOBInterface* omGetArrayElement(const hvArray* array, std::size_t index) {
  if (array->classId != hvClass::Object || index >= hvArrayElementCount(array)) return nullptr;
  return static_cast<HOBInterface**>(array->data)[index];
}
/// An array that holds the objects of several values.
hvArray* omCreateArray(const HOBValue* objects, std::size_t count);

}  // namespace hobs
