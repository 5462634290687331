#pragma once

#include "screens/registry/TutorialActions.h"
#include "screens/tips/NextMessage.h"
#include "screens/tips/TipBase.h"
#include "screens/tips/TipList.h"

/// A tip of a tutorial: it may have pages, switch markers, shift the camera, and end by a deed of the player.
class Dialogue : public TipBase {
public:
    /// The tags of the `GameInfoRegistredObject`s that are switched on while it shows.
    std::vector<std::string> placementObjects;
    /// Its pages; without any, the first below the tip. After the last page the tip hides.
    Ref<NextMessage> messageManager;
    /// The post in `GameRegister` that hides it.
    TutorialActions actionCompleted = TutorialActions::None;
    Vec3 cameraOffset{0};

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    bool WaitsForDeed() const override { return actionCompleted != TutorialActions::None; }

private:
    void Register() override;
    void SwitchCompanions(bool on) override;
    void OnShow() override;
    void OnAppear() override;
    void OnHide() override;
    void WaitCompleteAction(Tracked& posted);

    std::vector<int> subscriptions; ///< One for each `Show` that no `Hide` has answered.
};

/// Shows and hides a `Dialogue` by its tag.
class DialogueManager : public TipList<Dialogue> {
public:
    /// Shows the tip after the delay, and lasts until it hides or is gone.
    static Routine ShowTip(std::string tipTag, float delay = 0);
};
