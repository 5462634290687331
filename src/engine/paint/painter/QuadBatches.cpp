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
    // The earliest one leaves the most batches after it for what will lie on top.
    Batch* earliest = nullptr;
    for (size_t i = used; i-- > 0;) {
        if (batches[i].state == state)
            earliest = &batches[i];
        if (std::ranges::any_of(batches[i].covered, overlaps))
            break;
    }
    if (earliest)
        return *earliest;
    if (used == batches.size())
        batches.emplace_back();
    Batch& batch = batches[used++];
    batch.state = state;
    batch.quads.clear();
    batch.covered.clear();
    return batch;
}
