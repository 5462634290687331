#include "battle/troops/TroopData.h"

#include "player/TroopKind.h"

const std::string& TroopData::AttackMaterial(std::string_view kind) const {
    return TroopKind::Shoots(kind) ? Missile().material : Melee().material;
}

float TroopData::Power(std::string_view kind, float health, std::string_view againstMaterial) const {
    const float damage = TroopKind::Shoots(kind) ? Missile().mass : Melee().damage;
    return health / ArmorCoefficient(armors, againstMaterial) *
           (damage / warriorData.warriorControllData.timeReload);
}
