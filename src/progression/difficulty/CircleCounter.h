#pragma once

#include "engine/fields/Fields.h"

/// Counts the battles of one kind of troop or ship, each counter up to 2.
struct CircleComplexy {
    int attackWins = 0, speedWins = 0, rotateWins = 0, defenceWins = 0, capturedWins = 0;

    FIELDS(attackWins, speedWins, rotateWins, defenceWins, capturedWins)
};

/// Remembers how fast the player gathers people, and counts battles. All of it lives in the settings.
class CircleCounter {
public:
    static constexpr auto speedKey = "SpeedCollectResourceLastFight";

    /// Seconds for each item in the last battle.
    float SpeedCollectResourceUser() const;
    void SetSpeedCollectResourceUser(float seconds);

    /// Stores an empty record for the kind, unless it has one.
    void Create(const std::string& kindShip);
    void Save(const std::string& kindShip);
    /// Counts a battle for each of its kinds.
    void SaveWin();
    /// Deletes the records of its kinds.
    void Clear();

    /// A text that cannot be read counts as absent.
    static std::optional<CircleComplexy> Stored(const std::string& kindShip);

protected:
    CircleCounter(std::vector<std::string> countedKinds, float speedBeforeAnyBattle);

    static void Store(const std::string& kindShip, const CircleComplexy& circle);

private:
    std::vector<std::string> countedKinds;
    float speedBeforeAnyBattle;
};
