#pragma once

#include "battle/troops/sight/ViewArea.h"
#include "battle/troops/warriors/WarriorWeapon.h"

namespace Troops {

/// A warrior's fighting mind: when he may, he strikes or takes aim at the nearest enemy he sees, and reloads.
/// Walking is the formation's business.
class WarriorController : public Tracked {
public:
    /// Of enemies that are equally near he then takes the one most nearly ahead.
    bool angleFilter = false;

    /// Data, weapon and view outlive it. `troopModel` is the body of the troop.
    WarriorController(const WarriorControllerData& data, WarriorWeapon& weapon, IViewArea& view,
                      Ref<Node> troopModel);

    void Activate(const OwnerFilter& enemyPass, const PartTags& parts);
    /// A reload keeps its progress, and goes on after the next shot.
    void Deactivate();
    void Fire(Vec3 targetPos);
    /// Ends the reloading for good.
    void Restart();

private:
    Routine CommanderManagmentAttack();
    void KeepShockCharge();
    bool MayAttack() const;
    Ref<PartObject> NearestEnemy() const;
    void Strike();
    Routine Aiming(Ref<PartObject> target);
    Vec3 AimPointFor(const PartObject& target) const;
    Routine Reloading();

    const WarriorControllerData& data;
    WarriorWeapon& weapon;
    IViewArea& view;
    Ref<Node> troopModel;
    Ref<Node> hand;
    Ref<WarriorRender> figure;
    /// Allows only one blow on the move.
    bool shockAttackDid = false;
    Timer shockFades;
    Task commander, reloading;
};

} // namespace Troops
