#pragma once

#include "engine/physics/BulletMath.h"

#include <btBulletCollisionCommon.h>

#include <memory>
#include <span>

class Collider;

/// A collider as Bullet takes it, at the size and place that it has now.
struct SimulatedShape {
    /// Only one that stands firm can be hollow.
    SimulatedShape(const Collider& collider, bool standsFirm);

    std::unique_ptr<btTriangleMesh> triangles;
    std::unique_ptr<btCollisionShape> shape;
    btTransform place;

private:
    void MakeHull(std::span<const Vec3> worldPoints);
    void MakeSurface(std::span<const Vec3> worldCorners);
};
