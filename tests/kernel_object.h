// From what a script holds to what the kernel has.
#pragma once

#include "script/value.h"
#include "platform/kernel/object.h"

/// The kernel object behind a host object.
template <class T>
T& kernelObject(const hobs::Value& value) {
  return *K2T::cast<T>(K2T::DeviantRegistry::getVariantInfo(value.object().getNativeObject()));
}
