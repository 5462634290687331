#pragma once

#include "platform/graphics/Gpu.h"
#include "platform/graphics/Pixels.h"

#include <memory>

/// The graphics card, or the software that stands in for it. What it makes must be let go of before it ends.
class Graphics {
public:
    virtual ~Graphics() = default;

    /// False for the null twin: whoever asks can spare the work of preparing a picture.
    virtual bool Draws() const = 0;
    /// Whether the processor does the drawing, so that every triangle and pixel counts.
    virtual bool IsSoftware() const = 0;

    virtual std::unique_ptr<Gpu::Buffer> MakeBuffer() = 0;
    /// The texture's content is undefined until it is written.
    virtual std::unique_ptr<Gpu::Texture> MakeTexture(const Gpu::TextureSettings& settings) = 0;
    /// GLSL 3.30 without the version line. Throws `std::runtime_error` with the compiler's message.
    virtual std::unique_ptr<Gpu::Program> MakeProgram(std::string_view vertex, std::string_view fragment) = 0;
    virtual std::unique_ptr<Gpu::Target> MakeTarget(const Gpu::TargetSettings& settings) = 0;

    /// Everything after this goes into `area` of the target; a null target is the window.
    virtual void DrawInto(Gpu::Target* target, Gpu::Area area) = 0;
    /// Fills the whole of the current target.
    virtual void Clear(std::optional<glm::vec4> color, bool depth) = 0;
    virtual void Draw(const Gpu::DrawCall& call) = 0;
    /// Copies the colours (of a target without any, the depth) into `area` of `to`, merging samples; a null
    /// target is the window. Leaves `to` current.
    virtual void Copy(Gpu::Target& from, Gpu::Target* to, Gpu::Area area) = 0;
    /// The colours of a target that has one sample to the pixel, top row first.
    virtual Pixels Read(Gpu::Target& target) = 0;
    /// Sets the driver to work on what was asked for so far, without waiting.
    virtual void Flush() = 0;
    /// Waits until all that was asked for is drawn.
    virtual void Finish() = 0;

    /// Counts every `Draw`; set it to 0 to begin anew.
    int drawCalls = 0;
};
