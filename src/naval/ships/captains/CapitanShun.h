#pragma once

#include "engine/time/RoutineTask.h"
#include "naval/ships/PartData.h"
#include "naval/ships/captains/Captain.h"

namespace Tessaron {

/// Stops the ship while an enemy lies alongside, and for good before the enemy's shore.
class CapitanShun : public Captain {
public:
    CapitanShun(Ref<Node> model, const CapitanShunData& data) : Captain(std::move(model)), data(data) {}

    /// Without `lookSide` he sets out at once, and stops for no ship.
    void Activate(Side side, bool lookSide) override;
    void Deactivate() override;

    /// Whether a side ray from there meets a part of anybody who is not of his side.
    bool IsEnemy(Vec3 pos, Vec3 dir) const;
    /// An enemy that the bow ray sees, and the stern ray does not, still lies ahead.
    static bool IsStop(bool stern, bool bow, bool middle) { return stern || (middle && !bow); }

protected:
    virtual bool WatchesForBeach() const { return true; }

private:
    Routine IsAboardAttack();
    Routine ViewEnemyBeach();
    bool SeesEnemy(float alongHull, float toTheRight) const;

    CapitanShunData data;
    Side side = Side::None;
    Task lookEnemySideBort, taskViewBaza;
};

/// Never stops for the shore.
class CapitanFrig final : public CapitanShun {
public:
    using CapitanShun::CapitanShun;

private:
    bool WatchesForBeach() const override { return false; }
};

/// Gives no orders, and no ship takes him aboard: the linkor sails under a `CapitanShun`.
struct CapitanLinkor {
    CapitanLinkorData data;
};

} // namespace Tessaron
