#pragma once

#include "player/fights/ModeBattle.h"

namespace Quests {

/// The message that asks the lobby for a battle.
struct StartBattle {
    ModeBattle mode = ModeBattle::Classic;
};

} // namespace Quests
