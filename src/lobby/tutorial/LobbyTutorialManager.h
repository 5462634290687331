#pragma once

#include "engine/scene/Component.h"
#include "player/profile/CommanderInfo.h"

namespace Orvik::Hexmap {
class HexMapManager;
}

/// Leads a new player over the first map with a few tips at each return to the lobby. It stores nothing: the
/// stage follows from the battles won, and so repeats until the next win. It stands on the map's loader.
class LobbyTutorialManager : public Component {
public:
    /// Each step reads the record as it is then.
    void RunTutorial(std::shared_ptr<CommanderInfo> player, Ref<Orvik::Hexmap::HexMapManager> map);
    /// Ends the stage that is running. There are stages 1 to 8.
    void StartStage(int number);

    /// Advice after a defeat. No stage gives it.
    Routine TutorialStage2_IfBattleFail();

private:
    Routine TutorialStage1();             ///< The first attack.
    Routine TutorialStage2();             ///< The first new troop, and the trophy.
    Routine TutorialStage3();             ///< The first visit to the village.
    Routine TutorialStage4();             ///< The march from home to the front.
    Routine TutorialStage5To8(int stage); ///< A reminder of that march.

    std::shared_ptr<CommanderInfo> user;
    Ref<Orvik::Hexmap::HexMapManager> manager;
};
