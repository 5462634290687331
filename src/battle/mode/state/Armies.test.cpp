/*
 * Musters the same attack list against enemies of three difficulty steps, and checks the player's
 * troops, the walls of both sides and how many ranks the enemy's copy has lost.
 */
#include "battle/mode/state/Armies.h"

#include "player/parts/TroopParametersUtils.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE(
    "the enemy is a copy of the attack list that loses ranks below the top steps, and keeps his own walls") {
    HeadlessGame game;
    CommanderInfo player;
    player.Fleet.units.Units = TroopParametersUtils::Catalogue();
    TroopParametersUtils::CheckSlots(player.Fleet.units);
    // Three kinds are asked for and two troops expected below, so a kind missing from the fleet
    // must drop out without disturbing the order.
    player.AttackShips = {"troop3", "dragon", "troop1"};
    player.Baza.Structures = {{"Building1", 20}, {"wall3", 4}, {"", 2}};
    const auto eachSlot = [](auto& troops, auto visit) {
        for (auto& troop : troops)
            for (const auto& [name, slot] : troop.GetDictionary())
                if (slot && name != "explosion")
                    visit(*slot);
    };
    // With all ranks at 20, the ranks lost are the sum of 20 minus currentRank.
    eachSlot(player.Fleet.units.Units, [](auto& slot) { slot.currentRank = 20; });

    // The second number is the most ranks that may be lost: none at step 11, up to 8 at step 4, up
    // to 12 at step 0.
    for (const auto& [step, lost] : {std::pair(11, 0), {4, 8}, {0, 12}}) {
        CommanderInfo enemy(player);
        enemy.Baza.Structures = {{"wall1", 1}, {"wall1", 2}};
        BattleTroopsModeData tuning;
        BattleSetup setup;
        Armies::Muster(player, enemy, tuning, setup);
        // The enemy's army derives from the player's, so Muster has to fill that first.
        const Difficulty difficulty{.step = step, .army = tuning.troopsPlayer1};
        tuning.troopsPlayer2 = difficulty.EnemyArmy();
        REQUIRE(tuning.troopsPlayer1.size() == 2);
        CHECK(tuning.troopsPlayer1[0].id == "troop3");
        CHECK(setup.spawnDataPlayer1.wallPlaces.size() == 1);
        CHECK(setup.spawnDataPlayer2.wallPlaces.size() == 2);
        int missing = 0;
        eachSlot(tuning.troopsPlayer2, [&](auto& slot) { missing += 20 - slot.currentRank; });
        // A drawn slot may be one that the troop lacks.
        CHECK(missing <= lost);
        CHECK((missing > 0) == (lost > 0));
    }
}
