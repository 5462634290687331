#pragma once

#include "battle/troops/views/WeaponRender.h"
#include "battle/troops/warriors/WarriorData.h"
#include "battle/troops/weapons/WeaponContracts.h"

/// Turns the order to fire into an attack: starts the clip, and lets the blow or the missile go at its
/// moment.
class WarriorWeapon : public Tracked {
public:
    WeaponRender Render;
    bool IsCharged = true;
    /// The warrior comes out of a run.
    bool isShockAttackCharged = false;

    /// Where the data allows both a missile and a blow, it strikes by hand.
    WarriorWeapon(int idSource, const Ref<Node>& rootModel, const WarriorWeaponData& data);

    /// Ignored while an earlier attack still waits for its moment.
    void Fire(Vec3 targetPos);
    /// Calls off an attack that has not left yet; the charge is spent all the same.
    void StopFire() { delayFire.Cancel(); }
    /// Lays the next missile ready, if the weapon shows it.
    void LoadShell();
    void SetupShell() { IsCharged = true; }
    void AddPerk(const PerkData& perkData);

private:
    void CreateAttack(Vec3 targetPos);

    const WarriorWeaponData& data;
    Owned<ISourceWeapon> source;
    Ref<ICannonBullet> shell;
    Timer delayFire;
};
