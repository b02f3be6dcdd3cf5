// The host's utility functions: memory and formatted text.
#pragma once

#include <cstddef>

/// Zero-filled memory for what the host will own; throws the out-of-memory exception.
void* qvAllocateZeroed(std::size_t size);
void qvFree(void* memory) noexcept;

/// A table for the whole process. It is never destroyed, as scripts may still need it when the
/// process ends.
template <class Table>
Table& makeLasting() {
  return *new Table;
}

/// Prints to the script's console.
[[gnu::format(printf, 1, 2)]] void qvPrintf(const char* format, ...);
