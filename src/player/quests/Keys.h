#pragma once

#include "platform/time/DateTime.h"
#include "player/quests/Player.h"

namespace Quests {

/// Counts classic wins until the turret mode is unlocked.
struct KeyTurretMode : Tracked, Collection::IUpdate {
    int id = 1;
    int currentWins;
    int maxWins;
    std::string space = Player::space;

    explicit KeyTurretMode(int currentWins = 0, int maxWins = 0)
        : currentWins(currentWins), maxWins(maxWins) {}

    bool IsDone() const { return currentWins >= maxWins; }
    void Update() override;
};

/// Counts wins in the turret mode until its chest may be opened.
struct KeyTurretModeChest : Tracked, Collection::IUpdate {
    std::string id = "KeyTurretModeChest";
    int maxWins = 0;
    int currentWins = 0;
    DateTime timeCreate;
    DateTime timeComplet;
    std::string space = Player::space;

    bool IsDone() const { return currentWins >= maxWins; }
    void Update() override;
};

} // namespace Quests
