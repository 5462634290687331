/*
 * Bakes small batches into one mesh in world space. `Merge` rebuilds that mesh, drops the batches
 * it took from the list and appends its own. The result points to members of this object.
 */
#include "engine/render/passes/MergedThings.h"

namespace {

constexpr size_t mostVertices = 900;

bool IsSmallAndPlain(const DrawList::Batch& batch) {
    const auto flashes = [](const DrawList::Instance& instance) { return instance.tones.flash.a > 0; };
    // Equal to a style with nothing but a mesh, so the merged batch can stand in for it.
    return batch.style == DrawList::Style{batch.style.mesh} &&
           batch.style.mesh->vertices.size() * batch.instances.size() <= mostVertices &&
           std::ranges::none_of(batch.instances, flashes);
}

} // namespace

void MergedThings::Merge(std::vector<const DrawList::Batch*>& batches) {
    mesh.vertices.clear();
    mesh.indices.clear();
    std::vector<const DrawList::Batch*> kept;
    for (const DrawList::Batch* batch : batches) {
        if (!IsSmallAndPlain(*batch))
            kept.push_back(batch);
        else
            for (const DrawList::Instance& instance : batch->instances)
                Add(*batch->style.mesh, instance);
    }
    if (kept.size() == batches.size())
        return;
    mesh.Changed();
    // The placement is already in the vertices, hence the identity.
    merged = {{&mesh}, {DrawList::Instance::At(Mat4(1))}};
    kept.push_back(&merged);
    batches = std::move(kept);
}

void MergedThings::Add(const Mesh& part, const DrawList::Instance& instance) {
    const auto& [rows, tones] = instance;
    const size_t first = mesh.vertices.size();
    // glm builds matrices from columns, so the rows go in as columns and are transposed.
    mesh.Append(part, glm::transpose(Mat4(rows[0], rows[1], rows[2], {0, 0, 0, 1})), &tones.dyes);
    // A channel of 200 under a tint of 128 becomes 100.
    if (tones.tint != Tones().tint)
        for (Vertex& vertex : std::span(mesh.vertices).subspan(first))
            vertex.color = glm::ivec3(vertex.color) * glm::ivec3(tones.tint) / 255;
}
