/*
 * Keeps the state of a body in the scene's terms and turns pushes into changes of it. Forces alter
 * `velocity` at once, while a twist waits in `pendingTwist`; the node itself moves only when
 * `Dynamics` has stepped. The choice of colliders made here also decides the body's shape and its
 * centre of mass.
 */
#include "engine/physics/dynamics/Rigidbody.h"

#include "engine/data/DataFolder.h"
#include "engine/physics/Collider.h"
#include "engine/physics/dynamics/Dynamics.h"

COMPONENT(Rigidbody, mass, useGravity, drag, angularDrag, velocity, angularVelocity)

Ref<Rigidbody> Rigidbody::Of(const Collider& collider) {
    // If the body found is off, the collider belongs to none, even where another body sits higher
    // up.
    const auto body = collider.GetNode().GetInParents<Rigidbody>();
    return body && body->IsLive() ? body : nullptr;
}

void Rigidbody::Check() const {
    // `VelocityFrom` divides by the mass, and Bullet takes a mass of 0 for a body that never
    // moves.
    if (mass <= 0)
        throw DataError("a rigid body needs a mass above 0");
}

void Rigidbody::OnEnable() {
    The<Dynamics>().Add(*this);
}

// For 100 along an axis and a mass of 4, `Force` gives 0.5, `Impulse` 25, `Acceleration` 2 and
// `VelocityChange` 100.
Vec3 Rigidbody::VelocityFrom(Vec3 force, ForceMode mode) const {
    const bool lasts = mode == ForceMode::Force || mode == ForceMode::Acceleration;
    const bool weighs = mode == ForceMode::Force || mode == ForceMode::Impulse;
    return force * (lasts ? 0.02f : 1.f) / (weighs ? mass : 1.f);
}

void Rigidbody::AddForce(Vec3 force, ForceMode mode) {
    velocity += VelocityFrom(force, mode);
}

void Rigidbody::AddExplosionForce(float power, Vec3 position, float radius, float upwards, ForceMode mode) {
    const Vec3 middle = CenterOfMass();
    // Without colliders the centre itself takes the push, which then causes no spin.
    Vec3 nearest = middle;
    for (const auto& collider : Colliders())
        if (const Vec3 point = collider->ClosestPoint(position);
            glm::distance(point, position) < glm::distance(nearest, position))
            nearest = point;
    // At a distance of 4 and a radius of 10 a share of 0.6 is left.
    const float share = 1 - Math::InverseLerp(0, radius, glm::distance(nearest, position));
    const Vec3 away = Math::Normalized(nearest - (position - Math::up * upwards));
    const Vec3 change = VelocityFrom(away * power * share, mode);
    velocity += change;
    // Multiplying by the mass turns the change of velocity back into an impulse, whose lever is
    // the way from the centre to the point hit.
    pendingTwist += glm::cross(nearest - middle, change * mass);
}

std::vector<Ref<Collider>> Rigidbody::Colliders() const {
    auto all = GetNode().GetAllInChildren<Collider>();
    // The last test leaves out the colliders of another live body further down the tree.
    std::erase_if(all, [this](const auto& collider) {
        return !collider->IsLive() || collider->isTrigger || collider->pointerOnly || Of(*collider) != this;
    });
    return all;
}

Vec3 Rigidbody::CenterOfMass() const {
    const auto colliders = Colliders();
    Vec3 sum{0};
    // Each collider counts the same, whatever its size.
    for (const auto& collider : colliders)
        sum += collider->WorldBounds().center;
    return colliders.empty() ? GetNode().Position() : sum / static_cast<float>(colliders.size());
}
