/*
 * Holds the start of a race in two forms, a tick text that is stored and a cached date that is
 * not, and checks a loaded record. Setting the start writes both; reading prefers the cache, then
 * the text, then the clock.
 */
#include "naval/meta/race/RaceRecord.h"

#include "engine/core/Globals.h"
#include "engine/core/Strings.h"
#include "platform/Console.h"
#include "platform/time/Clock.h"

namespace Tessaron {

DateTime RaceRecord::StartRaceDate() const {
    if (cacheDateTime)
        return *cacheDateTime;
    const auto text = startRaceStringDate.value_or("0");
    if (const auto start = Racer::FromTickDate(text))
        return *start;
    // An empty text is no error: PlanNextRace leaves it behind once a race is over.
    if (!text.empty())
        Console::Error("The start of the race is no date: {}", text);
    return The<Clock>().UtcNow();
}

void RaceRecord::SetStartRaceDate(DateTime date) {
    cacheDateTime = date;
    startRaceStringDate = Racer::ToTickDate(date);
}

// Fight looks up cWins by position, which needs an entry for each step from 0 to the finish. The
// average must be above zero, because a rival's date moves on by it with each battle.
bool RaceRecord::IsSound() const {
    const auto isFinite = [](float number) { return std::isfinite(number); };
    return isFinite(avgBattleDurationMin) && avgBattleDurationMin > 0 && cWins.size() == Racer::finish + 1 &&
           std::ranges::all_of(cWins, isFinite);
}

std::string RaceRecord::ToString() const {
    const auto lines = [](const std::vector<float>& numbers) {
        std::string text;
        for (const float number : numbers)
            text += Strings::ToText(number) + "/n";
        return text;
    };
    return StartRaceDate().Format("MM/dd/yyyy HH:mm:ss") + "/n" +
           lines({avgBattleDurationMin, durationLastRace}) +
           " durationLast5WinBattle : " + lines(durationLast5WinBattlePlayer) +
           " durationLast5DefeatBattle : " + lines(durationLast5DefeatBattlePlayer);
}

} // namespace Tessaron
