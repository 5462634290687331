/*
 * Draws batches with one call each. `Draw` first joins the instances of all batches in one buffer,
 * then walks the batches in the given order and points each call at its share. A mesh gets its own
 * buffers the first time it is met without them. The caller's `prepare` completes each call.
 */
#include "engine/render/passes/MeshDrawer.h"

namespace {

using enum Gpu::Number;
using Instance = DrawList::Instance;

/// Software works out vertices on this thread and pixels on all others, but starts those only at a flush.
constexpr int trianglesBetweenFlushes = 8000;

// The fourth byte of the normal carries the sway, that of the colour the finish; the mesh vertex
// shader reads both.
constexpr Gpu::Attribute vertexAttributes[] = {{0, 3, Float, offsetof(Vertex, position)},
                                               {1, 4, SignedByte, offsetof(Vertex, normal)},
                                               {2, 4, Byte, offsetof(Vertex, color)},
                                               {3, 2, Float, offsetof(Vertex, uv)}};

/// The rows of the placement, then the colours of `Tones` one after the other.
constexpr auto instanceAttributes = [] {
    // Locations start at 4, after the vertex attributes. The rows take 4 to 6, and the first
    // colour, at i = 3, takes location 7 and offset 0 within `tones`.
    std::array<Gpu::Attribute, 3 + sizeof(Tones) / sizeof(PackedColor)> attributes;
    for (size_t i = 0; i < attributes.size(); ++i)
        attributes[i] = {int(4 + i), 4, i < 3 ? Float : Byte,
                         i < 3 ? i * sizeof(Vec4)
                               : offsetof(Instance, tones) + (i - 3) * sizeof(PackedColor)};
    return attributes;
}();

} // namespace

void MeshDrawer::SendToCard(const Mesh& mesh) {
    // The card takes counter-clockwise for the front.
    std::vector<uint32_t> indices = mesh.indices;
    // Corners 0, 1, 2 become 0, 2, 1. This is done on a copy, as the mesh's own order is still
    // read elsewhere, by the merged shadows for one.
    for (size_t i = 0; i + 2 < indices.size(); i += 3)
        std::swap(indices[i + 1], indices[i + 2]);
    mesh.vertexBuffer = graphics.MakeBuffer();
    mesh.vertexBuffer->Write(mesh.vertices);
    mesh.indexBuffer = graphics.MakeBuffer();
    mesh.indexBuffer->Write(indices);
}

void MeshDrawer::Draw(std::span<const DrawList::Batch* const> batches,
                      const std::function<void(const DrawList::Style&, Gpu::DrawCall&)>& prepare) {
    if (batches.empty())
        return;
    instances.clear();
    for (const DrawList::Batch* batch : batches)
        instances.insert(instances.end(), batch->instances.begin(), batch->instances.end());
    buffer->Write(instances);

    size_t first = 0;
    int waiting = 0;
    for (const DrawList::Batch* batch : batches) {
        const Mesh& mesh = *batch->style.mesh;
        if (!mesh.vertexBuffer)
            SendToCard(mesh);
        Gpu::DrawCall call{.vertices = {mesh.vertexBuffer.get(), sizeof(Vertex), vertexAttributes},
                           .instances = {buffer.get(), sizeof(Instance), instanceAttributes, first},
                           .indices = mesh.indexBuffer.get(),
                           .count = int(mesh.indices.size()),
                           .instanceCount = int(batch->instances.size()),
                           .depth = Gpu::Depth::TestAndWrite,
                           .cull = batch->style.twoSided ? Gpu::Cull::Off : Gpu::Cull::Back};
        // Runs after depth and culling are filled in, so that it can override them.
        prepare(batch->style, call);
        graphics.Draw(call);
        // Counted in instances, not bytes: after batches of 3 and 5 the next begins at 8.
        first += batch->instances.size();
        waiting += mesh.TriangleCount() * call.instanceCount;
        // Calls of 5000 and 4000 triangles add up to 9000 and cause a flush after the second.
        if (waiting > trianglesBetweenFlushes && graphics.IsSoftware()) {
            graphics.Flush();
            waiting = 0;
        }
    }
}
