/*
 * Places the corners of small shadow casters on the processor and draws them together. `Take`
 * gathers the copies of accepted batches in two growing lists, and `Draw` uploads, draws and
 * empties them. A refused batch must be drawn by the caller.
 */
#include "engine/render/passes/MergedCasters.h"

namespace {

using enum Gpu::Number;

constexpr size_t mostCasterVertices = 6000;

constexpr Gpu::Attribute placeAttributes[] = {{0, 3, Float, 0}};
constexpr Gpu::Attribute rowAttributes[] = {
    {4, 4, Float, 0}, {5, 4, Float, sizeof(Vec4)}, {6, 4, Float, 2 * sizeof(Vec4)}};

} // namespace

MergedCasters::MergedCasters(Graphics& graphics)
    : graphics(graphics), placeBuffer(graphics.MakeBuffer()), indexBuffer(graphics.MakeBuffer()),
      unmoved(graphics.MakeBuffer()) {
    // The shadow program reads a placement for each instance. The identity leaves the places,
    // which are already in world space, as they are.
    unmoved->Write(std::array{Mat4(1)});
}

bool MergedCasters::Take(const DrawList::Batch& batch) {
    // An empty batch is left over from the last picture, and its mesh may have been freed since.
    if (batch.instances.empty())
        return true;
    const Mesh& mesh = *batch.style.mesh;
    // 300 vertices in 20 copies make 6000 and are taken; a 21st copy gets the whole batch refused.
    if (mesh.vertices.size() * batch.instances.size() > mostCasterVertices)
        return false;
    for (const auto& [rows, tones] : batch.instances) {
        // Must come before this copy's places are added, since `places.size()` is the number of
        // its first vertex.
        for (uint32_t index : mesh.indices)
            indices.push_back(uint32_t(places.size()) + index);
        for (const Vertex& vertex : mesh.vertices) {
            const Vec4 local(vertex.position, 1);
            places.emplace_back(glm::dot(rows[0], local), glm::dot(rows[1], local), glm::dot(rows[2], local));
        }
    }
    return true;
}

void MergedCasters::Draw(Gpu::Program& program) {
    placeBuffer->Write(places);
    indexBuffer->Write(indices);
    // The corners of a mesh run clockwise, which the card takes for the back.
    graphics.Draw({.program = &program,
                   .vertices = {placeBuffer.get(), sizeof(Vec3), placeAttributes},
                   .instances = {unmoved.get(), sizeof(Mat4), rowAttributes},
                   .indices = indexBuffer.get(),
                   .count = int(indices.size()),
                   .depth = Gpu::Depth::TestAndWrite,
                   .cull = Gpu::Cull::Front});
    places.clear();
    indices.clear();
}
