#pragma once

#include "engine/fields/Fields.h"

/// What one side did in a battle.
struct BattleStatistics {
    int troopsCreate = 0; ///< Squads or ships.
    /// Every increase of its people that was asked for, also beyond the most.
    float resourceCollect = 0;
    int buildingCaptured = 0;
    int buildingEnemyDestroy = 0;
    int cannonsEnemyDestroy = 0;
    int wallEnemyDestroy = 0;
    FIELDS(troopsCreate, resourceCollect, buildingCaptured, buildingEnemyDestroy, cannonsEnemyDestroy,
           wallEnemyDestroy)
};
