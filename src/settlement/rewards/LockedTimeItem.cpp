/*
 * Runs a countdown on a button and keeps it in the settings, so that it can be picked up after a
 * restart. Both RunTimer methods leave a running countdown alone; otherwise they take the time
 * left from the stored record, and without one may choose a new span. Run then starts Countdown,
 * which rewrites the record and redraws the button at each step. Unlock only sets whether the
 * button opens once the time is up.
 */
#include "settlement/rewards/LockedTimeItem.h"

#include "app/config/RemoteConfig.h"
#include "platform/storage/Settings.h"
#include "player/fights/LastFight.h"

namespace {

constexpr int twoHours = 7200;
constexpr int threeHours = 10'800;
constexpr int unlocksForLongestLock = 5;
constexpr double secondsBetweenRecords = 2;
constexpr double noTimeLeft = 0.01;

/// None for a record that lies ahead of the clock, which was set back since.
double SecondsSince(const LockedTimeItem::TimeStemp& stemp) {
    return std::max(0., (The<Clock>().LocalNow() - stemp.Read()).TotalSeconds());
}

int SpanOfNewLock(int wins, int count, bool payer) {
    // This limit comes before the variant: from five videos on, a new lock is two hours for payers
    // and others alike.
    if (count >= unlocksForLongestLock)
        return twoHours;
    if (RemoteConfig::Text("LimitAds_string") == "var2")
        return payer ? 300 : 120;
    return LockedTimeItem::NextTimeLocked(wins, count, payer);
}

} // namespace

void LockedTimeItem::TimeStemp::Write(DateTime time) {
    *this = {time.Year(), time.Month(), time.Day(), time.Hour(), time.Minute(), time.Second(), leftSec};
}

void LockedTimeItem::CountVideo() {
    auto& stored = The<Settings>();
    stored.SetInt(LastFight::videosSinceKey, stored.GetInt(LastFight::videosSinceKey) + 1);
}

// Starting from the stored count means that a button put up anew does not lock again for videos
// counted before.
LockedTimeItem::LockedTimeItem(const Ref<Node>& locked, std::string keyTimeLock)
    : render(locked), keyTimeLock(std::move(keyTimeLock)),
      countUnlocksItemFromLastFight(The<Settings>().GetInt(LastFight::videosSinceKey)) {
    render.SetLock(0, false);
}

void LockedTimeItem::Unlock(bool open) {
    if (std::exchange(isUnlock, open) != open)
        render.SetLock(timeSpan, isUnlock);
}

int LockedTimeItem::NextTimeLocked(int totalWinFights, int countUnlocks, bool payer) {
    struct Row {
        int forPayer;
        /// Below 10 wins, below 20, and from there on.
        int byWins[3];
    };
    // For the counts -1, 0, 1, 2 and any other.
    static constexpr Row rows[] = {{60, {0, 0, 120}},
                                   {180, {0, 0, 120}},
                                   {180, {120, 180, 180}},
                                   {twoHours, {360, 360, 720}},
                                   {twoHours, {360, 3600, twoHours}}};
    // A payer with 25 wins and count 2 gets row 3, column 2: 7200 + 720 = 7920 seconds. Counts
    // below -1 share the last row with those above 2.
    const Row& row = rows[countUnlocks >= -1 && countUnlocks <= 2 ? countUnlocks + 1 : 4];
    return (payer ? row.forPayer : 0) + row.byWins[std::clamp(totalWinFights / 10, 0, 2)];
}

std::optional<double> LockedTimeItem::StoredSecondsLeft() const {
    try {
        if (const auto stemp = FromSmallJson<TimeStemp>(The<Settings>().GetText(keyTimeLock)))
            return std::max(0., stemp->leftSec - SecondsSince(*stemp));
    } catch (const std::out_of_range&) {
        // A date that does not exist is as broken as a text that does not parse.
    }
    The<Settings>().Delete(keyTimeLock);
    return {};
}

void LockedTimeItem::RunTimer(int totalWinFights, int countUnlocks, bool payer) {
    if (IsCounting())
        return;
    auto left = StoredSecondsLeft();
    // An expired record yields 0, not an empty value, so such a call only deletes it and leaves
    // the seen count as it was.
    if (!left && std::exchange(countUnlocksItemFromLastFight, countUnlocks) != countUnlocks)
        left = SpanOfNewLock(totalWinFights, countUnlocks, payer);
    if (left > noTimeLeft)
        Run(Math::Truncate(*left));
    else
        The<Settings>().Delete(keyTimeLock);
}

void LockedTimeItem::RunTimer() {
    if (IsCounting())
        return;
    // An expired record yields 0 here too but is kept, or the next call would fall back on three
    // hours.
    if (const double left = StoredSecondsLeft().value_or(threeHours); left > noTimeLeft)
        Run(Math::Truncate(left));
    else
        render.SetLock(0, isUnlock);
}

void LockedTimeItem::Run(int leftSec) {
    timeSpan = leftSec;
    // The first step comes at once, or a button that was just offered could be pressed for one frame.
    timer = Make<RoutineTask>(Countdown(), false);
    timer->StartNow();
}

Routine LockedTimeItem::Countdown() {
    while (timeSpan > 0) {
        TimeStemp stemp{.leftSec = timeSpan};
        stemp.Write(The<Clock>().LocalNow());
        The<Settings>().SetText(keyTimeLock, ToSmallJson(stemp));
        render.SetLock(timeSpan, isUnlock);
        co_await GameSeconds(secondsBetweenRecords);
        // The time comes from the clock, not from the wait: 3600 seconds recorded at 12:00:00
        // become 3598 at 12:00:02. If the clock was set back, nothing is taken off.
        timeSpan = std::max(0, Math::Truncate(double(timeSpan) - Math::Truncate(SecondsSince(stemp))));
    }
    render.SetLock(0, isUnlock);
}
