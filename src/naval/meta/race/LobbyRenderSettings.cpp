#include "naval/meta/race/LobbyRenderSettings.h"

namespace Tessaron {

COMPONENT(LobbyRenderSettings, startFight, achievments, friends, googlegame, leaderboard, leaderboardPanel,
          friendsPanel, achievmentsPanel, racetrack)

} // namespace Tessaron
