#pragma once

#include "player/profile/CommanderInfo.h"
#include "screens/lessons/Tutor.h"

namespace Orvik::Hexmap {
class HexMapManager;
} // namespace Orvik::Hexmap

/// Tells a new player on the first map what to do next, as the map and his record stand at that moment. The
/// stage follows from the battles won, and lists the steps; nothing is stored. It stands on the map's loader.
class LobbyTutorialManager : public Tutor {
public:
    LobbyTutorialManager() : Tutor(Page::Map) {}

    void Awake() override;

    void RunTutorial(std::shared_ptr<CommanderInfo> player, Ref<Orvik::Hexmap::HexMapManager> map);
    /// Ends the stage that is running. There are stages 1 to 8, and after them only the advice to lead the
    /// next battle, where one was lost that nobody led.
    void StartStage(int number);

    /// Advice after a defeat. No stage gives it.
    Routine TutorialStage2_IfBattleFail();

protected:
    bool CanBeFollowed(const TipBase& tip) const override;
    bool IsNeeded() const override;

private:
    int StageOfPlayer() const;
    std::vector<TutorialStep> StepsOf(int number) const;

    bool LegionWaits() const;

    std::shared_ptr<CommanderInfo> user;
    Ref<Orvik::Hexmap::HexMapManager> manager;
    int stage = 0;
    bool wasInVillage = false; ///< Since the last battle that he led.
    bool lostUnled = false;    ///< The last battle on the map, which nobody led.
};
