/*
 * Works out a kind's attack material and strength from its missile or its melee numbers, whichever
 * it fights with.
 */
#include "battle/troops/TroopData.h"

#include "player/TroopKind.h"

const std::string& TroopData::AttackMaterial(std::string_view kind) const {
    return TroopKind::Of(kind).shoots ? Missile().material : Melee().material;
}

float TroopData::Power(std::string_view kind, float health, std::string_view againstMaterial) const {
    const float damage = TroopKind::Of(kind).shoots ? Missile().mass : Melee().damage;
    // A smaller coefficient means more strength: 50 / 0.5 * (1 / 20) = 5.
    return health / ArmorCoefficient(armors, againstMaterial) *
           (damage / warriorData.warriorControllData.timeReload);
}
