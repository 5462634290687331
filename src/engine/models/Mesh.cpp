/*
 * Builds meshes from polygons and from copies of other meshes. Each polygon brings its own
 * corners, so neighbours share none until someone joins them. `AddPolygon`, `Append` and
 * `RecalculateNormals` leave the bounds and the buffers as they were; `Changed` has to follow.
 */
#include "engine/models/Mesh.h"

#include "engine/models/Polygon.h"

#include <glm/gtc/matrix_inverse.hpp>

Mesh Mesh::Square() {
    Mesh mesh;
    mesh.AddPolygon(std::array<Vec3, 4>{{{-.5f, .5f, 0}, {.5f, .5f, 0}, {.5f, -.5f, 0}, {-.5f, -.5f, 0}}},
                    {});
    for (Vertex& vertex : mesh.vertices)
        vertex.uv = {vertex.position.x + .5f, .5f - vertex.position.y};
    mesh.Changed();
    return mesh;
}

void Mesh::AddPolygon(std::span<const Vec3> corners, Color color) {
    // Comes before the corners are added, while the vertex count is still their offset: with 8
    // vertices there, corner 2 becomes index 10.
    for (int corner : Polygon::Triangulate(corners))
        indices.push_back(uint32_t(vertices.size() + corner));
    Vertex vertex{.color = Pack(color)};
    vertex.SetNormal(Polygon::Normal(corners));
    for (Vec3 corner : corners) {
        vertex.position = corner;
        vertices.push_back(vertex);
    }
}

void Mesh::Append(const Mesh& other, const Mat4& placement, const Dyes* dyes) {
    const auto first = uint32_t(vertices.size()), firstIndex = uint32_t(indices.size());
    vertices.insert(vertices.end(), other.vertices.begin(), other.vertices.end());
    indices.resize(firstIndex + other.indices.size());
    // Keeps normals at right angles to their faces when the scale is uneven. Their length does not
    // matter, as `SetNormal` evens it out.
    const glm::mat3 turn = glm::inverseTranspose(glm::mat3(placement));
    for (Vertex& vertex : std::span(vertices).subspan(first)) {
        vertex.position = placement * Vec4(vertex.position, 1);
        vertex.SetNormal(turn * vertex.Normal());
        if (dyes && vertex.finish < Dyes::Count) {
            // A stored 204 is a shade of 1 and 102 is one half, which makes 100 of a dye's 200.
            // Shades can reach 1.25, hence the limit of 255.
            const Vec3 shade = Vec3(vertex.color) / (255 * Vertex::fullShade);
            vertex.color = glm::min(shade * Vec3(dyes->colors[vertex.finish]) + .5f, 255.f);
            vertex.finish = Vertex::Plain;
        }
    }
    // A mirror image turns the corners the other way round. Reading the indices from the back, 2 1
    // 0 for 0 1 2, makes them clockwise again.
    const bool mirrored = glm::determinant(turn) < 0;
    for (size_t i = 0; i < other.indices.size(); ++i)
        indices[firstIndex + i] = first + other.indices[mirrored ? other.indices.size() - 1 - i : i];
}

void Mesh::RecalculateNormals() {
    std::vector<Vec3> sums(vertices.size(), Math::zero);
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
        const auto at = [&](size_t corner) { return vertices.at(indices[i + corner]).position; };
        const Vec3 normal = Polygon::Normal(std::array{at(0), at(1), at(2)});
        for (size_t corner = 0; corner < 3; ++corner)
            sums[indices[i + corner]] += normal;
    }
    for (size_t i = 0; i < vertices.size(); ++i)
        vertices[i].SetNormal(sums[i]);
}

void Mesh::Changed() {
    // An empty mesh gets bounds of no size at the origin.
    Vec3 low = vertices.empty() ? Math::zero : vertices[0].position, high = low;
    for (const Vertex& vertex : vertices) {
        low = glm::min(low, vertex.position);
        high = glm::max(high, vertex.position);
    }
    bounds = Bounds::Between(low, high);
    vertexBuffer.reset();
    indexBuffer.reset();
}
