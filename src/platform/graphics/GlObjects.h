/*
 * OpenGL forms of the Gpu interfaces; GlGraphics casts down to them to read their public ids. The
 * destructors call OpenGL, so these objects must go while the context still exists.
 */
#pragma once

#include "platform/graphics/Gpu.h"

#include <map>
#include <string>

// What `GlGraphics` makes. Each owns its OpenGL name.

class GlBuffer : public Gpu::Buffer {
public:
    GlBuffer();
    ~GlBuffer() override;
    void WriteBytes(std::span<const std::byte> bytes) override;

    unsigned id = 0;
};

class GlTexture : public Gpu::Texture {
public:
    // With ofTarget, an Rgba texture gets the window's byte order instead of the usual one.
    explicit GlTexture(const Gpu::TextureSettings& settings, bool ofTarget = false);
    ~GlTexture() override;
    void Write(Gpu::Area area, const void* pixels) override;
    void MakeMipmaps() override;

    unsigned id = 0;

private:
    Gpu::Format format;
};

class GlProgram : public Gpu::Program {
public:
    GlProgram(std::string_view vertex, std::string_view fragment);
    ~GlProgram() override;
    void Set(const char* name, int value) override;
    void Set(const char* name, float value) override;
    void Set(const char* name, glm::vec2 value) override;
    void Set(const char* name, glm::vec3 value) override;
    void Set(const char* name, glm::vec4 value) override;
    void Set(const char* name, const glm::mat4& value) override;

    unsigned id = 0;

private:
    int Select(const char* name);

    // Filled by Select, with -1 for unused names; less<> allows a lookup without building a
    // string.
    std::map<std::string, int, std::less<>> locations;
};

class GlTarget : public Gpu::Target {
public:
    explicit GlTarget(const Gpu::TargetSettings& settings);
    ~GlTarget() override;
    // Throws std::bad_optional_access for a target with several samples, as it has no texture.
    Gpu::Texture& Content() override { return content.value(); }

    unsigned id = 0;

private:
    void AttachStorage(unsigned attachment, unsigned format, unsigned& storage);

    std::optional<GlTexture> content;
    // Each stays 0 unless AttachStorage fills it.
    unsigned colorStorage = 0, depthStorage = 0;
};
