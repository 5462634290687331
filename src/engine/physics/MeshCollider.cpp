/*
 * Turns a mesh into a flat list of world triangles, three corners each, and answers casts and
 * closest points from it. A convex collider treats the list as the corners of one hull; otherwise
 * each triangle is its own small convex shape and the best answer wins. The list is the same in
 * both cases, so `convex` may change without placing the mesh again.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/physics/BulletMath.h"
#include "engine/physics/Colliders.h"

#include <BulletCollision/NarrowPhaseCollision/btVoronoiSimplexSolver.h>

COMPONENT_AFTER(MeshCollider, Collider, model, convex)

namespace {

// The length is twice the area of the triangle; callers use only the direction and whether it is
// zero.
Vec3 OutwardsOf(const Vec3* triangle) {
    return glm::cross(triangle[1] - triangle[0], triangle[2] - triangle[0]);
}

Vec3 ClosestOnTriangle(const Vec3* triangle, Vec3 point) {
    btSubSimplexClosestResult result;
    btVoronoiSimplexSolver().closestPtPointTriangle(ToBullet(point), ToBullet(triangle[0]),
                                                    ToBullet(triangle[1]), ToBullet(triangle[2]), result);
    return FromBullet(result.m_closestPointOnSimplex);
}

} // namespace

Bounds MeshCollider::Place(const Mat4& toWorld, Vec3 middle) const {
    corners.clear();
    // With neither a mesh nor a model this is null, and the collider has no corners.
    const Mesh* shape = mesh || model.empty() ? mesh.get() : &The<Models>().Get(model).mesh;
    const glm::mat3 turn(toWorld);
    // Mirroring turns the winding round, so the corners are stored in reverse to keep the normals
    // outwards.
    const bool mirrored = glm::determinant(turn) < 0;
    for (int first = 0; shape && first < shape->TriangleCount() * 3; first += 3) {
        std::array<Vec3, 3> triangle;
        for (int i = 0; i < 3; ++i)
            triangle[mirrored ? 2 - i : i] =
                middle + turn * shape->vertices[shape->indices[first + i]].position;
        // A triangle without area has no outer side and could not be culled.
        if (OutwardsOf(triangle.data()) != Math::zero)
            corners.insert(corners.end(), triangle.begin(), triangle.end());
    }
    Bounds around{corners.empty() ? middle : corners.front()};
    for (const Vec3 corner : corners)
        around.Encapsulate(corner);
    return around;
}

std::span<const Vec3> MeshCollider::Corners() const {
    WorldBounds();
    return corners;
}

Vec3 MeshCollider::ClosestToPlaced(Vec3 point) const {
    if (corners.empty())
        return WorldBounds().center;
    if (convex)
        return ClosestOnHull(corners, point);
    Vec3 closest = corners.front();
    for (size_t first = 0; first < corners.size(); first += 3)
        if (const Vec3 next = ClosestOnTriangle(&corners[first], point);
            Math::SqrLength(next - point) < Math::SqrLength(closest - point))
            closest = next;
    return closest;
}

std::optional<Hit> MeshCollider::Cast(const Ray& ray, float radius, float maxDistance) const {
    // Tested against the whole mesh first: `CastAt` knows one triangle only, and would let a start
    // that touches one part still hit another.
    if (Corners().empty() || glm::distance(ClosestToPlaced(ray.origin), ray.origin) <= radius)
        return {};
    if (convex)
        return Collider::Cast(ray, radius, maxDistance);
    std::optional<Hit> nearest;
    for (size_t first = 0; first < corners.size(); first += 3) {
        const Vec3* triangle = &corners[first];
        // Faces that look along the ray are left from behind, so a ray from inside a closed mesh
        // meets nothing.
        if (glm::dot(OutwardsOf(triangle), ray.direction) >= 0)
            continue;
        // The best distance so far becomes the limit, so a later hit is never farther.
        if (auto hit = CastAt([&](Vec3 point) { return ClosestOnTriangle(triangle, point); }, ray, radius,
                              nearest ? nearest->distance : maxDistance))
            nearest = std::move(hit);
    }
    return nearest;
}
