/*
 * Checks how the step fades with time and falls with defeats, using a headless game whose clock
 * and settings the cases set themselves.
 */
#include "player/fights/BattleCircle.h"

#include "platform/storage/Settings.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("the step in use is one below the stored one, and 0 after five days away") {
    HeadlessGame game;
    CHECK(BattleCircle::AgedStep(5) == 4);
    CHECK(The<Settings>().GetText("LastTimeVisit2") == "05/15/2026 12:00:00");

    // Moves the clock on from the previous check, so each call measures the time since the last
    // visit.
    const auto after = [](double minutes, int step) {
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromMinutes(minutes));
        return BattleCircle::AgedStep(step);
    };
    CHECK(after(1, 12) == 11);
    CHECK(after(1, 0) == 0);
    CHECK(after(5 * 24 * 60, 9) == 8);
    CHECK(after(5 * 24 * 60 + 1, 9) == 0);
    CHECK(after(-60, 9) == 9);

    The<Settings>().SetText("LastTimeVisit2", "yesterday");
    // The unreadable date leaves the step at 9 but is overwritten, so the next visit lowers it
    // again.
    CHECK(after(1, 9) == 9);
    CHECK(TakeErrors("is no date") == 1);
    CHECK(after(1, 9) == 8);
}

TEST_CASE("a defeat lowers the step by two, and from eight on to six") {
    HeadlessGame game;
    for (const auto& [before, after] : {std::pair(12, 6), {8, 6}, {7, 5}, {4, 2}, {1, 0}, {0, 0}}) {
        The<Settings>().SetInt("NumStepCircleBattle", before);
        // A defeat never calls `stepAfterWin`, so an empty function will do.
        BattleCircle::Record(Verdict::FAIL, {});
        CHECK(The<Settings>().GetInt("NumStepCircleBattle") == after);
    }
    // One defeat for each of the six pairs, with no win between.
    CHECK(The<Settings>().GetInt("SequenceDefeat") == 6);
}
