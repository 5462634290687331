#pragma once

#include "engine/models/Dyes.h"

#include <memory>
#include <span>
#include <vector>

namespace Gpu {
class Buffer;
}

struct Vertex {
    /// The values below `Plain` are the slots of `Dyes`; `color` then holds only a shade, of which
    /// `fullShade` leaves the dye as it is.
    enum Finish : uint8_t { Plain = Dyes::Count, Soft, Glowing };
    static constexpr float fullShade = 0.8f;
    /// How far the wind moves a vertex whose `sway` is 127.
    static constexpr float widestSway = 0.1f;

    /// Rounds by hand: a land takes 180,000 of these numbers, and the library's way is a call for each.
    void SetNormal(Vec3 direction) {
        normal = glm::ivec3(Math::Normalized(direction) * 127.f + 128.5f) - 128;
    }
    Vec3 Normal() const { return Vec3(normal) / 127.f; }

    Vec3 position{0};
    glm::i8vec3 normal{0, 127, 0};
    int8_t sway = 0;
    glm::u8vec3 color{255};
    uint8_t finish = Plain;
    Vec2 uv{0};
};

/// Triangles whose corners run clockwise when seen from outside. Call `Changed` after writing to them.
class Mesh {
public:
    /// A square of side 1 about the origin that faces -z, with uv 0,0 at its upper left.
    static Mesh Square();

    /// A flat polygon in one colour, which may be concave.
    void AddPolygon(std::span<const Vec3> corners, Color color);
    /// Adds a copy of `other`. With `dyes` its dyed parts take those colours for good.
    void Append(const Mesh& other, const Mat4& placement, const Dyes* dyes = nullptr);
    /// Gives every vertex the mean direction of the triangles that share it.
    void RecalculateNormals();
    /// Measures `bounds` anew, and has the mesh sent to the graphics card again.
    void Changed();

    int TriangleCount() const { return int(indices.size() / 3); }

    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    Bounds bounds;

    /// The renderer's copy, made when the mesh is first drawn.
    mutable std::shared_ptr<Gpu::Buffer> vertexBuffer, indexBuffer;
};
