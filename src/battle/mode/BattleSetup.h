#pragma once

#include "battle/mode/difficulty/Difficulty.h"
#include "battle/sides/buildings/BuildingPlace.h"
#include "player/fights/ModeBattle.h"
#include "screens/prematch/ChooseBonusEvent.h"

/// What sets one battle apart from the next, besides the armies.
struct BattleSetup {
    OrvikColonySpawnData spawnDataPlayer1, spawnDataPlayer2;
    Difficulty difficulty;
    int playerExp = 0;
    ModeBattle mode = ModeBattle::Classic;
    bool collectStats = false;
    ChooseBonusEvent bonusesPlayer1, bonusesPlayer2;
};
