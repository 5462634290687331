/*
 * Names the fields of the lobby page's component, which its `Fields` hands to a visitor.
 */
#include "naval/meta/race/LobbyRenderSettings.h"

namespace Tessaron {

COMPONENT(LobbyRenderSettings, startFight, achievments, friends, googlegame, leaderboard, closeLeaderboard,
          leaderboardPanel, friendsPanel, achievmentsPanel, racetrack, surroundings)

} // namespace Tessaron
