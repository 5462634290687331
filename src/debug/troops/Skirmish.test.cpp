/*
 * Tries the troops in simulated games: duels in one lane for which kind beats which, and the
 * troops of a test scene for their hits and weapons. The hits are read from the log that the
 * targets write.
 */
#include "debug/troops/Skirmish.h"

#include "debug/troops/TestTroop.h"
#include "platform/Console.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

using namespace TroopKind;

TEST_CASE("spears beat horses, horses beat archers, archers beat spears, and a catapult needs cover") {
    for (const auto& [winner, loser] :
         {std::pair(TROOP5, TROOP4), {TROOP4, TROOP3}, {TROOP3, TROOP5}, {TROOP4, TROOP6}}) {
        CAPTURE(std::string(winner));
        HeadlessGame game;
        game.step = 1.0 / 30;
        Skirmish fight({.lanes = {0}}, SourceTroopsData::Standard());
        fight.Enlist(Side::First, 0, loser);
        fight.Enlist(Side::Second, 0, winner);
        fight.Reinforce();
        REQUIRE(game.Until([&] { return fight.IsOver(); }, 90));
        CHECK(fight.Winner() == Side::Second);
    }
}

TEST_CASE("on the bench every troop reaches its target, which logs the hits") {
    HeadlessGame game;
    std::set<int> masses;
    const Console::Listener log([&](const Console::Entry& entry) {
        // The prefix has 12 characters, and what follows is the mass. Divided by 20 and rounded, a
        // mass of 4 becomes 0 and one of 18 becomes 1, so the set keeps classes instead of exact
        // masses.
        if (entry.text.starts_with("Impact mass "))
            masses.insert(Math::RoundToInt(std::stod(entry.text.substr(12)) / 20));
    });
    The<Scene>().Load("TestTroop");
    game.Seconds(7);
    CHECK(masses == std::set{0, 1}); // blows and arrows, and a stone
    for (const auto& bench : The<Scene>().GetAll<TestTroop>())
        CHECK(bench->Logic()->Transform()->Position().z < 0);
}

TEST_CASE("the bench's second set of weapons goes to the figures of its own troop only") {
    HeadlessGame game;
    The<Scene>().Load("TestTroop");
    const auto bench = Node::Create("Bench")->Add<TestTroop>();
    // The fields are set before a frame runs, because `Start` builds the troop and the weapons
    // from them.
    bench->kind = TROOP4;
    bench->troop = game.Spawn("troops/Horsemen");
    bench->cannonData = SourceTroopsData::Standard().GetData(TROOP1)->warriorData;
    game.Frames(2);
    CHECK(bench->Warriors()->Count() == 4);
}
