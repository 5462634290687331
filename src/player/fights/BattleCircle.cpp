/*
 * Keeps the step, the defeats in a row and the fights since an upgrade in the settings, each under
 * two keys. `Record` and `RecordUpgrade` hand `Count::Change` a function from the old count to the
 * new one, and the getters read the key that leaves given-up battles out. `AgedStep` stores only
 * the time of the visit, not the lowered step.
 */
#include "player/fights/BattleCircle.h"

#include "engine/core/Globals.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"

namespace BattleCircle {
namespace {

/// The stored format also has each count with the battles that the player has given up.
struct Count {
    const char *key, *withGivenUp;

    int Get(int whereAbsent = 0) const {
        const auto& settings = The<Settings>();
        // Falls back to the second key, then to `whereAbsent`; a negative count reads as 0.
        return std::max(settings.GetInt(key, settings.GetInt(withGivenUp, whereAbsent)), 0);
    }
    void Change(const std::function<int(int)>& next, bool givenUp = false) const {
        auto& settings = The<Settings>();
        // Written even when unchanged, and before the second key: while `key` is absent, `Get`
        // reads the second one, and a given-up battle would show through.
        settings.SetInt(key, givenUp ? Get() : next(Get()));
        settings.SetInt(withGivenUp, next(std::max(settings.GetInt(withGivenUp), 0)));
    }
};

constexpr Count step{"FoughtStepCircleBattle", "NumStepCircleBattle"},
    defeats{"SequenceFoughtDefeat", "SequenceDefeat"}, fights{"FoughtNoUpgrade", "NoUpgrade"};
constexpr auto visitKey = "LastTimeVisit2";
constexpr auto visitPattern = "MM/dd/yyyy HH:mm:ss";
constexpr double daysToForget = 5;
constexpr int fallOfDefeat = 2, highestAfterDefeat = 6;

int Zero(int) {
    return 0;
}

int OneMore(int count) {
    return count + 1;
}

int OneLess(int count) {
    return std::max(count - 1, 0);
}

int AfterDefeat(int step) {
    // 12 gives 10, capped to 6; 7 gives 5; 1 gives 0.
    return std::clamp(step - fallOfDefeat, 0, highestAfterDefeat);
}

} // namespace

int Step(int whereAbsent) {
    return step.Get(whereAbsent);
}

int AgedStep(int given) {
    auto& settings = The<Settings>();
    const DateTime now = The<Clock>().UtcNow();
    // A first visit counts as a moment after another, so it lowers the step by one.
    const auto last = settings.Has(visitKey) ? DateTime::Parse(settings.GetText(visitKey), visitPattern)
                                             : now - TimeSpan{1};
    // Stored before the check, so that a damaged date is reported once and then replaced.
    settings.SetText(visitKey, now.Format(visitPattern));
    if (!last) {
        Console::Error("The stored \"{}\" is no date.", visitKey);
        return given;
    }
    const double days = (now - *last).TotalDays();
    // Exactly five days still take off one. A clock that was set back leaves the step as given.
    return days > daysToForget ? 0 : days > 0 ? OneLess(given) : given;
}

int DefeatsInARow() {
    return defeats.Get();
}

int FightsSinceUpgrade() {
    return fights.Get();
}

void Record(Verdict verdict, const std::function<int(int)>& stepAfterWin, bool givenUp) {
    const bool won = verdict == Verdict::WIN;
    fights.Change(OneMore, givenUp);
    defeats.Change(won ? Zero : OneMore, givenUp);
    // A draw leaves the step alone, though it has just lengthened the row of defeats.
    if (verdict != Verdict::DRAW)
        step.Change(won ? stepAfterWin : AfterDefeat, givenUp);
}

void RecordUpgrade() {
    step.Change(OneLess);
    fights.Change(Zero);
}

} // namespace BattleCircle
