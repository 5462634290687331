#pragma once

#include <glm/glm.hpp>

#include <array>
#include <cstddef>
#include <optional>
#include <span>
#include <string_view>

/// The things that `Graphics` makes, and the words to describe them with.
namespace Gpu {

/// Pixels of a texture or target. Row 0 is the first row written, at texture coordinate 0; in a target that
/// is the bottom row.
struct Area {
    int x = 0, y = 0, width = 0, height = 0;

    bool operator==(const Area&) const = default;
};

/// Vertices, instances or 32-bit indices.
class Buffer {
public:
    virtual ~Buffer() = default;
    /// Replaces the whole content.
    virtual void WriteBytes(std::span<const std::byte> bytes) = 0;
    template <class Range> void Write(const Range& items) { WriteBytes(std::as_bytes(std::span(items))); }
};

/// `Depth` is sampled through a `sampler2DShadow`.
enum class Format { Rgba, Red, Depth };

struct TextureSettings {
    int width = 1, height = 1;
    Format format = Format::Rgba;
    bool smooth = true;
    bool repeat = false;
};

class Texture {
public:
    virtual ~Texture() = default;
    /// Rows of bytes in the texture's format, without padding.
    virtual void Write(Area area, const void* pixels) = 0;
    /// Makes the smaller copies from what the texture holds now, and uses them from then on.
    virtual void MakeMipmaps() = 0;
};

/// A pair of shaders. Values stay set; a name that the shaders do not use is ignored.
class Program {
public:
    virtual ~Program() = default;
    /// Also tells a sampler which of a draw call's textures it reads (the first, unless told).
    virtual void Set(const char* name, int value) = 0;
    virtual void Set(const char* name, float value) = 0;
    virtual void Set(const char* name, glm::vec2 value) = 0;
    virtual void Set(const char* name, glm::vec3 value) = 0;
    virtual void Set(const char* name, glm::vec4 value) = 0;
    virtual void Set(const char* name, const glm::mat4& value) = 0;
};

struct TargetSettings {
    int width = 1, height = 1;
    bool color = true;
    bool depth = false;
    int samples = 1;

    bool operator==(const TargetSettings&) const = default;
};

/// Something to draw into.
class Target {
public:
    explicit Target(const TargetSettings& settings) : settings(settings) {}
    virtual ~Target() = default;

    /// The colours; of a target without any, the depth. With several samples, copy into a plain target first.
    virtual Texture& Content() = 0;
    Area Whole() const { return {0, 0, settings.width, settings.height}; }

    const TargetSettings settings;
};

/// Bytes arrive in the shader as floats: `Byte` as 0…1, `SignedByte` as -1…1.
enum class Number { Float, Byte, SignedByte };

/// One input of a vertex shader: `layout(location = …) in vecN`.
struct Attribute {
    int location = 0;
    int count = 4;
    Number number = Number::Float;
    size_t offset = 0;
};

/// Records of one kind in a buffer, from record `first` on.
struct Stream {
    const Buffer* buffer = nullptr;
    size_t stride = 0;
    std::span<const Attribute> attributes;
    size_t first = 0;
};

enum class Shape { Triangles, TriangleStrip };
/// `Alpha` takes straight colours, `Premultiplied` colours that were multiplied by their alpha.
enum class Blend { Off, Alpha, Premultiplied, Add };
enum class Depth { Off, Test, TestAndWrite };
/// A front face runs counter-clockwise in the picture.
enum class Cull { Off, Back, Front };

/// All that one draw needs; nothing carries over to the next.
struct DrawCall {
    Program* program = nullptr;
    Stream vertices; ///< May stay empty where the shader works from `gl_VertexID`.
    Stream instances;
    const Buffer* indices = nullptr;
    Shape shape = Shape::Triangles;
    int first = 0; ///< Counts indices where there are any, else vertices; so does `count`.
    int count = 0;
    int instanceCount = 1;
    std::array<const Texture*, 4> textures{};
    Blend blend = Blend::Off;
    Depth depth = Depth::Off;
    Cull cull = Cull::Off;
    std::optional<Area> scissor;
};

} // namespace Gpu
