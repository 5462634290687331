/*
 * Finds a batch for each group of quads by comparing rectangles on the screen, so painting order
 * is kept where things overlap and given up elsewhere to save draw calls.
 */
#include "engine/paint/painter/QuadBatches.h"

#include <algorithm>

void QuadBatches::Add(const State& state, std::span<const Quad> quads) {
    if (quads.empty())
        return;
    Rect covered = quads.front().OnScreen();
    for (const Quad& quad : quads.subspan(1))
        covered = covered.Joined(quad.OnScreen());
    covered = covered.Intersection(state.clip);
    if (covered.IsEmpty())
        return;
    Batch& batch = BatchFor(state, covered);
    batch.quads.insert(batch.quads.end(), quads.begin(), quads.end());
    batch.covered.push_back(covered);
}

QuadBatches::Batch& QuadBatches::BatchFor(const State& state, const Rect& covered) {
    const auto overlaps = [&](const Rect& other) { return !covered.Intersection(other).IsEmpty(); };
    // As early as it may, which leaves the most batches after it for what will lie on top.
    size_t free = used;
    while (free > 0 && std::ranges::none_of(batches[free - 1].covered, overlaps))
        --free;
    // The batch before `free` lies under the new quads, yet may take them: appended, they are
    // drawn after its own.
    for (size_t i = free > 0 ? free - 1 : 0; i < used; ++i)
        if (batches[i].state == state)
            return batches[i];

    if (used == batches.size())
        batches.emplace_back();
    // Moves a spare batch, with its memory, to `free`; the later ones shift by one and keep their
    // order.
    std::rotate(batches.begin() + free, batches.begin() + used, batches.begin() + used + 1);
    ++used;
    Batch& batch = batches[free];
    batch.state = state;
    batch.quads.clear();
    batch.covered.clear();
    return batch;
}
