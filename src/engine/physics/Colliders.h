#pragma once

#include "engine/physics/Collider.h"

class BoxCollider : public Collider {
public:
    Vec3 size{1};

    void Fields(FieldVisitor& v) override;

private:
    Bounds Place(const Mat4& toWorld, Vec3 middle) const override;
    Vec3 ClosestToPlaced(Vec3 point) const override;

    mutable glm::mat3 axes{1};
    mutable Vec3 worldMiddle{0}, half{0};
};

/// Stays round: the largest scale of its node counts.
class SphereCollider : public Collider {
public:
    float radius = 0.5f;

    void Fields(FieldVisitor& v) override;

private:
    Bounds Place(const Mat4& toWorld, Vec3 middle) const override;
    Vec3 ClosestToPlaced(Vec3 point) const override;

    mutable Vec3 worldMiddle{0};
    mutable float worldRadius = 0;
};

/// Stands along the y of its node; `height` includes both caps.
class CapsuleCollider : public Collider {
public:
    float radius = 0.5f;
    float height = 2;

    void Fields(FieldVisitor& v) override;

private:
    Bounds Place(const Mat4& toWorld, Vec3 middle) const override;
    Vec3 ClosestToPlaced(Vec3 point) const override;

    mutable Vec3 worldMiddle{0}, axis{0};
    mutable float worldRadius = 0, reach = 0;
};

/// The convex hull of its points.
class ConvexCollider : public Collider {
public:
    std::vector<Vec3> points;

    void Fields(FieldVisitor& v) override;

private:
    Bounds Place(const Mat4& toWorld, Vec3 middle) const override;
    Vec3 ClosestToPlaced(Vec3 point) const override;

    mutable std::vector<Vec3> worldPoints;
};

/// The closest point of the convex hull of at least one corner.
Vec3 ClosestOnHull(std::span<const Vec3> corners, Vec3 point);
