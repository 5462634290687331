#pragma once

#include "naval/meta/race/Racer.h"

namespace Tessaron {

/// What the device remembers of the running race and of the player's battles. All lengths are minutes.
struct RaceRecord {
    /// Empty once the result of a race has been saved.
    std::optional<std::string> startRaceStringDate;
    float avgBattleDurationMin = 1;
    /// How likely a rival is to move on from each step.
    std::vector<float> cWins{1.4f, 1.1f, 0.9f, 0.9f, 0.9f, 0.8f};
    /// The planned length of the race.
    float durationLastRace = 13;
    /// The oldest first.
    std::vector<float> durationLast5WinBattlePlayer, durationLast5DefeatBattlePlayer;
    /// The start, once it has been read. It outlasts the emptying of the text, and is not stored.
    std::optional<DateTime> cacheDateTime;

    /// A text that is no date starts the race's clock now.
    DateTime StartRaceDate();
    /// Nothing once the text has been emptied, unless it was read before.
    std::optional<DateTime> KnownStart() const;
    void SetStartRaceDate(DateTime date);
    bool IsSound() const;
    std::string ToString() const;

    FIELDS(startRaceStringDate, avgBattleDurationMin, cWins, durationLastRace, durationLast5WinBattlePlayer,
           durationLast5DefeatBattlePlayer)
};

} // namespace Tessaron
