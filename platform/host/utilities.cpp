/*
 * Wraps calloc, free and vprintf; a null from calloc goes to throwBadAlloc, so callers of
 * qvAllocateZeroed need no null check of their own.
 */
#include "platform/host/utilities.h"

#include <cstdarg>
#include <cstdio>
#include <cstdlib>

#include "platform/host/errors.h"

void* qvAllocateZeroed(std::size_t size) {
  if (void* memory = std::calloc(1, size)) return memory;
  foundation::core::except::throwBadAlloc();
}

void qvFree(void* memory) noexcept {
  std::free(memory);
}

void qvPrintf(const char* format, ...) {
  std::va_list arguments;
  va_start(arguments, format);
  std::vprintf(format, arguments);
  va_end(arguments);
}
