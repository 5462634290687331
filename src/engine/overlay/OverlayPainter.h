#pragma once

#include <memory>

#include "platform/graphics/Graphics.h"

struct ImDrawData;
struct ImFontAtlas;

/// Puts the triangles that Dear ImGui made on the picture.
class OverlayPainter {
public:
    OverlayPainter(Graphics& graphics, ImFontAtlas& fonts);

    /// `area` is the part of the current target that is being drawn into.
    void Paint(const ImDrawData& picture, Gpu::Area area);

private:
    Graphics& graphics;
    std::unique_ptr<Gpu::Program> program;
    std::unique_ptr<Gpu::Texture> glyphs;
    std::unique_ptr<Gpu::Buffer> vertices, indices;
};
