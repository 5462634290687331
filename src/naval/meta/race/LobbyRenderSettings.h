#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Toggle.h"

namespace Tessaron {

/// The parts of the naval lobby's middle page. The windows of the race lie on that page.
class LobbyRenderSettings : public Component {
public:
    Ref<Button> startFight, achievments, friends, googlegame;
    /// Shows the board over the race.
    Ref<Toggle> leaderboard;
    /// Its cross, where it has the race below it.
    Ref<Button> closeLeaderboard;
    Ref<Node> leaderboardPanel, friendsPanel, achievmentsPanel;
    /// The template of the race.
    Ref<Node> racetrack;
    /// The template of what lies beside the board in a wide window.
    Required<Node> surroundings;

    void Fields(FieldVisitor& v) override;
};

} // namespace Tessaron
