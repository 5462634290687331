#pragma once

#include "engine/scene/Node.h"
#include "foundation/spawn/SpawnAreaCircle.h"

namespace Tessaron {

/// Straight motion, in the axes of the node that moves.
struct MovableSystem {
    struct MovableSystemData {
        Vec3 localForward = Math::forward;
        float speed = 0; ///< Units a second.

        FIELDS(localForward, speed)
    };

    const MovableSystemData& data;
    Node& MovableObj;

    void Movable() const;
};

/// Turning towards a direction in the node's own axes. That turns with the node, so the node circles.
struct RotateToSideSystem {
    struct RotateSystemData {
        Vec3 localAxis = Math::up;
        float speed = 0; ///< Degrees a second.

        FIELDS(localAxis, speed)
    };

    const RotateSystemData& data;
    Node& RotateObj;

    void Rotate(Vec3 to) const;
};

/// Always flies ahead, and now and then in a wide turn.
class Bird : public Component {
public:
    struct BirdData {
        float intervalMinRotate = 0, intervalMaxRotate = 0;
        float intervalMinStraight = 0, intervalMaxStraight = 0;
        /// The bird turns when a roll from 0 to 99 is above this.
        float precentTimeFlyWhirl = 0;
        MovableSystem::MovableSystemData moveData;
        RotateToSideSystem::RotateSystemData rotateData;

        FIELDS(intervalMinRotate, intervalMaxRotate, intervalMinStraight, intervalMaxStraight,
               precentTimeFlyWhirl, moveData, rotateData)
    };

    BirdData data;
    /// Further than this from its parent it turns homewards. At 0 it may fly off for good.
    float range = 0;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(Behave()); }
    void OnDisable() override { StopRoutines(); }
    void Update() override;

private:
    Routine Behave();

    /// Its own right or left, while it turns.
    std::optional<Vec3> turnTo;
};

/// Puts birds on the four sides of a circle around its node.
class SpawnBirds : public Component {
public:
    SpawnAreaCircleData area;
    std::vector<Ref<Node>> instanceBirds;

    void Fields(FieldVisitor& v) override;
    void Start() override;
};

} // namespace Tessaron
