#include "platform/Heap.h"

#include <malloc.h>

void KeepFreedMemory() {
    constexpr int megabyte = 1 << 20;
    mallopt(M_TRIM_THRESHOLD, 8 * megabyte);
    // Larger blocks, such as pictures and meshes, go straight back to the system and leave no holes.
    mallopt(M_MMAP_THRESHOLD, megabyte / 4);
}

void GiveBackFreedMemory() {
    malloc_trim(0);
}
