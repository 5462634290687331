/*
 * Moves the ranks of fleet units in two separate ways. `UpgradeUnits` follows the win counts
 * stored for each kind, one rank at a time, and `UpgradeSlot` sets such a count back to zero.
 * `EqualShips` ignores these counts and fits the second fleet to the first, with a handicap for
 * the step and the defeats and a little chance, then lowers what went too high.
 */
#include "naval/ships/growth/CircleComplexyManager.h"

#include "engine/core/Globals.h"
#include "engine/core/Random.h"
#include "engine/core/Strings.h"
#include "naval/ships/growth/PartShipUtils.h"
#include "naval/ships/growth/UpgraderShip.h"
#include "player/ShipKind.h"

namespace Tessaron {

namespace {

using FleetUnit = GroupUnitInfo::Unit;
using FleetSlot = std::optional<GroupUnitInfo::Slot>;

constexpr std::array matchedSlots{"attack", "defence", "captured"};

bool IsArmed(std::string_view kind) {
    return UpgraderShip::IsPartName(kind, UpgraderShip::attack) ||
           UpgraderShip::IsPartName(kind, UpgraderShip::explosion);
}

// Together with `SetRank` this spares callers the null test: a missing slot reads as rank 0, and
// setting it does nothing.
int RankIn(const GroupUnitInfo::Slot* slot) {
    return slot ? slot->currentRank : 0;
}

void SetRank(GroupUnitInfo::Slot* slot, int rank) {
    if (slot)
        slot->currentRank = rank;
}

/// By which share the opponent is stronger than the player.
float Handicap(int sequenceDefeat, int step) {
    constexpr std::array byStep{-0.2f, -0.1f, -0.05f, 0.f, 0.05f, 0.06f, 0.08f, 0.1f, 0.2f};
    constexpr std::array byDefeats{-0.1f, -0.1f, -0.15f, -0.25f, -0.3f};
    // An index outside the table takes the last entry, on either side: step 12 gives 0.2, and so
    // does step -1.
    const auto at = [](const auto& table, int index) {
        return index >= 0 && index < std::ssize(table) ? table[static_cast<size_t>(index)] : table.back();
    };
    // Step 8 with a `sequenceDefeat` of 2 gives 0.2 - 0.15 = 0.05. A negative `sequenceDefeat`
    // leaves the share of the step alone.
    return at(byStep, step) + (sequenceDefeat < 0 ? 0 : at(byDefeats, sequenceDefeat));
}

// Searches the whole fleet, so an enemy is measured against the player's best in that slot and not
// against the ship opposite.
int BestRank(const std::vector<FleetUnit>& units, std::string_view slot) {
    int best = 0;
    for (const auto& unit : units)
        best = std::max(best, RankIn(unit.GetSlot(slot)));
    return best;
}

void MatchStrength(FleetUnit& enemy, const std::vector<FleetUnit>& player, float handicap) {
    const auto& rules = PartShipUtils::Instance();
    const int top = rules.MaxRankForSlot("attack");
    // Taken before the loop overwrites the ranks. Either slot at the top rank of `attack` is
    // enough: all matched slots then go to their highest rank, and the player's ranks no longer
    // count.
    const bool atTop = RankIn(enemy.GetSlot("attack")) == top || RankIn(enemy.GetSlot("defence")) == top;
    for (const char* slot : matchedSlots) {
        int rank = rules.MaxRankForSlot(slot);
        // A best rank of 10 with a handicap of 0.1 and a draw of 0.03 gives 11.3, cut to 11. Low
        // ranks hardly move: 3 times 1.25 is 3.75, which stays 3.
        if (!atTop)
            rank = Math::Truncate((1 + handicap + The<Random>().Range(-0.05f, 0.05f)) *
                                  static_cast<float>(BestRank(player, slot)));
        SetRank(enemy.GetSlot(slot), std::max(rank, 0));
    }
    // Takes back the ranks that the loop gave to slots for which this kind has no part.
    if (!UpgraderShip::IsPartName(enemy.id, UpgraderShip::captured))
        SetRank(enemy.GetSlot("captured"), 0);
    if (!IsArmed(enemy.id))
        SetRank(enemy.GetSlot("attack"), 0);
}

// Two wins raise the rank, none lowers it, and any other count leaves it. `lowest` only bounds the
// way down, and by default sets no floor.
void FollowCount(FleetSlot& slot, int wins, int lowest = std::numeric_limits<int>::min()) {
    if (slot && wins == 2)
        ++slot->currentRank;
    else if (slot && wins == 0 && slot->currentRank > lowest)
        --slot->currentRank;
}

} // namespace

CircleComplexyManager::CircleComplexyManager()
    : CircleCounter({ShipKind::shun, ShipKind::frig, ShipKind::kamikaze}, 0) {}

CircleComplexyManager& CircleComplexyManager::My() {
    return The<CircleComplexyManager>();
}

void CircleComplexyManager::UpgradeSlot(std::string_view typeSlot, const std::string& kindShip) {
    const auto kind = Strings::ToLower(kindShip);
    // A kind without stored counts begins with fresh ones, and these are stored even if `typeSlot`
    // matches no name below.
    auto circle = Stored(kind).value_or(CircleComplexy());
    // The pairs point into `circle`, so the zero lands in the record that is stored afterwards.
    for (const auto& [slot, wins] : {std::pair{"attack", &circle.attackWins},
                                     {"defence", &circle.defenceWins},
                                     {"captured", &circle.capturedWins},
                                     {"speed", &circle.speedWins},
                                     {"rotate", &circle.rotateWins}})
        if (slot == typeSlot)
            *wins = 0;
    Store(kind, circle);
}

void CircleComplexyManager::UpRank(FleetUnit* unit, const std::string& kindShip) const {
    const auto circle = Stored(kindShip);
    if (!unit || !circle)
        return;
    // Unarmed kinds follow their captures alone and stop at rank 0. Armed ones move attack and
    // defence, each by its own count.
    if (!IsArmed(kindShip))
        return FollowCount(unit->capture, circle->capturedWins, 0);
    FollowCount(unit->attackSide, circle->attackWins);
    FollowCount(unit->defence, circle->defenceWins);
}

void CircleComplexyManager::UpgradeUnits(Units& units) const {
    using namespace ShipKind;
    // Only the first unit of each listed kind is moved; kinds that are not in the fleet are
    // skipped.
    for (const char* kind : {shun, frig, kamikaze, pyro, occupier, linkor, remtoksmall})
        if (const auto unit = std::ranges::find(units, kind, &FleetUnit::id); unit != units.end())
            UpRank(&*unit, kind);
}

void CircleComplexyManager::EqualShips(const Units& unitsP1, Units& unitsP2, int sequenceDefeat,
                                       int numStepCircleOfBattle) const {
    // Goes as far as the shorter fleet. Enemies beyond it keep their ranks here, and meet only the
    // last loop.
    for (size_t i = 0; i < std::min(unitsP1.size(), unitsP2.size()); ++i) {
        MatchStrength(unitsP2[i], unitsP1, Handicap(sequenceDefeat, numStepCircleOfBattle));
        for (const char* slot : {"rotate", "speed"}) {
            const int player = RankIn(unitsP1[i].GetSlot(slot));
            auto* enemy = unitsP2[i].GetSlot(slot);
            // Keeps the enemy within one rank of the ship opposite: with the player at 3, an enemy
            // at 7 falls to 4 and one at 1 rises to 2.
            SetRank(enemy, std::clamp(RankIn(enemy), player - 1, player + 1));
        }
    }
    // Comes last and covers every enemy, since the handicap above can carry a rank past the
    // highest of its slot.
    for (auto& unit : unitsP2)
        PartShipUtils::LowerToLastRanks(unit);
}

} // namespace Tessaron
