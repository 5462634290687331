/*
 * Fills the tuning and setup of a troop battle from the records of two players. Troops are copied
 * out of a fleet by kind, walls or a whole colony come from Baza, and the enemy's record is itself
 * changed on the way.
 */
#include "battle/mode/state/Armies.h"

#include "player/TroopKind.h"
#include "player/parts/TroopParametersUtils.h"

namespace Armies {
namespace {

std::vector<BuildingPlace> WallsOf(const CommanderInfo& owner) {
    return OrvikColonySpawnData::Of(owner.Baza).wallPlaces;
}

// The result follows the order of the kinds and skips those that the fleet lacks, so it may be
// shorter than the list or empty.
std::vector<GroupUnitInfo::Unit> TroopsOf(const CommanderInfo& owner, const std::vector<std::string>& kinds) {
    std::vector<GroupUnitInfo::Unit> troops;
    for (const auto& kind : kinds)
        if (const auto* troop = owner.Fleet.units.Find(kind))
            troops.push_back(*troop);
    return troops;
}

} // namespace

std::vector<BuildingPlace> ThreeHouses() {
    return {{20, "Building1"}, {21, "Building1"}, {22, "Building1"}};
}

// The second player's troops are left as they were; the caller has to set them.
void Muster(const CommanderInfo& player, CommanderInfo& enemy, BattleTroopsModeData& tuning,
            BattleSetup& setup) {
    TroopParametersUtils::CheckSlots(enemy.Fleet.units);
    setup.spawnDataPlayer1 = {.buildingPlaces = ThreeHouses(), .wallPlaces = WallsOf(player)};
    setup.spawnDataPlayer2 = {.buildingPlaces = ThreeHouses(), .wallPlaces = WallsOf(enemy)};
    tuning.troopsPlayer1 = TroopsOf(player, player.AttackShips);
}

void MusterForLesson(const CommanderInfo& player, CommanderInfo& enemy, int lesson,
                     BattleTroopsModeData& tuning, BattleSetup& setup) {
    enemy.AttackShips = {TroopKind::TROOP1};
    enemy.Fleet.units.Units = {{.id = TroopKind::TROOP1}};
    // This has to run before TroopsOf copies the units, or the copies would miss its changes.
    TroopParametersUtils::CheckSlots(enemy.Fleet.units);
    setup.spawnDataPlayer1 = OrvikColonySpawnData::Of(player.Baza);
    setup.spawnDataPlayer2 = {.buildingPlaces = ThreeHouses()};

    std::vector<std::string> kinds{TroopKind::TROOP1};
    // TROOP2 joins an army only if that side's fleet has it.
    if (lesson == 2) {
        kinds.push_back(TroopKind::TROOP2);
        setup.spawnDataPlayer2.wallPlaces = {{2, "wall1"}};
    }
    tuning.troopsPlayer1 = TroopsOf(player, kinds);
    tuning.troopsPlayer2 = TroopsOf(enemy, kinds);
}

} // namespace Armies
