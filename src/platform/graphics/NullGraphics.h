/*
 * A Graphics that needs no window: its Make methods return real objects, not null, so callers need
 * no special case.
 */
#pragma once

#include "platform/graphics/Graphics.h"

/// Takes every call, counts the draws and shows nothing.
class NullGraphics : public Graphics {
public:
    bool Draws() const override { return false; }
    bool IsSoftware() const override { return true; }

    std::unique_ptr<Gpu::Buffer> MakeBuffer() override;
    std::unique_ptr<Gpu::Texture> MakeTexture(const Gpu::TextureSettings&) override;
    std::unique_ptr<Gpu::Program> MakeProgram(std::string_view, std::string_view) override;
    std::unique_ptr<Gpu::Target> MakeTarget(const Gpu::TargetSettings& settings) override;

    void DrawInto(Gpu::Target*, Gpu::Area) override {}
    void Clear(std::optional<glm::vec4>, bool) override {}
    // Counts empty draws too, which GlGraphics skips, so the two totals can differ.
    void Draw(const Gpu::DrawCall&) override { ++drawCalls; }
    void Copy(Gpu::Target&, Gpu::Target*, Gpu::Area) override {}
    // All bytes are zero, which is transparent black; a target of 2 by 2 gives 16 of them.
    Pixels Read(Gpu::Target& target) override { return {target.settings.width, target.settings.height}; }
    void Flush() override {}
    void Finish() override {}
};
