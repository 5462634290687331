#pragma once

#include "engine/render/DrawList.h"
#include "platform/graphics/Graphics.h"

/// Turns batches of a draw list into draw calls; all their instances travel in one buffer.
class MeshDrawer {
public:
    explicit MeshDrawer(Graphics& graphics) : graphics(graphics), buffer(graphics.MakeBuffer()) {}

    /// `prepare` gives each call its program, textures and state.
    void Draw(std::span<const DrawList::Batch* const> batches,
              const std::function<void(const DrawList::Style&, Gpu::DrawCall&)>& prepare);

private:
    void SendToCard(const Mesh& mesh);

    Graphics& graphics;
    std::unique_ptr<Gpu::Buffer> buffer;
    std::vector<DrawList::Instance> instances;
};
