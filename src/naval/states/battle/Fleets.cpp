/*
 * Works out what each side brings into a sea battle: the buildings and cannons of an island, and
 * the ships that sail. No state is kept between calls. Some functions change the player or base
 * they are given, while the selections of ships return copies and leave the fleet as it was.
 * Corrections to a base have to be made before `IslandOf`, which takes over the ids as it finds
 * them.
 */
#include "naval/states/battle/Fleets.h"

#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "engine/core/Strings.h"
#include "player/parts/FleetData.h"

namespace Tessaron::Fleets {
namespace {

constexpr int classes = 3;
constexpr int firstHousePlace = 20;

int RankOf(const std::optional<GroupUnitInfo::Slot>& slot) {
    // A ship without the slot counts as rank 0, so that ships with different equipment can still
    // be compared.
    return slot ? slot->currentRank : 0;
}

/// The first class lands on islands, and the others shoot.
int Strength(const GroupUnitInfo::Unit& ship) {
    return RankOf(FleetData::GetTypeNumber(ship.id) == 1 ? ship.capture : ship.attackSide) +
           RankOf(ship.defence);
}

} // namespace

BazaSpawnData IslandOf(const BazaInfo& base, Side side) {
    BazaSpawnData island{.baseSide = side};
    // A structure whose id contains neither word gets no place on the island.
    for (const auto& structure : base.Structures) {
        const BuildingPlace place{.numePlace = structure.place, .nameKey = structure.id};
        if (Strings::Contains(structure.id, "building"))
            island.buildingPlaces.push_back(place);
        if (Strings::Contains(structure.id, "cannon"))
            island.cannonPlaces.push_back(place);
    }
    return island;
}

BazaSpawnData IslandOfLesson(int lesson) {
    BazaSpawnData island{.baseSide = Side::Second};
    // Lesson 1 has houses at places 20 to 22, any other number at 20 to 24.
    for (int house = 0; house < (lesson == 1 ? 3 : 5); ++house)
        island.buildingPlaces.push_back({.numePlace = firstHousePlace + house, .nameKey = "Building1"});
    return island;
}

void KeepToReachedBuildings(BazaInfo& base, const std::vector<UpgradeInfoData>& upgrades, int experience) {
    const UpgradeInfoData* best = nullptr;
    Kinds unreached;
    // With 2000 experience and buildings at 400, 1500 and 5000, the third is unreached and the
    // second becomes the best. One that needs exactly 2000 would be neither: it may stay, but
    // replaces nothing.
    for (const auto& upgrade : upgrades) {
        if (!Strings::Contains(upgrade.id, "Building"))
            continue;
        if (upgrade.requiredExp > experience)
            unreached.push_back(Strings::ToLower(upgrade.id));
        else if (upgrade.requiredExp < experience && (!best || upgrade.requiredExp > best->requiredExp))
            best = &upgrade;
    }
    for (auto& structure : base.Structures)
        if (best && Holds(unreached, structure.id))
            structure.id = Strings::ToLower(best->id);
}

void LowerCase(CommanderInfo& player) {
    for (auto& ship : player.Fleet.units.Units)
        ship.id = Strings::ToLower(ship.id);
    for (auto& kind : player.AttackShips)
        kind = Strings::ToLower(kind);
}

void AddMissingShips(CommanderInfo& player) {
    const GroupUnitInfo::Slot empty;
    // The fleet is searched again for each entry, so a kind listed twice is added once.
    for (const auto& kind : player.AttackShips)
        if (!player.Fleet.units.Find(kind))
            player.Fleet.units.Units.push_back({kind, 0, empty, empty, empty, empty, empty});
}

void CounterPick(const Kinds& playersAttack, CommanderInfo& enemy, Random& random) {
    auto& attack = enemy.AttackShips;
    // The positions used below assume three ships, so a list of another length is left alone.
    if (std::ssize(attack) != classes)
        return;
    const auto notices = [&](const char* kind) {
        // The draw gives 0 to 3, so a kind that the player has is noticed three times in four. For
        // a kind he lacks nothing is drawn.
        return Holds(playersAttack, kind) && random.Range(0, 4) >= 1;
    };
    const auto bringIn = [&](const char* kind, int position) {
        // Refuses a kind that already attacks, which would double it, and one that the fleet does
        // not own.
        const bool comes = !Holds(attack, kind) && enemy.Fleet.units.Find(kind);
        if (comes)
            attack[position] = kind;
        return comes;
    };

    // The order matters, as later answers may overwrite earlier ones: against "corvette" and
    // "frig", "boarding" can take position 1 and then give way to "pyro".
    if (notices("corvette"))
        bringIn("boarding", 1);
    if (notices("frig"))
        bringIn("pyro", 1);
    // "shun" is the second choice, for when "boarding" already attacks or is not in the fleet.
    if (notices("linkor") && !bringIn("boarding", 1))
        bringIn("shun", 0);
    if (notices("boarding"))
        bringIn("shun", 0);
    // Draws a second time, independently of the line above, so both swaps together happen in 9 of
    // 16 cases.
    if (notices("boarding") && Holds(attack, "pyro"))
        bringIn("kamikaze", 1);
}

Units ShipsAmong(const GroupUnitInfo& fleet, const Kinds& kinds) {
    auto ships = fleet.Units;
    std::erase_if(ships, [&](const auto& ship) { return !Holds(kinds, ship.id); });
    return ships;
}

Units ShipsOfLesson(const GroupUnitInfo& fleet, int lesson) {
    return ShipsAmong(fleet, lesson == 1 ? Kinds{"shun"} : Kinds{"shun", "kamikaze"});
}

Units BestShips(const GroupUnitInfo& fleet) {
    Units best;
    // The result follows the order of the classes, not of the fleet. Among equally strong ships
    // the one standing first in the fleet is taken.
    for (int group = 1; group <= classes; ++group) {
        auto ships = fleet.Units;
        std::erase_if(ships, [&](const auto& ship) { return FleetData::GetTypeNumber(ship.id) != group; });
        // A maximum needs at least one ship, so a class that the fleet lacks is passed over.
        if (!ships.empty())
            best.push_back(std::ranges::max(ships, {}, Strength));
    }
    return best;
}

} // namespace Tessaron::Fleets
