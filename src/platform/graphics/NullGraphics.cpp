/*
 * Makes objects that accept each write and setting and do nothing with it, so drawing code can run
 * without an OpenGL context. A target keeps its settings, which Read needs for the size of its
 * picture. Shader sources are not looked at, so a faulty one throws nothing here.
 */
#include "platform/graphics/NullGraphics.h"

namespace {

struct NullBuffer : Gpu::Buffer {
    void WriteBytes(std::span<const std::byte>) override {}
};

struct NullTexture : Gpu::Texture {
    void Write(Gpu::Area, const void*) override {}
    void MakeMipmaps() override {}
};

struct NullProgram : Gpu::Program {
    void Set(const char*, int) override {}
    void Set(const char*, float) override {}
    void Set(const char*, glm::vec2) override {}
    void Set(const char*, glm::vec3) override {}
    void Set(const char*, glm::vec4) override {}
    void Set(const char*, const glm::mat4&) override {}
};

struct NullTarget : Gpu::Target {
    using Target::Target;
    Gpu::Texture& Content() override { return content; }

    // Gives Content something to refer to; the reference is valid as long as the target.
    NullTexture content;
};

} // namespace

std::unique_ptr<Gpu::Buffer> NullGraphics::MakeBuffer() {
    return std::make_unique<NullBuffer>();
}

std::unique_ptr<Gpu::Texture> NullGraphics::MakeTexture(const Gpu::TextureSettings&) {
    return std::make_unique<NullTexture>();
}

std::unique_ptr<Gpu::Program> NullGraphics::MakeProgram(std::string_view, std::string_view) {
    return std::make_unique<NullProgram>();
}

std::unique_ptr<Gpu::Target> NullGraphics::MakeTarget(const Gpu::TargetSettings& settings) {
    return std::make_unique<NullTarget>(settings);
}
