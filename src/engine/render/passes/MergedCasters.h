#pragma once

#include "engine/render/DrawList.h"
#include "platform/graphics/Graphics.h"

/// The shadows of many small batches as one mesh in the world's own space, and so as one draw call.
class MergedCasters {
public:
    explicit MergedCasters(Graphics& graphics);

    /// False for a batch so large that the card had better place its copies.
    bool Take(const DrawList::Batch& batch);
    /// Draws and forgets what was taken.
    void Draw(Gpu::Program& program);

private:
    Graphics& graphics;
    std::vector<Vec3> places;
    std::vector<uint32_t> indices;
    std::unique_ptr<Gpu::Buffer> placeBuffer, indexBuffer, unmoved;
};
