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

/// A convex shape that queries find while it is live. It lies on the layer of its node and follows it at
/// once.
class Collider : public Component {
public:
    /// In the node's space. After changing this or a size at run time, call `Reshaped`.
    Vec3 center{0};
    /// Only the pointer finds it, no cast or overlap does.
    bool pointerOnly = false;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() override { Reshaped(); }
    void Reshaped();

    /// These answer also while the collider is switched off.
    Bounds WorldBounds() const;
    /// The point itself where that lies inside.
    Vec3 ClosestPoint(Vec3 point) const;
    /// A sphere moved along a ray of unit direction; a radius of 0 is the ray itself. Nothing when this
    /// collider holds or touches the start.
    std::optional<Hit> Cast(const Ray& ray, float radius, float maxDistance) const;

protected:
    /// Takes the shape into the world, and answers its bounds there.
    virtual Bounds Place(const Mat4& toWorld, Vec3 middle) const = 0;
    virtual Vec3 ClosestToPlaced(Vec3 point) const = 0;

private:
    friend class Physics;

    mutable Bounds bounds;
    mutable bool placed = false;
    btDbvtNode* leaf = nullptr;
    bool queued = false;
};
