#include "progression/troops/UpgraderTroop.h"

#include "battle/troops/TroopData.h"
#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"
#include "platform/Console.h"
#include "player/TroopKind.h"
#include "player/cards/HeroTeam.h"

namespace UpgraderTroop {
namespace {

using namespace TroopKind;
using Unit = GroupUnitInfo::Unit;

/// Where the numbers of the troops end up at the top rank.
struct Growth {
    struct Armor {
        std::string kind;
        std::string material;
        float top = 1;
        FIELDS(kind, material, top)
    };

    int topRank = 100;
    float strengthFactor = 1;
    float archerTurnShown = 0, archerTurn = 0;
    float catapultSpeedShown = 0, catapultReload = 0;
    float otherSlot = 0;
    std::vector<Armor> armors;
    FIELDS(topRank, strengthFactor, archerTurnShown, archerTurn, catapultSpeedShown, catapultReload,
           otherSlot, armors)
};

const DataTable<Growth> growth("tables/troop-growth.json");

bool StrikesByHand(std::string_view kind) {
    return IndexOf(kind) >= 0 && !Shoots(kind);
}

const Growth::Armor* ArmorOf(std::string_view kind) {
    return FindBy(growth->armors, &Growth::Armor::kind, kind);
}

template <class Data> auto* ArmorEntry(Data& data, const Growth::Armor& rule) {
    return FindBy(data.armors, &DamageArmor::nameMaterialDamager, rule.material);
}

float Strengthened(int rank, float base) {
    return CalcLinearValue(rank, base, base * growth->strengthFactor);
}

void Strengthen(const std::optional<GroupUnitInfo::Slot>& slot, float& value) {
    if (slot)
        value = Strengthened(slot->currentRank, value);
}

void ApplySpeedRank(TroopData& data, const Unit& unit) {
    if (!Shoots(unit.id))
        return;
    if (!unit.speed)
        return Console::Error("unit.speed is null in {} unit!", unit.id);
    const int rank = unit.speed->currentRank;
    auto& control = data.warriorData.warriorControllData;
    if (unit.id == TROOP3) {
        control.degreeRotatatePerSecond =
            CalcLinearValue(rank, data.engineData.speedRotate, growth->archerTurn);
    } else {
        control.timeReload = CalcLinearValue(rank, control.timeReload, growth->catapultReload);
        data.warriorData.weaponData.sourceBullet.SpeedReloadRank = rank;
    }
}

void ApplyRanks(TroopData& data, const Unit& unit) {
    Strengthen(unit.attackSide, data.Melee().damage);
    Strengthen(unit.attackSide, data.Missile().mass);
    Strengthen(unit.capture, data.Melee().wallDamage);
    Strengthen(unit.capture, data.Missile().wallDamage);
    Strengthen(unit.defence, data.healthData.maxAmount);
    if (unit.defence)
        data.healthData.startAmount = data.healthData.maxAmount;
    ApplySpeedRank(data, unit);
    if (const auto* rule = ArmorOf(unit.id); rule && unit.armor)
        if (auto* entry = ArmorEntry(data, *rule))
            entry->coefDamage = CalcLinearValue(unit.armor->currentRank, entry->coefDamage, rule->top);
}

void ApplyHero(TroopData& data, std::string_view kind, const HeroCard& hero) {
    if (kind == TROOP1)
        data.Melee().damage *= hero.GetMilitiaAttackAddMultiplier();
    if (kind == TROOP3)
        data.Missile().mass *= hero.GetArcherAttackAddMultiplier();
    data.engineData.speedMove *= hero.GetTroopSpeedupMultiplier();
}

} // namespace

float CalcLinearValue(int rank, float baseValue, float maxValue) {
    return Math::Lerp(baseValue, maxValue, static_cast<float>(rank) / static_cast<float>(growth->topRank));
}

float GetSlotValue(std::string_view unitId, std::string_view nameSlot, int currentRank,
                   const TroopData& data) {
    if (!Holds(std::array{attack, defence, captured, speed, rotate, explosion, armor, reload}, nameSlot)) {
        Console::Error("Invalid nameSlot: {}", nameSlot);
        return 0;
    }
    const float base = BaseValue(data, nameSlot, unitId);
    if (nameSlot == defence || (IndexOf(unitId) >= 0 && (nameSlot == attack || nameSlot == captured)))
        return Strengthened(currentRank, base);
    if (unitId == TROOP3 && (nameSlot == speed || nameSlot == rotate))
        return CalcLinearValue(currentRank, data.engineData.speedRotate, growth->archerTurnShown);
    if (unitId == TROOP6 && nameSlot == speed)
        return CalcLinearValue(currentRank, base, growth->catapultSpeedShown);
    if (unitId == TROOP6 && nameSlot == reload)
        return CalcLinearValue(currentRank, base, growth->catapultReload);
    if (const auto* rule = ArmorOf(unitId); rule && nameSlot == armor)
        return CalcLinearValue(currentRank, base, rule->top);
    return CalcLinearValue(currentRank, 0, growth->otherSlot);
}

float BaseValue(const TroopData& data, std::string_view slotName, std::string_view troopKind) {
    const bool byHand = StrikesByHand(troopKind);
    if (slotName == speed)
        return data.engineData.speedMove;
    if (slotName == rotate)
        return data.warriorData.warriorControllData.maxDistance;
    if (slotName == defence)
        return data.healthData.maxAmount;
    if (slotName == attack)
        return byHand ? data.Melee().damage : data.Missile().mass;
    if (slotName == captured)
        return byHand ? data.Melee().wallDamage : data.Missile().wallDamage;
    if (slotName == reload && !byHand)
        return data.warriorData.warriorControllData.timeReload;
    const auto* rule = Strings::Contains(slotName, "arm") ? ArmorOf(troopKind) : nullptr;
    const auto* entry = rule ? ArmorEntry(data, *rule) : nullptr;
    return entry ? entry->coefDamage : 0;
}

void Customize(TroopData& data, const Unit* unit, const HeroTeam* team) {
    if (!unit)
        return;
    ApplyRanks(data, *unit);
    if (team)
        for (const auto& hero : team->List)
            if (hero->Place == HeroPlace::Battle)
                ApplyHero(data, unit->id, *hero);
}

bool IsPartName(std::string_view idShip, std::string_view namePart) {
    return Holds(std::array{attack, defence, captured, speed, rotate}, namePart) &&
           Holds(std::array{TROOP1, TROOP2, TROOP3}, idShip);
}

} // namespace UpgraderTroop
