#pragma once

#include "engine/models/Models.h"
#include "engine/physics/Collider.h"

/// The triangles of a model or mesh, which casts meet from outside only. A query that reaches its bounds
/// looks at every one of them: it is for small meshes.
class MeshCollider : public Collider {
public:
    ModelName model;
    /// Makes it the solid hull around its triangles. On a rigid body it always is.
    bool convex = false;
    std::shared_ptr<Mesh> mesh; ///< Goes before `model`.

    void Fields(FieldVisitor& v) override;
    std::optional<Hit> Cast(const Ray& ray, float radius, float maxDistance) const override;

    /// In the world, three for each triangle.
    std::span<const Vec3> Corners() const;

private:
    Bounds Place(const Mat4& toWorld, Vec3 middle) const override;
    Vec3 ClosestToPlaced(Vec3 point) const override;

    mutable std::vector<Vec3> corners;
};
