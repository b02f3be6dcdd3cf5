// The host's utility functions: memory and formatted text.
#pragma once

#include <cstddef>

/// Zero-filled memory for what the host will own; throws the out-of-memory exception.
void* qvAllocateZeroed(std::size_t size);
void qvFree(void* memory) noexcept;

/// A table of the whole process. It is never destroyed: when the process ends, scripts may still
/// hold what needs it.
template <class Table>
Table& makeLasting() {
  return *new Table;
}

/// Prints to the script's console.
[[gnu::format(printf, 1, 2)]] void qvPrintf(const char* format, ...);
