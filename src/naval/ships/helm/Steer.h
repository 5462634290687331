#pragma once

#include "battle/Side.h"
#include "engine/physics/Collider.h"
#include "engine/time/RoutineTask.h"
#include "naval/ships/PartData.h"

class PartObject;

namespace Tessaron {

/// Feels ahead three times a second, and names the next point on the way round whatever it meets.
class Steer : public Tracked {
public:
    /// Whether it can move, whether the way ahead is blocked, and the point.
    Event<bool, bool, Vec3> onResult;
    /// Of its ship, for the steerings that tell friend from enemy.
    Side side = Side::None;

    Steer(const Ref<Node>& model, const SteerData& data) : Steer(model, data, data.sizeXBody / 2) {}

    /// While it runs, only the directions change.
    void Activate(Vec3 toTarget, Vec3 left, Vec3 right);
    /// With the left and the right of that direction.
    void Activate(Vec3 toTarget);
    /// Reports once more, that it cannot move.
    void Deactivate();

    /// What is in the way along that vector.
    Ref<Collider> ContactObstacle(Vec3 way) const;
    bool TheObstacleBlockMyForwardWay(const Ref<Collider>& entity) const;

protected:
    /// Which of the four ways round are blocked.
    struct Around {
        bool halfLeft, halfRight, left, right;
    };

    Steer(Ref<Node> model, const SteerData& data, float probeRadius);

    /// `part` is null for a collider that has none.
    virtual bool IsObstacle(const PartObject* /*part*/, const Hit&) const { return true; }
    /// Sets `canMove`, `isForwardBlocked` and the next direction.
    virtual void Pass();

    std::optional<Hit> Probe(Vec3 way) const;
    /// A ship that has turned aside feels farther ahead.
    Vec3 ForwardProbe(bool onCourse) const;
    bool IsHeading(Vec3 direction) const { return Math::Same(nextDirection, direction); }
    /// Takes the first way that is not blocked; without one it stands.
    void TakeFirstFree(std::initializer_list<std::pair<bool, Vec3>> ways);

    const Ref<Node> model;
    const SteerData data;
    Vec3 forward{0}, left{0}, right{0}, halfLeft{0}, halfRight{0};
    Vec3 nextDirection;
    bool canMove = false, isForwardBlocked = false;

private:
    Routine Calc();
    void GoRound(const Around& blocked);

    float probeRadius;
    Task task;
};

} // namespace Tessaron
