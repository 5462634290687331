#pragma once

#include "engine/scene/Component.h"
#include "lobby/tutorial/TutorialStep.h"
#include "player/profile/CommanderInfo.h"

class Dialogue;

namespace Orvik::Hexmap {
class HexMapManager;
} // namespace Orvik::Hexmap

/// Tells a new player on the first map what to do next, as the map and his record stand at that moment. The
/// stage follows from the battles won, and lists the steps; nothing is stored. It stands on the map's loader.
class LobbyTutorialManager : public Component {
public:
    void Awake() override;

    void RunTutorial(std::shared_ptr<CommanderInfo> player, Ref<Orvik::Hexmap::HexMapManager> map);
    /// Ends the stage that is running. There are stages 1 to 8, and after them only the advice to lead the
    /// next battle, where one was lost that nobody led.
    void StartStage(int number);

    /// Advice after a defeat. No stage gives it.
    Routine TutorialStage2_IfBattleFail();

private:
    int StageOfPlayer() const;
    std::vector<TutorialStep> StepsOf(int number) const;
    /// Tells the first step that is open and was not told, again and again.
    Routine Teach(std::vector<TutorialStep> steps);
    Routine Tell(TutorialStep step);
    /// Whether it can be done now, and is not done yet.
    bool IsOpen(const TutorialStep& step) const;
    void HideTip() const;

    bool LegionWaits() const;

    std::shared_ptr<CommanderInfo> user;
    Ref<Orvik::Hexmap::HexMapManager> manager;
    Ref<Dialogue> lastTip;
    std::set<std::string> told; ///< The tips of steps that have been open ever since.
    int stage = 0;
    bool wasInVillage = false; ///< Since the last battle that he led.
    bool lostUnled = false;    ///< The last battle on the map, which nobody led.
};
