#include "player/fights/BattleCircle.h"

#include "engine/core/Globals.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"

namespace BattleCircle {
namespace {

/// The settings that hold a count, and the same count without the battles that the player has given up.
struct Count {
    const char *all, *fought;
};

constexpr Count step{"NumStepCircleBattle", "FoughtStepCircleBattle"},
    defeats{"SequenceDefeat", "SequenceFoughtDefeat"}, fights{"NoUpgrade", "FoughtNoUpgrade"};
constexpr auto visitKey = "LastTimeVisit2";
constexpr auto visitPattern = "MM/dd/yyyy HH:mm:ss";
constexpr double daysToForget = 5;
constexpr int fallOfDefeat = 2, highestAfterDefeat = 6;

int Fought(const Count& count, int whereAbsent = 0) {
    auto& settings = The<Settings>();
    return std::max(settings.GetInt(count.fought, settings.GetInt(count.all, whereAbsent)), 0);
}

void Change(const Count& count, bool givenUp, const std::function<int(int)>& next) {
    auto& settings = The<Settings>();
    const int all = std::max(settings.GetInt(count.all), 0), fought = Fought(count);
    settings.SetInt(count.all, next(all));
    settings.SetInt(count.fought, givenUp ? fought : next(fought));
}

int OneMore(int count) {
    return count + 1;
}

} // namespace

int StoredStep() {
    return std::max(The<Settings>().GetInt(step.all), 0);
}

int FoughtStep(int whereAbsent) {
    return Fought(step, whereAbsent);
}

int AgedStep(int given) {
    auto& settings = The<Settings>();
    const DateTime now = The<Clock>().UtcNow();
    const auto last = settings.Has(visitKey) ? DateTime::Parse(settings.GetText(visitKey), visitPattern)
                                             : now - TimeSpan{1};
    settings.SetText(visitKey, now.Format(visitPattern));
    if (!last) {
        Console::Error("The stored \"{}\" is no date.", visitKey);
        return given;
    }
    const double days = (now - *last).TotalDays();
    return days > daysToForget ? 0 : days > 0 ? std::max(given - 1, 0) : given;
}

int DefeatsInARow() {
    return The<Settings>().GetInt(defeats.all);
}

int FoughtDefeatsInARow() {
    return Fought(defeats);
}

void Record(Verdict verdict, const std::function<int(int)>& stepAfterWin, bool givenUp) {
    if (verdict == Verdict::WIN) {
        Change(defeats, givenUp, [](int) { return 0; });
        return Change(step, givenUp, stepAfterWin);
    }
    Change(defeats, givenUp, OneMore);
    if (verdict != Verdict::DRAW)
        Change(step, givenUp,
               [](int before) { return std::clamp(before - fallOfDefeat, 0, highestAfterDefeat); });
}

void CountFight(bool givenUp) {
    Change(fights, givenUp, OneMore);
}

int FoughtSinceUpgrade() {
    return Fought(fights);
}

void RecordUpgrade() {
    Change(step, false, [](int before) { return std::max(before - 1, 0); });
    Change(fights, false, [](int) { return 0; });
}

} // namespace BattleCircle
