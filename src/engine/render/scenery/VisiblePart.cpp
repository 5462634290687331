/*
 * Picks the triangles of a large mesh that a perspective camera can see and keeps them for the
 * following pictures. Of decides between the whole mesh and the picked part, StillHolds tells
 * whether the last pick still serves, and Pick makes a new one. Both lean on the same leeway: what
 * StillHolds tolerates, Pick must have kept.
 */
#include "engine/render/scenery/VisiblePart.h"

namespace {

constexpr int largeMesh = 1500;
/// How far the camera may move, or a corner of its picture at the far end of the mesh.
constexpr float leeway = .6f;
constexpr uint32_t notTaken = UINT32_MAX;

} // namespace

const Mesh& VisiblePart::Of(const Mesh& mesh, const Mat4& placement, const Viewpoint& view) {
    if (mesh.TriangleCount() < largeMesh || view.lens.orthographicSize > 0)
        return mesh;
    // The picture that brings a mesh has enough to do with baking it.
    if (std::exchange(whole, &mesh) != &mesh) {
        pickedFor.reset();
        return mesh;
    }
    if (!pickedFor || !StillHolds(placement, view)) {
        pickedAt = placement;
        pickedFor = view;
        Pick();
    }
    return part;
}

bool VisiblePart::StillHolds(const Mat4& placement, const Viewpoint& view) const {
    if (pickedAt != placement || glm::distance(view.position, pickedFor->position) > leeway)
        return false;
    const Bounds bounds = whole->bounds.Transformed(placement);
    // The depth of the farthest corner of the bounds, where a turn of the camera shifts the
    // picture most.
    const float depth = view.DepthOf(bounds.center) + glm::dot(glm::abs(view.forward), bounds.extents);
    // Two opposite corners of the picture also reveal a turn or another field of view, which the
    // position alone would not.
    return std::ranges::all_of(std::array{Vec3(0, 0, depth), Vec3(1, 1, depth)}, [&](Vec3 corner) {
        return glm::distance(view.FromViewport(corner), pickedFor->FromViewport(corner)) <= leeway;
    });
}

void VisiblePart::Pick() {
    // Swaying may carry a vertex past its resting place, so that comes on top of the leeway.
    constexpr float margin = leeway + Vertex::widestSway;
    std::vector<Vec3> places;
    std::vector<uint8_t> outside;
    places.reserve(whole->vertices.size());
    outside.reserve(whole->vertices.size());
    for (const Vertex& vertex : whole->vertices) {
        places.emplace_back(pickedAt * Vec4(vertex.position, 1));
        outside.push_back(pickedFor->SidesLeft(places.back(), margin));
    }
    part.vertices.clear();
    part.indices.clear();
    part.vertices.reserve(whole->vertices.size());
    part.indices.reserve(whole->indices.size());
    std::vector<uint32_t> taken(places.size(), notTaken);
    for (size_t i = 0; i + 2 < whole->indices.size(); i += 3) {
        const uint32_t a = whole->indices[i], b = whole->indices[i + 1], c = whole->indices[i + 2];
        // Dropped only when all three corners lie beyond one same side. Corners beyond different
        // sides, such as bits 1, 2 and 2, leave 0, and the triangle stays because it may cross the
        // picture.
        if (outside[a] & outside[b] & outside[c])
            continue;
        const Vec3 normal = glm::cross(places[b] - places[a], places[c] - places[a]);
        // Compares the viewer's distance behind the triangle's plane with the margin. From .5
        // behind it is kept, as the camera may come round to its front before the next pick.
        if (glm::dot(normal, pickedFor->position - places[a]) < -margin * glm::length(normal))
            continue;
        for (uint32_t index : {a, b, c}) {
            // Corners shared by several triangles are copied once. The copies stay in the space of
            // the mesh, so the part is drawn with the same placement.
            if (taken[index] == notTaken) {
                taken[index] = uint32_t(part.vertices.size());
                part.vertices.push_back(whole->vertices[index]);
            }
            part.indices.push_back(taken[index]);
        }
    }
    part.Changed();
}
