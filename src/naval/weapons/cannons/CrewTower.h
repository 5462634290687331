#pragma once

#include "battle/troops/sight/ViewArea.h"
#include "battle/troops/towers/LinkorTowerRender.h"
#include "naval/weapons/WeaponData.h"

namespace Tessaron {

/// Turns a tower after the nearest target that it sees, and back to the direction of its mount when it sees
/// nothing. It does not fire.
class CrewTower final : public Tracked {
public:
    CrewTower(const CrewTowerData& data, Ref<LinkorTowerRender> tower, Owned<IViewArea> view)
        : data(data), tower(std::move(tower)), view(std::move(view)) {}

    /// First turns the tower to look the way its mount does.
    void Activate(const OwnerFilter& enemyPass, const PartTags& parts);
    void Deactivate();

private:
    Routine Search();
    Routine Aim();
    Routine TurnBack(Vec3 direction);
    void TurnTowards(Vec3 direction) const;

    CrewTowerData data;
    Ref<LinkorTowerRender> tower;
    Owned<IViewArea> view;
    Ref<PartObject> target;
    Task commander, aiming, resetDirecton;
};

} // namespace Tessaron
