#pragma once

#include "battle/troops/sight/ViewArea.h"
#include "battle/troops/towers/TowerData.h"

/// Sweeps the node of its view round, and holds it still while a target lies ahead.
class CrewRotateTower final : public Tracked {
public:
    /// Degrees a second; above 0 it turns clockwise.
    float rotateSpeed;

    CrewRotateTower(const CrewRotateTowerData& data, Owned<IViewArea> view);

    /// First turns the node to look the way its parent does.
    void Activate(const OwnerFilter& enemyPass, const PartTags& parts);
    void Deactivate();
    /// Whether a target lies ahead, so that the head stands still for its guns.
    bool CanFire() const;

private:
    Routine Sweep();

    CrewRotateTowerData data;
    Owned<IViewArea> view;
    Task commander;
};

/// What the crew of a tower of that side turns to: all that has another side, and the dead of its own.
OwnerFilter TowerTargetsOf(Side side);
