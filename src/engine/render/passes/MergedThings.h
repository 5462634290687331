#pragma once

#include "engine/render/DrawList.h"

/// Spares draw calls: what there is only a little of, such as a few sparks or one catapult, is put together
/// into one mesh for each picture.
class MergedThings {
public:
    /// Replaces the small ones among the solid batches by one, which lasts until the next call.
    void Merge(std::vector<const DrawList::Batch*>& batches);

private:
    void Add(const Mesh& part, const DrawList::Instance& instance);

    Mesh mesh;
    DrawList::Batch merged;
};
