#pragma once

#include "battle/troops/guns/GunData.h"
#include "battle/troops/sight/ViewArea.h"
#include "battle/troops/weapons/ICannon.h"

/// Serves one cannon: picks the nearest target in its view, aims or hesitates, fires and reloads.
class CrewCannon final : public Tracked {
public:
    /// Of two targets that are equally near, an aiming crew then takes the one that is more nearly ahead.
    bool angleFilter = false;

    CrewCannon(const CrewCannonData& data, Ref<ICannon> cannon, Owned<IViewArea> view)
        : data(data), cannon(std::move(cannon)), view(std::move(view)) {}

    void Activate(const OwnerFilter& enemyPass, const PartTags& parts);
    /// A reload that is under way waits for the next shot.
    void Deactivate();
    /// Drops a reload that is under way: the cannon's owner has to charge it.
    void Restart() { reloading.reset(); }
    void Fire(Vec3 targetPos);

    PartList NearingAngleEnemy(PartList enemies) const;
    /// The enemies that lie within the crew's two distances from the cannon, the nearest first.
    PartList NearingDistanceEnemy(PartList enemies) const;

private:
    Routine Command();
    Routine AimAtNearest();
    Routine FireAtNearest();
    Routine Reload();
    const Node& CannonNode() const;

    CrewCannonData data;
    Ref<ICannon> cannon;
    Owned<IViewArea> view;
    Task commander, reloading;
};
