#pragma once

#include "battle/MovementData.h"
#include "engine/physics/Collider.h"

/// Feels a troop's way along its lane. It never turns aside: behind an obstacle it waits.
class NavigatorTroop : public Tracked {
public:
    /// After every probe: whether the troop may move, whether something is in the way, and where to go.
    Event<bool, bool, Vec3> onResult;

    NavigatorTroop(const Ref<Node>& model, const SteerData& data)
        : body(model), data(data), nextDirection(model->Forward()) {}

    /// The way along the lane, and those to its sides. While it probes, this only changes the lane.
    void Activate(Vec3 toTarget, Vec3 toLeft, Vec3 toRight);
    /// Reports once more, that the troop may not move.
    void Deactivate();

    const Ref<Node>& Transform() const { return body; }
    Vec3 TargetDirection() const { return targetDirection; }
    Vec3 Left() const { return left; }
    Vec3 Right() const { return right; }
    bool CanMove() const { return canMove; }
    bool IsDontMoveForward() const { return blocked; }
    /// From the troop to its next point.
    Vec3 NextDirection() const { return nextDirection; }

    /// What lies between the troop and a point that is counted from it.
    Ref<Collider> ContactObstacle(Vec3 point) const;

private:
    Routine Calc();
    void Probe();

    Ref<Node> body;
    SteerData data;
    Vec3 targetDirection{0}, left{0}, right{0};
    Vec3 nextDirection;
    bool canMove = false;
    bool blocked = false;
    Task task;
};
