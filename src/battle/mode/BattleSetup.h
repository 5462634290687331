#pragma once

#include "battle/sides/buildings/BuildingPlace.h"
#include "player/fights/ModeBattle.h"
#include "player/profile/CommanderInfo.h"
#include "screens/prematch/ChooseBonusEvent.h"

/// What sets one battle apart from the next, besides the armies.
struct BattleSetup {
    OrvikColonySpawnData spawnDataPlayer1, spawnDataPlayer2;
    CommanderInfo::Statistics stats; ///< The player's; few wins make the enemy weaker.
    int playerExp = 0;
    ModeBattle mode = ModeBattle::Classic;
    /// 1 and 2 are the two lessons; any other number is a battle like all others.
    int tutorial = 0;
    bool collectStats = false;
    ChooseBonusEvent bonusesPlayer1, bonusesPlayer2;

    bool IsLesson() const { return tutorial == 1 || tutorial == 2; }
};
