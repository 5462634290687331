/*
 * Start makes the second side's player before the AI, which is given that player to command.
 */
#include "debug/battle/OrvikTestPlayerWithAI.h"

#include "debug/console/Watch.h"

COMPONENT_AFTER(OrvikTestPlayerWithAI, TroopSideBench, priceShips, aiData)

void OrvikTestPlayerWithAI::Start() {
    The<Helpers::Watcher::Watch>().enable = true;
    player2User = MakePlayer(Side::Second, priceShips);
    ai = Make<OrvikBattlePlayerAI>(aiData, player2User);
    ai->Start();
}
