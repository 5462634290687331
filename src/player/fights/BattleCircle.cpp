#include "player/fights/BattleCircle.h"

#include "engine/core/Globals.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"

namespace BattleCircle {
namespace {

constexpr auto stepKey = "NumStepCircleBattle", defeatsKey = "SequenceDefeat", visitKey = "LastTimeVisit2",
               fightsKey = "NoUpgrade", foughtDefeatsKey = "SequenceFoughtDefeat";
constexpr auto visitPattern = "MM/dd/yyyy HH:mm:ss";
constexpr double daysToForget = 5;
constexpr int fallOfDefeat = 2, highestAfterDefeat = 6;

} // namespace

int StoredStep(int whereAbsent) {
    return std::max(The<Settings>().GetInt(stepKey, whereAbsent), 0);
}

int AgedStep(int step) {
    auto& settings = The<Settings>();
    const DateTime now = The<Clock>().UtcNow();
    const auto last = settings.Has(visitKey) ? DateTime::Parse(settings.GetText(visitKey), visitPattern)
                                             : now - TimeSpan{1};
    settings.SetText(visitKey, now.Format(visitPattern));
    if (!last) {
        Console::Error("The stored \"{}\" is no date.", visitKey);
        return step;
    }
    const double days = (now - *last).TotalDays();
    return days > daysToForget ? 0 : days > 0 ? std::max(step - 1, 0) : step;
}

int DefeatsInARow() {
    return The<Settings>().GetInt(defeatsKey);
}

int FoughtDefeatsInARow() {
    return The<Settings>().GetInt(foughtDefeatsKey, DefeatsInARow());
}

void Record(Verdict verdict, int stepAfterWin, bool givenUp) {
    auto& settings = The<Settings>();
    const int fought = FoughtDefeatsInARow() + (givenUp ? 0 : 1);
    settings.SetInt(defeatsKey, verdict == Verdict::WIN ? 0 : DefeatsInARow() + 1);
    settings.SetInt(foughtDefeatsKey, verdict == Verdict::WIN ? 0 : fought);
    if (verdict == Verdict::WIN)
        settings.SetInt(stepKey, stepAfterWin);
    else if (verdict != Verdict::DRAW)
        settings.SetInt(stepKey, std::clamp(StoredStep(0) - fallOfDefeat, 0, highestAfterDefeat));
}

void CountFight() {
    The<Settings>().SetInt(fightsKey, FightsSinceUpgrade() + 1);
}

int FightsSinceUpgrade() {
    return The<Settings>().GetInt(fightsKey);
}

void RecordUpgrade() {
    The<Settings>().SetInt(stepKey, std::max(StoredStep(0) - 1, 0));
    The<Settings>().SetInt(fightsKey, 0);
}

} // namespace BattleCircle
