/*
 * Plays three bench scenes through lists of steps, in which button labels are mixed with
 * conditions on what is shown, and demands that no run reports a fault.
 */
#include "naval/ships/ViewBattlefield.h"
#include "testing/BenchRun.h"

#include <doctest/doctest.h>

using namespace Expect;

TEST_CASE("every button of the benches of one side at sea does what it says") {
    const BenchRun::Step launched{"a ship is afloat",
                                  [] { return !Tessaron::ViewBattlefield::Ships().empty(); }};
    // Borrows the condition of `launched` by reference, so that one must be declared first.
    const BenchRun::Step emptySea{"no ship is afloat", [&] { return !launched.condition(); }};
    // In TestPlayer the first "Add Shun" comes before there is a bar, so no card may show. The
    // counter then goes 150 + 5 = 155 and 155 - 15 = 140, enough for a card of 100 but not for one
    // of 200.
    const BenchRun runs[] = {
        {"TestPlayer", {"Add Shun",     "Test Builder",       Hides("100"),   "Avctivate Counter",
                        Shows("150"),   "Counter Side1 up 5", Shows("155"),   "Counter Side1 down 15",
                        Shows("140"),   "Add Shun",           Shows("100"),   Lacks("TooDear"),
                        "Add Kamikaze", Shows("200"),         Has("TooDear"), "Add Frig",
                        "Test Builder", Hides("200"),         "Test Player ", Has("Card(Clone)"),
                        "Test Player "}},
        {"TestPlayerWithAI", {8, emptySea, "Start ai", launched}, {}, 15},
        {"TestPeopleResource",
         {"Take", "Spawn Now", Has("PeopleOwn(Clone)"), 1, "Take", Lacks("PeopleOwn(Clone)"),
          "Spawn for Time", Has("PeopleOwn(Clone)"), "Spawn for Time#2", Lacks("People(Clone)"),
          "Start spawn baza Side2", Has("People(Clone)"), "Start spawn baza Side1", "Remove one source"},
         {"Side First", "is removed"}},
    };
    for (const auto& run : runs)
        CHECK(run.Faults() == "");
}
