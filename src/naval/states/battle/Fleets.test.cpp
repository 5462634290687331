/*
 * Checks the rules by which fleets and islands are prepared for a battle. The random answers of
 * the enemy are counted over many draws and compared with their expected shares, while the choice
 * of ships and the correction of buildings are checked on small records made by hand.
 */
#include "naval/states/battle/Fleets.h"

#include "engine/core/Random.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>
#include <fmt/ranges.h>

using namespace Tessaron;

TEST_CASE("the enemy mostly answers the player's ships with the kinds that beat them") {
    const struct {
        Fleets::Kinds players, enemys;
        /// What may come of it, and how often in sixteen.
        std::map<std::string, int> results;
    } cases[] = {
        {{"frig"}, {"shun", "kamikaze", "frig"}, {{"shun pyro frig", 12}, {"shun kamikaze frig", 4}}},
        {{"linkor"},
         {"occupier", "pyro", "frig"},
         {{"occupier boarding frig", 12}, {"occupier pyro frig", 4}}},
        {{"linkor"},
         {"occupier", "boarding", "frig"},
         {{"shun boarding frig", 12}, {"occupier boarding frig", 4}}},
        {{"boarding"},
         {"frig", "pyro", "linkor"},
         {{"shun kamikaze linkor", 9},
          {"shun pyro linkor", 3},
          {"frig kamikaze linkor", 3},
          {"frig pyro linkor", 1}}},
        {{"frig", "corvette"}, {"shun", "kamikaze"}, {{"shun kamikaze", 16}}}};

    HeadlessGame game;
    CommanderInfo enemy;
    // The fleet must own every kind that may be swapped in, since `CounterPick` passes over those
    // it cannot find.
    enemy.AttackShips = {"shun", "kamikaze", "pyro", "boarding"};
    Fleets::AddMissingShips(enemy);
    for (const auto& each : cases) {
        std::map<std::string, int> seen;
        // With 1600 draws, each sixteenth stands for 100 of them.
        for (int draw = 0; draw < 1600; ++draw) {
            // Set again for each draw, because `CounterPick` changes the list in place.
            enemy.AttackShips = each.enemys;
            Fleets::CounterPick(each.players, enemy, The<Random>());
            ++seen[fmt::format("{}", fmt::join(enemy.AttackShips, " "))];
        }
        // Catches outcomes that the table does not name. It has to come before the loop, where
        // `seen[fleet]` would add missing ones.
        CHECK(seen.size() == each.results.size());
        // For nine sixteenths, 831 to 969 hits pass. The margin is more than three standard
        // deviations, the largest of which is about 20.
        for (const auto& [fleet, sixteenths] : each.results)
            CHECK(std::abs(seen[fleet] - 100 * sixteenths) < 70);
    }
}

TEST_CASE("the best ship of the first class is chosen by its landing, and of the others by their guns") {
    HeadlessGame game;
    using Slot = GroupUnitInfo::Slot;
    // "corvette" with landing 1 beats "shun" with guns 9, which do not count in the first class.
    // "linkor" with guns 2 beats "frig", whose landing 9 adds nothing to its guns of 1.
    const GroupUnitInfo fleet{{{.id = "frig", .attackSide = Slot{1}, .capture = Slot{9}},
                               {.id = "linkor", .attackSide = Slot{2}},
                               {.id = "ram", .defence = Slot{2}},
                               {.id = "shun", .attackSide = Slot{9}},
                               {.id = "corvette", .capture = Slot{1}}}};
    CHECK(GroupUnitInfo{Fleets::BestShips(fleet)}.Ids() == Fleets::Kinds{"corvette", "linkor"});
}

TEST_CASE("the enemy's island shows only buildings that the player has reached") {
    BazaInfo base{{{"building3", 20}, {"building1", 21}, {"cannon2", 1}, {"", 25}}};
    // At 2000 experience "building3" is out of reach and turns into "building2", the dearest one
    // below. "cannon2" needs 2500 and stays all the same, because only buildings are held back.
    Fleets::KeepToReachedBuildings(base,
                                   {{.id = "Building1", .requiredExp = 400},
                                    {.id = "Building2", .requiredExp = 1500},
                                    {.id = "Building3", .requiredExp = 5000},
                                    {.id = "cannon2", .requiredExp = 2500}},
                                   2000);
    const auto island = Fleets::IslandOf(base, Side::Second);
    // Stops the case here if the number is wrong, as the next lines read both elements unchecked.
    REQUIRE(island.buildingPlaces.size() == 2);
    CHECK(island.buildingPlaces[0].nameKey == "building2");
    CHECK(island.buildingPlaces[1].nameKey == "building1");
    CHECK(island.cannonPlaces.at(0).nameKey == "cannon2");
}
