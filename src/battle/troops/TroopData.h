#pragma once

#include "battle/MovementData.h"
#include "battle/troops/capture/CapturerColonyData.h"
#include "battle/troops/damage/DamageData.h"
#include "battle/troops/marching/CommanderTroopData.h"
#include "battle/troops/warriors/WarriorData.h"
#include "foundation/entity/AmountData.h"

using NavigatorTroopData = SteerData;

/// All the numbers of one kind of troop.
struct TroopData {
    EngineData engineData;
    WarriorSwordData warriorData;
    HealthData healthData;
    CounterData crewData;
    CommanderTroopData capitanData;
    NavigatorTroopData steerData;
    CapturerColonyData capturerData;
    FireData fireData;
    std::vector<DamageArmor> armors;
    int baseRank = 0;

    FIELDS(engineData, warriorData, healthData, crewData, capitanData, steerData, capturerData, fireData,
           armors, baseRank)

    SwordData& Melee() { return warriorData.weaponData.sourceHandAttack.swordData; }
    const SwordData& Melee() const { return warriorData.weaponData.sourceHandAttack.swordData; }
    BulletData& Missile() { return warriorData.weaponData.sourceBullet.bulletData; }
    const BulletData& Missile() const { return warriorData.weaponData.sourceBullet.bulletData; }

    const std::string& AttackMaterial(std::string_view kind) const;
    /// A rough strength: the damage it deals in the time that `health` lasts against that material.
    float Power(std::string_view kind, float health, std::string_view againstMaterial) const;
};

/// Living troops share their record, so it is replaced and never changed.
using SharedTroopData = std::shared_ptr<const TroopData>;
