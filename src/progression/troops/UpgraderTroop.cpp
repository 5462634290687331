/*
 * Turns slot ranks into the numbers that troops fight with and into the values that the upgrade
 * rows show. Both ways rest on CalcLinearValue, a straight line from a base to a top. Customize
 * changes a TroopData in place, first by the unit's ranks and then by its heroes; GetSlotValue
 * only reads one and works out a single slot at a given rank. Both take the numbers they find as
 * the base, so they need data without ranks in it: a second pass would add the growth again.
 */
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
    // CalcLinearValue divides by this, so it must not be 0.
    int topRank = 100;
    // At the top rank attack, capture and defence reach their base times this; 1 means no growth.
    float strengthFactor = 1;
    // The top for slots without a rule of their own, which start from 0.
    float otherSlot = 0;
    FIELDS(topRank, strengthFactor, otherSlot)
};

const DataTable<Growth> growth("tables/troop-growth.json");

/// Null for a kind without armour.
template <class Data> auto* ArmorEntry(Data& data, std::string_view kind) {
    // Data may be const or not, so one search serves BaseValue, which reads the entry, and
    // ApplyRanks, which changes it.
    return FindBy(data.armors, &DamageArmor::nameMaterialDamager, Of(kind).armour.against);
}

// With a factor of 1.5 and a top rank of 100, a base of 20 becomes 25 at rank 50.
float Strengthened(int rank, float base) {
    return CalcLinearValue(rank, base, base * growth->strengthFactor);
}

void Strengthen(const std::optional<GroupUnitInfo::Slot>& slot, float& value) {
    if (slot)
        value = Strengthened(slot->currentRank, value);
}

void ApplySpeedRank(TroopData& data, const Unit& unit) {
    const auto& top = Of(unit.id).handling;
    // Leaves before the slot is checked, so a kind whose speed rank changes nothing here may lack
    // the slot without an error.
    if (top.turn == 0 && top.reload == 0)
        return;
    if (!unit.speed)
        return Console::Error("unit.speed is null in {} unit!", unit.id);
    const int rank = unit.speed->currentRank;
    auto& control = data.warriorData.warriorControllData;
    // Turning takes precedence: a kind with both tops gains nothing in reload. The turn grows from
    // the engine's speedRotate, the reload from its own present value.
    if (top.turn > 0) {
        control.degreeRotatatePerSecond = CalcLinearValue(rank, data.engineData.speedRotate, top.turn);
    } else {
        control.timeReload = CalcLinearValue(rank, control.timeReload, top.reload);
        data.warriorData.weaponData.sourceBullet.SpeedReloadRank = rank;
    }
}

void ApplyRanks(TroopData& data, const Unit& unit) {
    Strengthen(unit.attackSide, data.Melee().damage);
    Strengthen(unit.attackSide, data.Missile().mass);
    Strengthen(unit.capture, data.Melee().wallDamage);
    Strengthen(unit.capture, data.Missile().wallDamage);
    Strengthen(unit.defence, data.healthData.maxAmount);
    // The starting health follows the raised maximum; otherwise it would keep the amount from
    // before the ranks.
    if (unit.defence)
        data.healthData.startAmount = data.healthData.maxAmount;
    ApplySpeedRank(data, unit);
    // Needs both an entry and a slot. The coefficient moves towards the kind's own top: from 0.8
    // to 0.6, half the ranks give 0.7.
    if (auto* entry = ArmorEntry(data, unit.id); entry && unit.armor)
        entry->coefDamage =
            CalcLinearValue(unit.armor->currentRank, entry->coefDamage, Of(unit.id).armour.top);
}

// Multiplies what is there, so heroes compound: 1.1 and 1.2 on a damage of 100 give 132.
void ApplyHero(TroopData& data, std::string_view kind, const HeroCard& hero) {
    if (kind == TROOP1)
        data.Melee().damage *= hero.GetMilitiaAttackAddMultiplier();
    if (kind == TROOP3)
        data.Missile().mass *= hero.GetArcherAttackAddMultiplier();
    data.engineData.speedMove *= hero.GetTroopSpeedupMultiplier();
}

} // namespace

float CalcLinearValue(int rank, float baseValue, float maxValue) {
    // The casts matter: whole-number division would give 0 for every rank from 0 up to just below
    // the top.
    return Math::Lerp(baseValue, maxValue, static_cast<float>(rank) / static_cast<float>(growth->topRank));
}

float GetSlotValue(std::string_view unitId, std::string_view nameSlot, int currentRank,
                   const TroopData& data) {
    if (!Holds(std::array{attack, defence, captured, speed, rotate, explosion, armor, reload}, nameSlot)) {
        Console::Error("Invalid nameSlot: {}", nameSlot);
        return 0;
    }
    const float base = BaseValue(data, nameSlot, unitId);
    // Defence grows this way for any id, attack and captured only for a kind that Find knows.
    if (nameSlot == defence || (Find(unitId) && (nameSlot == attack || nameSlot == captured)))
        return Strengthened(currentRank, base);
    const auto& kind = Of(unitId);
    const auto& top = kind.handling;
    // Starts from speedRotate and not from base, which holds speedMove for speed and maxDistance
    // for rotate. Tested before speedShown, so a kind with both tops shows its turning, and
    // ShownValue relies on the same order.
    if (top.turnShown > 0 && (nameSlot == speed || nameSlot == rotate))
        return CalcLinearValue(currentRank, data.engineData.speedRotate, top.turnShown);
    if (top.speedShown > 0 && nameSlot == speed)
        return CalcLinearValue(currentRank, base, top.speedShown);
    if (top.reload > 0 && nameSlot == reload)
        return CalcLinearValue(currentRank, base, top.reload);
    if (!kind.armour.against.empty() && nameSlot == armor)
        return CalcLinearValue(currentRank, base, kind.armour.top);
    // What is left, such as explosion or a slot for which the kind has no top, grows from 0, so
    // rank 0 gives 0.
    return CalcLinearValue(currentRank, 0, growth->otherSlot);
}

float BaseValue(const TroopData& data, std::string_view slotName, std::string_view troopKind) {
    // A kind that Find does not know counts as one that shoots, and gets the missile's numbers.
    const bool byHand = Find(troopKind) && !Of(troopKind).shoots;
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
    // A name that got this far counts as armour if it contains "arm"; without that, or without an
    // entry for the kind, the base is 0.
    const auto* entry = Strings::Contains(slotName, "arm") ? ArmorEntry(data, troopKind) : nullptr;
    return entry ? entry->coefDamage : 0;
}

void Customize(TroopData& data, const Unit* unit, const HeroTeam* team) {
    // Without a unit the data stays as it is, and the heroes are passed over too.
    if (!unit)
        return;
    ApplyRanks(data, *unit);
    if (team)
        for (const auto& hero : team->List)
            if (hero->Place == HeroPlace::Battle)
                ApplyHero(data, unit->id, *hero);
}

bool IsPartName(std::string_view idShip, std::string_view namePart) {
    // Narrower than the list in GetSlotValue: armor, explosion and reload are refused here.
    return Holds(std::array{attack, defence, captured, speed, rotate}, namePart) &&
           Holds(std::array{TROOP1, TROOP2, TROOP3}, idShip);
}

} // namespace UpgraderTroop
