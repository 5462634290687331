/*
 * The play time of the first day lives as JSON under one settings key. The constructor loads it
 * and picks the course: count on, report the total once, or do nothing. Each step of the count is
 * stored, so the next launch goes on from the last stored sum.
 */
#include "foundation/time/SessionTimer.h"

#include "engine/core/Globals.h"
#include "platform/storage/Settings.h"

namespace {

constexpr std::string_view key = "SessionTimerDay1";

bool IsToday(DateTime day) {
    const auto today = The<Clock>().LocalNow();
    return day.Day() == today.Day() && day.Month() == today.Month();
}

} // namespace

SessionTimer::SessionTimer(float intervalSecCall, float maxDurationFirstDay, Report onCallbackDay1,
                           const Report& onCallbackDay2) {
    const auto launchDate = LoadOrBegin();
    if (data.save)
        return;
    if (IsToday(launchDate)) {
        updater = StartTask(Count(intervalSecCall, maxDurationFirstDay, std::move(onCallbackDay1)));
    } else if (IsToday(launchDate + TimeSpan::FromDays(1))) {
        if (onCallbackDay2)
            onCallbackDay2(data.durationSecDay);
        // Set even where there is no callback, so the first launch on the second day settles the
        // matter.
        data.save = true;
        Store();
    }
}

DateTime SessionTimer::LoadOrBegin() {
    if (const auto stored = FromSmallJson<SessionTimerData>(The<Settings>().GetText(key))) {
        data = *stored;
        return DateTime::FromFileTime(data.dateTimeLaunchPacked);
    }
    data.dateTimeLaunchPacked = The<Clock>().UtcNow().ToFileTime();
    Store();
    return The<Clock>().LocalNow();
}

void SessionTimer::Store() const {
    The<Settings>().SetText(key, ToSmallJson(data));
}

Routine SessionTimer::Count(float interval, float limit, Report report) {
    // With an interval of 30 and a limit of 70 it reports 0, 30 and 60. The step to 90 ends the
    // loop before `Store`, so 60 stays as the total.
    for (; data.durationSecDay <= limit; data.durationSecDay += interval) {
        if (report)
            report(data.durationSecDay);
        Store();
        co_await GameSeconds(interval);
    }
}
