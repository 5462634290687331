/*
 * Holds back the work of a moved collider until someone asks: `Reshaped` marks the placed shape as
 * stale and queues the collider once, and the next question places it anew.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Physics.h"

Node& Hit::GetNode() const {
    return collider->GetNode();
}

void Collider::Fields(FieldVisitor& v) {
    v.All("center, pointerOnly, isTrigger, physicMaterial", center, pointerOnly, isTrigger, physicMaterial);
}

void Collider::OnEnable() {
    Reshaped();
}

void Collider::OnDisable() {
    The<Physics>().Remove(*this);
}

void Collider::Reshaped() {
    placed = false;
    ++revision;
    // `CatchUp` clears `queued`, so many moves between two queries cost one entry.
    if (IsLive() && !queued)
        The<Physics>().Queue(*this);
}

Bounds Collider::WorldBounds() const {
    if (!std::exchange(placed, true))
        bounds = Place(GetNode().LocalToWorld(), GetNode().TransformPoint(center));
    return bounds;
}

Vec3 Collider::ClosestPoint(Vec3 point) const {
    // Called to refresh the placed shape that `ClosestToPlaced` reads.
    WorldBounds();
    return ClosestToPlaced(point);
}

std::optional<Hit> Collider::Cast(const Ray& ray, float radius, float maxDistance) const {
    WorldBounds();
    return CastAt([this](Vec3 point) { return ClosestToPlaced(point); }, ray, radius, maxDistance);
}
