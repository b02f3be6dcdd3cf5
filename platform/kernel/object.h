// What all kernel objects share: a reference count, and an identity for each of their two views, to
// which the host binds its objects.
#pragma once

#include <boost/smart_ptr/intrusive_ptr.hpp>
#include <cstdint>

#include "platform/host/name.h"
#include "platform/host/object.h"

namespace K2T {

class ReferenceCountingIntf;

struct Identity : hobs::factory::basic::Identity {
  ReferenceCountingIntf* object;
};

class ReferenceCountingIntf {
 public:
  enum class Kind : std::uint8_t {
    Element,
    Foreign,
    Model,
    Factory,
    Literal,
    Meta,
    Sequence,
    Iterator
  };

  explicit ReferenceCountingIntf(Kind kind) noexcept : kind_(kind) { ++live; }
  virtual ~ReferenceCountingIntf() { --live; }
  ReferenceCountingIntf(const ReferenceCountingIntf&) = delete;
  ReferenceCountingIntf& operator=(const ReferenceCountingIntf&) = delete;

  void addRef() noexcept {
    if (references_++ == 0) firstHeld();
  }
  void releaseRef() noexcept {
    if (--references_ == 0) lastReleased();
  }
  std::uint32_t numRef() const { return references_; }
  Kind kind() const { return kind_; }

  /// The script class of the object in one of its views; empty if the class that a signature
  /// declares is the right one.
  virtual hobs::Name getHobsName(bool /*immutable*/) const { return {}; }

  /// How many kernel objects exist. For tests.
  static std::size_t live;

 protected:
  virtual void firstHeld() noexcept {}
  virtual void lastReleased() noexcept { delete this; }

  /// Whether the object has been destroyed, though somebody still keeps it.
  bool hasEnded_ = false;

 private:
  friend struct DeviantRegistry;
  Kind kind_;
  std::uint32_t references_ = 0;
  Identity mutable_{{}, this};
  Identity immutable_{{}, this};
};

/// The object as a `T`; null if it is something else.
template <class T>
T* cast(ReferenceCountingIntf* object) {
  return object && object->kind() == T::theKind ? static_cast<T*>(object) : nullptr;
}

inline void intrusive_ptr_add_ref(ReferenceCountingIntf* object) noexcept {
  object->addRef();
}
inline void intrusive_ptr_release(ReferenceCountingIntf* object) noexcept {
  object->releaseRef();
}

/// A reference to a kernel object, which it keeps alive; or null.
template <class T>
using Ref = boost::intrusive_ptr<T>;
using Object = Ref<ReferenceCountingIntf>;

/// Finds the identity of an object in one of its views, and the object of an identity. Whoever
/// binds a host object to an identity also has to call `addRef` on the kernel object, which has to
/// live as long as the host object.
struct DeviantRegistry {
  /// Must not fail: a constructor calls it when the new element exists already.
  static Identity* getId(ReferenceCountingIntf* object, bool immutable) noexcept {
    if (!object) return nullptr;
    return immutable ? &object->immutable_ : &object->mutable_;
  }
  static ReferenceCountingIntf* getVariantInfo(const hobs::factory::basic::Identity* identity) {
    return identity ? static_cast<const Identity*>(identity)->object : nullptr;
  }
  static bool isImmutable(const hobs::factory::basic::Identity* identity) {
    const ReferenceCountingIntf* const object = getVariantInfo(identity);
    return object && identity == &object->immutable_;
  }
};

}  // namespace K2T
