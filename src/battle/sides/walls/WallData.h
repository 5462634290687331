#pragma once

#include "battle/troops/TroopData.h"

/// One kind of wall.
struct WallData {
    /// Also names its model.
    std::string id;
    HealthData health;
    EnemyData enemy;
    /// What the name of the archers' node in the model contains; empty for a wall without archers.
    std::string nameRootOfTroopOnWall = "TroopArches";
    std::string kindTroop = "troop3wall1";
    /// `WallArchersData()`, or what the battle makes of it. Without it the archers only stand there.
    SharedTroopData troopData;
    FIELDS(id, health, enemy, nameRootOfTroopOnWall, kindTroop, troopData)
};
