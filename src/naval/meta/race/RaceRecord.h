#pragma once

#include "naval/meta/race/Racer.h"

namespace Tessaron {

/// How far a race has come. A race that is over stays on the track until the player has been told of its end.
enum class RaceStage : uint8_t {
    Sailing,
    Finished, ///< The next race is planned, and the end has yet to be told.
    Told,
};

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
    RaceStage stage = RaceStage::Sailing;
    /// The start, once it has been set. It outlasts the emptying of the text, and is not stored.
    std::optional<DateTime> cacheDateTime;

    /// Now, where the text is no date.
    DateTime StartRaceDate() const;
    void SetStartRaceDate(DateTime date);
    bool IsSound() const;
    std::string ToString() const;

    FIELDS(startRaceStringDate, avgBattleDurationMin, cWins, durationLastRace, durationLast5WinBattlePlayer,
           durationLast5DefeatBattlePlayer, stage)
};

} // namespace Tessaron
