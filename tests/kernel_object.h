// From a script's value to the kernel object behind it.
#pragma once

#include "platform/kernel/object.h"
#include "script/value.h"

/// The kernel object behind a host object.
template <class T>
T& kernelObject(const hobs::Value& value) {
  return *K2T::cast<T>(K2T::DeviantRegistry::getVariantInfo(value.object().getNativeObject()));
}
