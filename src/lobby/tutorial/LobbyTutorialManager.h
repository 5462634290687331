#pragma once

#include "engine/scene/Component.h"
#include "player/profile/CommanderInfo.h"

namespace Orvik::Hexmap {
class HexMapManager;
struct HexBattle;
} // namespace Orvik::Hexmap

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
    /// Behind a window or beside another tip it would come and go unread, so it waits.
    Routine ShowTip(std::string tag, float delay = 0);
    Routine ReportedTip(std::string event, std::string tag, float delay);
    void HideTip() const;
    /// The player has done what the tip asked for, though perhaps with another army.
    void OnBattle(const Orvik::Hexmap::HexBattle& battle) const;

    Routine TutorialStage1();             ///< The first attack.
    Routine TutorialStage2();             ///< The first new troop, and the trophy.
    Routine TutorialStage3();             ///< The first visit to the village.
    Routine TutorialStage4();             ///< The march from home to the front.
    Routine TutorialStage5To8(int stage); ///< A reminder of that march.

    std::shared_ptr<CommanderInfo> user;
    Ref<Orvik::Hexmap::HexMapManager> manager;
    std::string lastTip; ///< Its tag.
};
