#pragma once

#include <cstddef>
#include <cstdint>

/// Enough for most objects whose class is not known.
inline constexpr size_t usualObjectBytes = 320;

/// Asks the processor to fetch memory that will soon be needed; any address will do. For loops over thousands
/// of objects, which otherwise mostly wait for it.
inline void Prefetch(const void* start, size_t bytes = usualObjectBytes) {
    constexpr size_t cacheLine = 64;
    const auto address = reinterpret_cast<uintptr_t>(start);
    for (size_t offset = 0; start && offset < bytes + cacheLine - 1; offset += cacheLine)
        __builtin_prefetch(reinterpret_cast<const void*>(address + offset));
}
