#include "naval/combat/ViewBattlefield.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("every button of the benches of one side at sea does what it says") {
    const BenchRun runs[] = {
        {"TestPlayer",
         {"Add Shun", "Test Builder", "Avctivate Counter", "Counter Side1 up 5", "Counter Side1 down 15",
          "Add Shun", "Add Kamikaze", "Add Frig", "Test Builder", "Test Player ", "Test Player "}},
        {"TestPeopleResource",
         {"Take", "Spawn Now", 1, "Take", "Spawn for Time", "Spawn for Time#2", "Start spawn baza Side2", 2,
          "Start spawn baza Side1", "Remove one source"},
         {"Side First", "is removed"}},
    };
    for (const auto& run : runs)
        CHECK(run.Faults() == "");
}

TEST_CASE("the bot of its bench launches a ship once it is started") {
    HeadlessGame game;
    game.step = 0.1;
    The<Scene>().Load("TestPlayerWithAI");
    const auto launched = [] { return !Tessaron::ViewBattlefield::Ships().empty(); };
    CHECK_FALSE(game.Until(launched, 8));
    game.Press("Start ai");
    CHECK(game.Until(launched, 15));
}
