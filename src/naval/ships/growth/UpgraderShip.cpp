/*
 * Grows a ship's record from the ranks in its unit's slots. GrowthOf lists, for one kind, pointers
 * to the numbers that count, each with the slot it is shown under and the slot whose rank drives
 * it. Customize walks that list, lets DeltaValue work out each result and writes it back through
 * the pointers; BaseValue reads the same list without writing. Slots with an even step yield an
 * amount to add, the others the whole new value, and StepOf decides which of the two holds.
 */
#include "naval/ships/growth/UpgraderShip.h"

#include "engine/core/Find.h"
#include "player/ShipKind.h"

namespace Tessaron {

namespace {

using Upgrader = UpgraderShip;

// The share added per rank shrinks, but not below this during the first 29 ranks; at base rank 0
// it takes hold at the fifth, where 0.118 would be next.
constexpr float usualLeastShare = 0.13f;

/// One number of a kind, and how it grows.
struct Growth {
    std::string_view slot;
    // Points into the caller's records, so a Growth must not outlive them.
    float* value;
    /// The slot of the unit whose rank counts; empty for a number that is shown and does not grow.
    std::string_view rankOf;
    // Multiplies what DeltaValue returns, before it is added or put in place.
    float factor = 1;
};

// A null hull means that the kind is unknown; CanGrow and Customize both test for it.
struct KindGrowth {
    BaseShipData* hull = nullptr;
    CounterData* crew = nullptr;
    std::vector<Growth> numbers;
};

/// All kinds have the three common numbers; an entry of their own goes before these.
template <class Record> KindGrowth With(Record& record, CounterData& crew, std::vector<Growth> own) {
    // A common entry is left out when the kind brings its own for that slot, so each slot is
    // listed once. The ram's fixed turning, for example, keeps the growing one away.
    for (const Growth common : {Growth{Upgrader::speed, &record.engineData.speedMove, Upgrader::speed},
                                Growth{Upgrader::rotate, &record.engineData.speedRotate, Upgrader::rotate},
                                Growth{Upgrader::defence, &record.healthData.maxAmount, Upgrader::defence}})
        if (!FindBy(own, &Growth::slot, common.slot))
            own.push_back(common);
    return {&record, &crew, std::move(own)};
}

KindGrowth GrowthOf(SourceShipsData& all, std::string_view kind) {
    const auto attack = [](float& value) { return Growth{Upgrader::attack, &value, Upgrader::attack}; };
    const auto shell = [&](ShipCannonData& guns) {
        return attack(guns.cannonData.sourceCannonball.cannonballData.mass);
    };
    const auto strike = [](auto& record, float factor = 1, std::string_view rankOf = Upgrader::captured) {
        return Growth{Upgrader::captured, &record.capturerData.disasterData.damage, rankOf, factor};
    };
    // Without a rank to follow, the number can still be read by BaseValue, but Customize leaves it
    // as it is.
    const auto fixedTurn = [](BaseShipData& record) {
        return Growth{Upgrader::rotate, &record.engineData.speedRotate, {}};
    };
    const auto broadside = [&](auto& ship) {
        return With(ship, ship.crewData, {shell(ship.cannonData), strike(ship)});
    };

    if (kind == ShipKind::shun)
        return broadside(all.shun);
    if (kind == ShipKind::frig)
        return broadside(all.frig);
    if (kind == ShipKind::corvette)
        return broadside(all.corvette);
    if (auto& ship = all.ironclad; kind == ShipKind::ironclad)
        return With(ship, ship.crewData, {strike(ship)});
    // The mass of the bomb is shown as explosion but follows the attack rank. There is no captured
    // entry, so BaseValue gives 0 for that.
    if (auto& ship = all.kamikaze; kind == ShipKind::kamikaze)
        return With(ship, ship.crewData, {{Upgrader::explosion, &ship.bombData.mass, Upgrader::attack}});
    if (auto& ship = all.ram; kind == ShipKind::ram)
        return With(ship, ship.crewData,
                    {{Upgrader::radiusExplosion, &ship.bombData.radius, Upgrader::attack}, fixedTurn(ship)});
    if (auto& ship = all.pyro; kind == ShipKind::pyro)
        return With(ship, ship.crewData,
                    {attack(ship.cannonData.cannonData.sourceFlame.flameData.damage), strike(ship)});
    // The rotate rank turns the tower here, by 0.25 a rank, while the hull keeps its own turning
    // speed.
    if (auto& ship = all.linkor; kind == ShipKind::linkor)
        return With(
            ship, ship.crewData,
            {{Upgrader::rotateTower, &ship.towerData.crewTowerData.degreeRotatatePerSecond, Upgrader::rotate},
             fixedTurn(ship),
             shell(ship.towerData),
             strike(ship)});
    // Repair takes the place of a strike and follows the captured rank.
    if (auto& ship = all.remtoksmall; kind == ShipKind::remtoksmall)
        return With(ship, ship.crewData, {{Upgrader::repair, &ship.repairData.amount, Upgrader::captured}});
    if (auto& ship = all.boardingship; kind == ShipKind::boarding)
        return With(ship, ship.crewData.baseData, {attack(ship.crewData.damagerPerSecond), strike(ship)});
    // The empty rank name keeps the strike damage visible but fixed.
    if (auto& ship = all.mortar; kind == ShipKind::mortar)
        return With(ship, ship.crewData, {shell(ship.cannonData), strike(ship, 1, {})});
    if (auto& ship = all.occupation; kind == ShipKind::occupier)
        return With(
            ship, ship.crewData,
            {{Upgrader::speed, &ship.engineData.speedMove, Upgrader::speed, 0.7f}, strike(ship, 0.9f)});
    // For an unknown kind, hull and crew stay null and the list empty.
    return {};
}

/// What each rank adds, for the slots that grow by even steps.
std::optional<float> StepOf(std::string_view slot) {
    constexpr std::pair<std::string_view, float> steps[] = {{Upgrader::speed, 0.03f},
                                                            {Upgrader::radiusExplosion, 0.0063f},
                                                            {Upgrader::rotate, 4.5f},
                                                            {Upgrader::rotateTower, 0.25f}};
    for (const auto& [name, step] : steps)
        if (name == slot)
            return step;
    return {};
}

// In the default rounding mode a half goes to the even neighbour, so 2.5 becomes 2.
float Whole(float value) {
    return std::nearbyint(value);
}

} // namespace

bool UpgraderShip::IsPartName(std::string_view idShip, std::string_view namePart) {
    return ShipKind::Of(idShip).UpgradeBy(namePart);
}

bool UpgraderShip::CanGrow(SourceShipsData& ships, std::string_view kind) {
    return GrowthOf(ships, kind).hull != nullptr;
}

// Each rank builds on the rounded result of the one before. From 100, with a least share of 0.13,
// the shares 0.18, 0.162 and 0.1458 give 118, 137 and 157.
float UpgraderShip::CalcK(int rank, float baseValue, float minPrecent) {
    constexpr int ranksAtLeastShare = 29;
    float share = 0.2f;
    for (int i = 0; i < rank; ++i) {
        // From the 30th rank on the share shrinks by 3 percent a rank, and the least share gives
        // way to 0.005. From 0.13 the next is 0.1261.
        share = i < ranksAtLeastShare ? std::max(share * 0.9f, minPrecent) : std::max(share * 0.97f, 0.005f);
        baseValue = Whole(baseValue + baseValue * share);
    }
    return baseValue;
}

float UpgraderShip::CalcKFix(int rank, float baseValue, float minPrecent) {
    float share = 0.09f, value = baseValue;
    for (int i = 0; i < rank; ++i) {
        share = std::max(share * 0.997f, minPrecent);
        // The step is taken from the original base, not the running value, and is not rounded. The
        // first rank adds 5 * 0.08973, about 45 percent of the base.
        value += baseValue * 5 * share;
    }
    return value;
}

float UpgraderShip::CalcPowerUpPrecent(int baseRank, float baseUprecent) {
    // The least share falls with the base rank: whole at 0, half at 10, none at 20. Base rank 2
    // turns 0.13 into 0.117.
    return (1 - static_cast<float>(baseRank) / 20) * baseUprecent;
}

float UpgraderShip::AddCaptured(int startRank, int rank, float baseValue) {
    if (rank < startRank)
        return 0;
    for (int i = 0; i < rank; ++i)
        baseValue = Whole(baseValue * 0.015f);
    return baseValue;
}

float UpgraderShip::DeltaValue(std::string_view, std::string_view slot, int rank, float baseValue,
                               int baseRank) {
    if (const auto step = StepOf(slot))
        return *step * static_cast<float>(rank);
    // The base rank grows the value first, and the unit's own ranks start from there with a fresh
    // share. Even at rank 0 the result is therefore above the base value if the base rank is
    // positive.
    if (slot == defence || slot == attack || slot == explosion)
        return CalcK(rank, CalcK(baseRank, baseValue, usualLeastShare),
                     CalcPowerUpPrecent(baseRank, usualLeastShare));
    if (slot == captured)
        return CalcKFix(rank, baseValue, 0.001f);
    // Repair ignores the base rank. An unknown slot gives 0, which Customize takes as nothing to
    // change.
    return slot == repair ? CalcK(rank, baseValue, usualLeastShare) : 0;
}

float UpgraderShip::BaseValue(const SourceShipsData& ships, std::string_view kind,
                              std::string_view slotName) {
    // The table points into the records so that they can be grown; here it is only read.
    const auto growth = GrowthOf(const_cast<SourceShipsData&>(ships), kind);
    const auto* number = FindBy(growth.numbers, &Growth::slot, slotName);
    return number ? *number->value : 0;
}

// Grows from whatever the record holds now, so a second call on the same record compounds: at rank
// 1 and base rank 0 a hull of 100 becomes 118, then 139. Start from a fresh copy of the record for
// each unit.
void UpgraderShip::Customize(SourceShipsData& ships, std::string_view kind, const GroupUnitInfo::Unit* unit) {
    using namespace ShipKind;
    const auto growth = GrowthOf(ships, kind);
    // For these four kinds a missing speed slot means a unit without slots, and the record stays
    // untouched. Other kinds go on, with rank 0 for what they lack.
    if (!unit || !growth.hull || (!unit->speed && Holds(std::array{shun, frig, corvette, ironclad}, kind)))
        return;
    const auto grown = [&](std::string_view slot, std::string_view rankOf, float value) {
        const auto* filled = unit->GetSlot(rankOf);
        return DeltaValue(kind, slot, filled ? filled->currentRank : 0, value, growth.hull->baseRank);
    };

    // The factor scales the whole value for slots that are replaced, so the occupier's strike is
    // 0.9 of its base even at rank 0. For slots with steps it scales only the addition.
    for (const auto& [slot, value, rankOf, factor] : growth.numbers)
        if (const float result = rankOf.empty() ? 0 : factor * grown(slot, rankOf, *value); result != 0)
            *value = StepOf(slot) ? *value + result : result;
    // Must follow the loop, which has just grown the maximum; the ship then starts with a full
    // hull.
    growth.hull->healthData.startAmount = growth.hull->healthData.maxAmount;
    // The crew has no slot of its own: it grows by the defence rank and formula, from its start
    // amount, and the maximum is set to the same number.
    growth.crew->maxAmount = growth.crew->startAmount = grown(defence, defence, growth.crew->startAmount);
}

} // namespace Tessaron
