// A shared library that a test keeps loaded.
#pragma once

#include <dlfcn.h>

#include <memory>
#include <stdexcept>

class Library {
 public:
  explicit Library(const char* path) : library_(dlopen(path, RTLD_NOW), dlclose) {
    if (!library_) throw std::runtime_error(dlerror());
  }

  /// A function or variable by its linker name.
  template <class Found>
  Found& find(const char* name) const {
    void* const found = dlsym(library_.get(), name);
    if (!found) throw std::runtime_error(dlerror());
    return *reinterpret_cast<Found*>(found);
  }

 private:
  std::unique_ptr<void, int (*)(void*)> library_;
};
