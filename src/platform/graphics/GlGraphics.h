#pragma once

#include "platform/graphics/Graphics.h"

/// Draws with OpenGL 3.3. It needs the context of an open `SdlWindow` for as long as it lives.
class GlGraphics : public Graphics {
public:
    GlGraphics();
    ~GlGraphics() override;

    bool Draws() const override { return true; }
    bool IsSoftware() const override { return software; }

    std::unique_ptr<Gpu::Buffer> MakeBuffer() override;
    std::unique_ptr<Gpu::Texture> MakeTexture(const Gpu::TextureSettings& settings) override;
    std::unique_ptr<Gpu::Program> MakeProgram(std::string_view vertex, std::string_view fragment) override;
    std::unique_ptr<Gpu::Target> MakeTarget(const Gpu::TargetSettings& settings) override;

    void DrawInto(Gpu::Target* target, Gpu::Area area) override;
    void Clear(std::optional<glm::vec4> color, bool depth) override;
    void Draw(const Gpu::DrawCall& call) override;
    void Copy(Gpu::Target& from, Gpu::Target* to, Gpu::Area area) override;
    Pixels Read(Gpu::Target& target) override;
    void Flush() override;
    void Finish() override;

private:
    void BindStreams(const Gpu::DrawCall& call);

    unsigned vertexArray = 0;
    unsigned enabledAttributes = 0; ///< A bit for each location.
    bool software = false;
};
