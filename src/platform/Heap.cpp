#include "platform/Heap.h"

#include <malloc.h>

void KeepFreedMemory() {
    constexpr int megabyte = 1 << 20;
    mallopt(M_TRIM_THRESHOLD, 8 * megabyte);
    // Larger blocks still come from the system and go straight back to it.
    mallopt(M_MMAP_THRESHOLD, 4 * megabyte);
}
