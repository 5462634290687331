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

    void Activate(Vec3 toTarget);
    /// Reports once more, that the troop may not move.
    void Deactivate();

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
    Vec3 targetDirection{0};
    Vec3 nextDirection;
    bool canMove = false;
    bool blocked = false;
    Task task;
};
