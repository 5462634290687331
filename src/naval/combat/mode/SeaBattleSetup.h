#pragma once

#include "naval/island/BazaSpawnData.h"
#include "player/fights/ModeBattle.h"
#include "player/profile/CommanderInfo.h"

namespace Tessaron {

/// What sets one naval battle apart from the next, besides the fleets.
struct SeaBattleSetup {
    BazaSpawnData spawnDataPlayer1, spawnDataPlayer2;
    CommanderInfo::Statistics stats; ///< The player's; few wins make the enemy weaker.
    int playerExp = 0;
    ModeBattle mode = ModeBattle::Classic;
    /// 1 and 2 are the two lessons; any other number is a battle like all others.
    int tutorial = 0;
    bool collectStats = false;

    bool IsLesson() const { return tutorial == 1 || tutorial == 2; }
};

} // namespace Tessaron
