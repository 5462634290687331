#pragma once

#include "engine/time/RoutineTask.h"
#include <map>

namespace Tessaron {

class BattlePlayer;

/// Watches how the player does, and says what he might do next. Whoever makes it shows its words.
class FightAdvisor : public Tracked {
public:
    static constexpr auto tipBuildShip = "tipBuildShip", tipResourceCollection = "tipResourceCollection",
                          tipBuildMoreShip = "tipBuildMoreShip",
                          tipCaptureEnemyIsland = "tipCaptureEnemyIsland";

    /// With the key of a text; an empty one hides the tip.
    Event<const std::string&> onTip;
    /// It would have the drag of a card shown.
    Event<> onDemoBuildShip;

    explicit FightAdvisor(Ref<BattlePlayer> player);

    /// Reminds of the goal twice. The advisor does not start this itself.
    Routine BuildingCapture();

private:
    Routine Advise();
    Routine Demonstrate();
    /// No tip comes twice in a row or more than twice at all, and the goal is named once.
    std::string NextTip() const;
    int TimesShown(const std::string& tip) const;

    Ref<BattlePlayer> player;
    std::string lastMsg;
    std::map<std::string, int> timesShown;
    Task task;
};

} // namespace Tessaron
