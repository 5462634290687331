#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"

Node& Hit::GetNode() const {
    return collider->GetNode();
}

void Collider::Fields(FieldVisitor& v) {
    v.All("center, pointerOnly", center, pointerOnly);
}

void Collider::OnEnable() {
    Reshaped();
}

void Collider::OnDisable() {
    The<Physics>().Remove(*this);
}

void Collider::Reshaped() {
    placed = false;
    if (IsLive() && !queued)
        The<Physics>().Queue(*this);
}

Bounds Collider::WorldBounds() const {
    if (!std::exchange(placed, true))
        bounds = Place(GetNode().LocalToWorld(), GetNode().TransformPoint(center));
    return bounds;
}

Vec3 Collider::ClosestPoint(Vec3 point) const {
    WorldBounds();
    return ClosestToPlaced(point);
}

// A convex shape lies wholly behind the plane through its closest point, so the sphere can safely be moved up
// to that plane. A few such steps arrive, or show that it moves away.
std::optional<Hit> Collider::Cast(const Ray& ray, float radius, float maxDistance) const {
    constexpr float touching = 1e-4f;
    constexpr int mostSteps = 32;

    WorldBounds();
    float distance = 0;
    Vec3 normal{0};
    for (int step = 0; step < mostSteps && distance <= maxDistance; ++step) {
        const Vec3 at = ray.At(distance), closest = ClosestToPlaced(at);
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
