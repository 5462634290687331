/*
 * Gives four convex shapes their place in the world and their closest points. `Place` stores the
 * shape in world units in mutable fields, and `ClosestToPlaced` reads only those, so it must run
 * after `Place`. `Collider` sees to that order, and its stepping cast needs nothing but the
 * closest points.
 */
#include "engine/physics/Colliders.h"

#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/CollisionShapes/btSphereShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>

namespace {

// Lengths of the columns, so a mirrored axis gives a positive scale too.
Vec3 ScaleOf(const Mat4& m) {
    return {glm::length(Vec3(m[0])), glm::length(Vec3(m[1])), glm::length(Vec3(m[2]))};
}

Vec3 ClosestOnBall(Vec3 middle, float radius, Vec3 point) {
    return Math::MoveTowards(middle, point, radius);
}

} // namespace

COMPONENT_AFTER(BoxCollider, Collider, size)

Bounds BoxCollider::Place(const Mat4& toWorld, Vec3 middle) const {
    worldMiddle = middle;
    axes = glm::mat3_cast(GetNode().Rotation());
    half = glm::abs(size) * ScaleOf(toWorld) / 2.f;
    // Each turned axis adds its share to every side. Half sizes (0.5, 0.25, 1) turned by 90
    // degrees about y give extents (1, 0.25, 0.5).
    return {middle, glm::abs(axes[0]) * half.x + glm::abs(axes[1]) * half.y + glm::abs(axes[2]) * half.z};
}

Vec3 BoxCollider::ClosestToPlaced(Vec3 point) const {
    // A vector times a matrix multiplies by the transpose, which for a rotation is the inverse.
    const Vec3 local = (point - worldMiddle) * axes;
    // Adds only the correction, so a point inside comes back unchanged.
    return point + axes * (glm::clamp(local, -half, half) - local);
}

COMPONENT_AFTER(SphereCollider, Collider, radius)

Bounds SphereCollider::Place(const Mat4& toWorld, Vec3 middle) const {
    const Vec3 scale = ScaleOf(toWorld);
    worldMiddle = middle;
    worldRadius = std::abs(radius) * std::max({scale.x, scale.y, scale.z});
    return {middle, Vec3(worldRadius)};
}

Vec3 SphereCollider::ClosestToPlaced(Vec3 point) const {
    return ClosestOnBall(worldMiddle, worldRadius, point);
}

COMPONENT_AFTER(CapsuleCollider, Collider, radius, height)

Bounds CapsuleCollider::Place(const Mat4& toWorld, Vec3 middle) const {
    const Vec3 scale = ScaleOf(toWorld);
    worldMiddle = middle;
    axis = GetNode().Up();
    worldRadius = std::abs(radius) * std::max(scale.x, scale.z);
    // Half the length between the centres of the caps: height 2 and radius 0.5 give 0.5. A height
    // below two radii gives 0, which leaves a ball.
    reach = std::max(height * scale.y / 2 - worldRadius, 0.f);
    return {middle, glm::abs(axis) * reach + worldRadius};
}

Vec3 CapsuleCollider::ClosestToPlaced(Vec3 point) const {
    const float along = std::clamp(glm::dot(point - worldMiddle, axis), -reach, reach);
    return ClosestOnBall(worldMiddle + axis * along, worldRadius, point);
}

COMPONENT_AFTER(ConvexCollider, Collider, points)

Bounds ConvexCollider::Place(const Mat4& toWorld, Vec3 middle) const {
    // Without points the middle stands in as the only corner, since `ClosestOnHull` needs one.
    worldPoints.assign(std::max<size_t>(points.size(), 1), middle);
    for (size_t i = 0; i < points.size(); ++i)
        worldPoints[i] += glm::mat3(toWorld) * points[i];

    Bounds around{worldPoints.front()};
    for (const Vec3 point : worldPoints)
        around.Encapsulate(point);
    return around;
}

Vec3 ConvexCollider::ClosestToPlaced(Vec3 point) const {
    return ClosestOnHull(worldPoints, point);
}

Vec3 ClosestOnHull(std::span<const Vec3> corners, Vec3 point) {
    const btConvexHullShape hull(&corners.front().x, static_cast<int>(corners.size()), sizeof(Vec3));
    const btSphereShape dot(0);
    const btTransform atPoint(btMatrix3x3::getIdentity(), {point.x, point.y, point.z});
    btGjkEpaSolver2::sResults apart;
    // No distance is found where the point lies in the hull, so the point is its own answer.
    if (!btGjkEpaSolver2::Distance(&hull, btTransform::getIdentity(), &dot, atPoint, {0, 1, 0}, apart))
        return point;
    return {apart.witnesses[0].x(), apart.witnesses[0].y(), apart.witnesses[0].z()};
}
