#pragma once

#include "engine/physics/Physics.h"
#include "foundation/impact/PartObject.h"

/// A ray that is fixed to a node.
struct ViewPoint {
    Ref<Node> point;
    Vec3 dir{0}; ///< In the node's space; its length is the reach.

    Ray GetRay() const { return {point->Position(), Math::Normalized(point->LocalToWorld() * Vec4(dir, 0))}; }

    /// Nothing once the node is gone.
    std::optional<Hit> Cast(LayerMask layers = {}) const {
        if (!point)
            return {};
        const Ray ray = GetRay();
        return The<Physics>().Ray(ray.origin, ray.direction, glm::length(dir), layers);
    }
};

/// A part that a ray has met.
struct Resulthit {
    Ref<PartObject> hitPart;
    Hit hitInfo;
};
