/*
 * Runs several launches of the timer against one headless clock and settings store, then takes a
 * moment through `DateTimeSaver` and back.
 */
#include "foundation/time/SessionTimer.h"

#include "foundation/time/DateTimeSaver.h"
#include "platform/storage/Settings.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("play time is counted over all launches of the first day and reported once on the second") {
    HeadlessGame game;
    game.step = 0.1;
    std::vector<float> first, second;
    // The timer ends with each call, as at the end of a run, and only the stored sum passes to the
    // next.
    const auto launch = [&](double seconds) {
        const SessionTimer timer(
            30, 70, [&](float total) { first.push_back(total); },
            [&](float total) { second.push_back(total); });
        game.Seconds(seconds);
    };
    launch(40);
    launch(200);
    // The first launch had stored 30, so the second begins by reporting 30 again.
    CHECK(first == std::vector<float>{0, 30, 30, 60});

    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromDays(1));
    launch(40);
    launch(40);
    CHECK(first.size() == 4);
    // The third launch reports the stored 60 and marks it as made, which keeps the fourth silent.
    CHECK(second == std::vector<float>{60});
}

TEST_CASE("a stored moment comes back, a missing one is now, a broken one is refused") {
    HeadlessGame game;
    The<Clock>().utcOffset = TimeSpan::FromHours(3);
    const auto then = The<Clock>().LocalNow() - TimeSpan::FromDays(2);
    CHECK(DateTimeSaver::LoadDateTime("visit") == The<Clock>().LocalNow());
    DateTimeSaver::SaveDateTime("visit", then);
    CHECK(DateTimeSaver::LoadDateTime("visit") == then);

    The<Settings>().SetText("visit", "yesterday");
    CHECK_THROWS(DateTimeSaver::LoadDateTime("visit"));
    CHECK(TakeErrors("holds no date") == 1);
}
