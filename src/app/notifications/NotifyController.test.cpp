/*
 * Checks when notifications fall due, by moving the clock of a headless game: first the reminders
 * across a restart, then single ones that run out or are stopped.
 */
#include "app/notifications/NotifyController.h"

#include "platform/device/Notifications.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("the reminders count from the last start") {
    HeadlessGame game;
    RestartReturnReminders(*Make<NotifyController>());
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromHours(5));
    game.Restart();
    // Five hours later the first reminder must again be a whole day away, not 19 hours.
    RestartReturnReminders(*Make<NotifyController>());

    std::vector<std::pair<int, double>> daysById;
    for (const auto& pending : The<Notifications>().Pending()) {
        daysById.emplace_back(pending.id, (pending.fireTime - The<Clock>().UtcNow()).TotalDays());
        // A key without a text would show up as the key itself.
        CHECK_MESSAGE(!pending.title.starts_with("Notify."), pending.title);
        CHECK_MESSAGE(!pending.body.starts_with("Notify."), pending.body);
    }
    CHECK(daysById == decltype(daysById){{1, 1}, {2, 2}, {4, 3}, {5, 5}, {3, 7}});
}

TEST_CASE("a notification shows after its whole seconds, unless it was stopped") {
    HeadlessGame game;
    NotifyController notify;
    // The integer division in the TimeSpan overload cuts 2.9 to 2 seconds, so this one is due
    // before 2.1.
    notify.StartNotify(8, TimeSpan::FromSeconds(2.9), "Orvik", "Notify.GetGold", "Notify.GetGoldShort");
    notify.StartNotify(10, 1, "Orvik", "Notify.BuildingFinished", "Notify.BuildingFinishedShort");
    notify.StopNotify(10);
    game.Seconds(2.1);
    REQUIRE(The<RecordingNotifier>().shown.size() == 1);
    CHECK(The<RecordingNotifier>().shown[0].title == "Free gold!");
}
