#pragma once

#include "battle/troops/sight/ViewData.h"
#include "battle/troops/weapons/WeaponData.h"

struct WarriorWeaponData {
    std::string id;
    /// From the start of the attack's clip to the moment of the blow or shot.
    float timeDelayAfterPlayRenderAnimation = 0;
    /// The first blow out of a run counts double.
    bool touchShockAttack = false;
    SourceBulletData sourceBullet;
    SourceFlameData sourceFlame;
    SourceHandAttackData sourceHandAttack;

    FIELDS(id, timeDelayAfterPlayRenderAnimation, touchShockAttack, sourceBullet, sourceFlame,
           sourceHandAttack)
};

struct WarriorControllerData {
    float timeReload = 0;
    float degreeRotatatePerSecond = 0;
    float accuracyAimingDegree = 0;
    float timeReactionFire = 0;
    bool aimingEnable = false; ///< Turns to the target first, instead of striking straight ahead.
    float minDistance = 0, maxDistance = 0;
    bool canWalkingAttack = false;

    FIELDS(timeReload, degreeRotatatePerSecond, accuracyAimingDegree, timeReactionFire, aimingEnable,
           minDistance, maxDistance, canWalkingAttack)
};

/// What all warriors of a troop have in common.
struct WarriorSwordData {
    std::string nameCannonObject; ///< How the names of their figures begin.
    EnemyData enemy;
    WarriorWeaponData weaponData;
    WarriorControllerData warriorControllData;
    ViewConeAreaData viewData;
    ViewBoundAreaData viewBoundData;

    FIELDS(nameCannonObject, enemy, weaponData, warriorControllData, viewData, viewBoundData)
};
