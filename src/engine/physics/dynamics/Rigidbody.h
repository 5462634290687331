#pragma once

#include "engine/scene/Node.h"

class Collider;

/// `Force` and `Acceleration` act for a fiftieth of a second; `Force` and `Impulse` move a heavy body less.
enum class ForceMode { Force, Impulse, VelocityChange, Acceleration };

/// Lets its node fall, tumble and be pushed, in game time. Its shape is that of the colliders in and below
/// the node; all other colliders stand firm. Code may put the node elsewhere at any time.
class Rigidbody : public Component {
public:
    float mass = 1;
    bool useGravity = true;
    /// The shares of speed and of spin that it loses in a second.
    float drag = 0, angularDrag = 0.05f;
    Vec3 velocity{0};
    Vec3 angularVelocity{0}; ///< In radians a second.

    /// The live body that a collider is part of, or null.
    static Ref<Rigidbody> Of(const Collider& collider);

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    void OnEnable() override;

    void AddForce(Vec3 force, ForceMode mode = ForceMode::Force);
    /// Pushes its nearest point away from the blast, the less the farther off and not at all beyond `radius`.
    /// The push comes from `upwards` below the blast, and so lifts it.
    void AddExplosionForce(float power, Vec3 position, float radius, float upwards, ForceMode mode);

    /// Its colliders that are live and solid.
    std::vector<Ref<Collider>> Colliders() const;
    /// The mean of their middles.
    Vec3 CenterOfMass() const;

private:
    friend class SimulatedBody;
    Vec3 VelocityFrom(Vec3 force, ForceMode mode) const;

    Vec3 pendingTwist{0}; ///< An angular impulse, which waits for the step that knows the inertia.
};
