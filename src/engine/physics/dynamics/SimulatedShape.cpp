/*
 * Turns a collider into a Bullet shape with the node's scale already worked in, as `place` holds
 * only a position and a rotation. Boxes, spheres and capsules get Bullet's own primitives; point
 * sets become convex hulls, and firm concave meshes become triangle surfaces. A later change to
 * the collider does not reach a shape already made.
 */
#include "engine/physics/dynamics/SimulatedShape.h"

#include "engine/physics/Colliders.h"
#include "engine/physics/MeshCollider.h"

SimulatedShape::SimulatedShape(const Collider& collider, bool standsFirm) {
    const Node& node = collider.GetNode();
    // A mirrored node has a negative scale, but sizes must not be negative.
    const Vec3 scale = glm::abs(node.LossyScale());
    place = ToBullet(node.TransformPoint(collider.center), node.Rotation());

    if (const auto* box = dynamic_cast<const BoxCollider*>(&collider)) {
        // Bullet wants half the size: 2 at a scale of 3 gives 3.
        shape = std::make_unique<btBoxShape>(ToBullet(glm::abs(box->size) * scale / 2.f));
    } else if (const auto* sphere = dynamic_cast<const SphereCollider*>(&collider)) {
        shape = std::make_unique<btSphereShape>(sphere->WorldBounds().extents.x);
    } else if (const auto* capsule = dynamic_cast<const CapsuleCollider*>(&collider)) {
        // Bullet's height runs between the centres of the two caps: a height of 2 with a radius of
        // 0.5 leaves 1. A capsule shorter than its caps becomes a sphere.
        const float radius = std::abs(capsule->radius) * std::max(scale.x, scale.z);
        shape =
            std::make_unique<btCapsuleShape>(radius, std::max(capsule->height * scale.y - 2 * radius, 0.f));
    } else if (const auto* hull = dynamic_cast<const ConvexCollider*>(&collider)) {
        auto points = hull->points;
        for (Vec3& point : points)
            point = node.TransformPoint(hull->center + point);
        MakeHull(points);
    } else {
        const auto& mesh = dynamic_cast<const MeshCollider&>(collider);
        // Bullet's triangle surfaces are meant for things that do not move, so a moving mesh is
        // closed into its hull.
        if (standsFirm && !mesh.convex && !mesh.Corners().empty())
            MakeSurface(mesh.Corners());
        else
            MakeHull(mesh.Corners());
    }
}

void SimulatedShape::MakeHull(std::span<const Vec3> worldPoints) {
    auto hull = std::make_unique<btConvexHullShape>();
    hull->setMargin(0.01f);
    for (const Vec3 point : worldPoints)
        hull->addPoint(place.invXform(ToBullet(point)), false);
    // The points were added without updating the bounds, which is done once here for all of them.
    hull->recalcLocalAabb();
    shape = std::move(hull);
}

void SimulatedShape::MakeSurface(std::span<const Vec3> worldCorners) {
    // The corners are in world space already; any other place would move them twice.
    place.setIdentity();
    // The surface refers to these triangles and does not own them, so they must outlive it.
    triangles = std::make_unique<btTriangleMesh>();
    for (size_t i = 0; i < worldCorners.size(); i += 3)
        triangles->addTriangle(ToBullet(worldCorners[i]), ToBullet(worldCorners[i + 1]),
                               ToBullet(worldCorners[i + 2]));
    shape = std::make_unique<btBvhTriangleMeshShape>(triangles.get(), true);
}
