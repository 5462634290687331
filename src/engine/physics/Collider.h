#pragma once

#include "engine/scene/Node.h"

class Collider;
struct btDbvtNode;

/// Where a cast met a collider.
struct Hit {
    Ref<Collider> collider;
    Vec3 point{0};
    Vec3 normal{0};
    float distance = 0;

    Node& GetNode() const;
};

/// How rigid bodies slide along a collider and bounce off it.
struct PhysicMaterial {
    float friction = 0.7f;
    float bounciness = 0;
    FIELDS(friction, bounciness)
};

/// A shape that queries find while it is live. It lies on the layer of its node and follows it at
/// once.
class Collider : public Component {
public:
    /// In the node's space. After changing this or a size at run time, call `Reshaped`.
    Vec3 center{0};
    /// Only the pointer finds it, no cast or overlap does.
    bool pointerOnly = false;
    /// Rigid bodies pass through it; queries find it all the same.
    bool isTrigger = false;
    PhysicMaterial physicMaterial;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() override { Reshaped(); }
    void Reshaped();
    /// Counts its moves and changes.
    unsigned Revision() const { return revision; }

    /// Questions about its shape are answered also while the collider is switched off.
    Bounds WorldBounds() const;
    /// The point itself where that lies inside.
    Vec3 ClosestPoint(Vec3 point) const;
    /// A sphere moved along a ray of unit direction; a radius of 0 is the ray itself. Nothing when this
    /// collider holds or touches the start.
    virtual std::optional<Hit> Cast(const Ray& ray, float radius, float maxDistance) const;

protected:
    /// Takes the shape into the world, and answers its bounds there.
    virtual Bounds Place(const Mat4& toWorld, Vec3 middle) const = 0;
    virtual Vec3 ClosestToPlaced(Vec3 point) const = 0;
    /// The cast at a convex shape, given by its closest points.
    template <class Closest>
    std::optional<Hit> CastAt(Closest closestTo, const Ray& ray, float radius, float maxDistance) const;

private:
    friend class Physics;

    mutable Bounds bounds;
    mutable bool placed = false;
    btDbvtNode* leaf = nullptr;
    bool queued = false;
    unsigned revision = 0;
};

// A convex shape lies wholly behind the plane through its closest point, so the sphere can safely be moved up
// to that plane. A few such steps arrive, or show that it moves away.
template <class Closest>
std::optional<Hit> Collider::CastAt(Closest closestTo, const Ray& ray, float radius,
                                    float maxDistance) const {
    constexpr float touching = 1e-4f;
    constexpr int mostSteps = 32;

    float distance = 0;
    Vec3 normal{0};
    for (int step = 0; step < mostSteps && distance <= maxDistance; ++step) {
        const Vec3 at = ray.At(distance), closest = closestTo(at);
        const float apart = glm::distance(at, closest);
        if (apart > touching)
            normal = (at - closest) / apart;
        if (apart - radius <= touching)
            return step == 0 ? std::nullopt
                             : std::optional(Hit{const_cast<Collider*>(this), closest, normal, distance});

        const float approach = -glm::dot(normal, ray.direction);
        if (approach <= 1e-6f)
            break;
        distance += (apart - radius) / approach;
    }
    return {};
}
