#pragma once

#include "foundation/effects/EffectCompoundSettings.h"
#include "naval/combat/CameraGodView.h"
#include "naval/island/Baza.h"
#include "naval/meta/BazaUpgradeData.h"
#include "naval/meta/base/BuildPanels.h"
#include "settlement/base/BaseSounds.h"
#include "settlement/base/TipPointer.h"
#include "settlement/construction/BuildCountdown.h"
#include "settlement/construction/BuildScreen.h"
#include "settlement/construction/SlotMarker.h"
#include "settlement/construction/UpgradeChain.h"
#include "settlement/rewards/BaseButtons.h"

#include <set>

namespace Tessaron {

using SlotBuildingRender = SlotMarker;

/// On the root of the naval base page. That node is all that the page's camera sees, in the light and air of
/// that node.
class BazaUpgradeRenderSettings : public Component {
public:
    /// Not a template: the island, below the root.
    Required<Node> modelBaza;
    /// The page that goes into the lobby's scroller.
    Required<Node> rootScreen;
    /// The marker over a place, and what lies on an empty place for a building.
    Required<Node> modeSlotBuilding, plot;
    Required<Node> screenCannotBuild, screenUpgradeInfo, screenBuildComplete;
    /// Stands over a place that has to wait for the build on another.
    Required<Node> notYet;
    Ref<Node> adsButton, freeGoldButton, shopButton, offerButton;
    /// Below the root: the first plays on a place while it is built on, the second when its level stands.
    Required<EffectCompoundSettings> dust, cheer;

    void Fields(FieldVisitor& v) override;
};

/// The naval base page: a tap on a place offers its next level, which costs nothing but time. One build runs
/// at a time. The page only shows and tells; a `BaseServerLink` answers it.
class BazaUpgrade : public BuildScreen {
public:
    /// The player has closed the panel of a place.
    Event<> onPanelClosed;
    /// Asked before a boost is.
    std::function<bool(int price)> canPay = [](int) { return true; };

    // BazaUpgrade.cpp

    /// Takes over `root`, and the base that was built on its `modelBaza`. With `ads` the page has the button
    /// for a video, and without the one for free gold.
    BazaUpgrade(const Ref<Node>& root, Owned<Baza> baza, BazaUpgradeData data,
                std::shared_ptr<CommanderInfo> playerInfo, bool ads);

    void Activate();
    /// Also stops the countdown. `RunUpgrade` starts it again.
    void Deactivate();
    /// True switches the sounds on.
    void Mute(bool enable) { sounds.Switch(enable); }
    /// Puts a screen on the page.
    void SetupScreen(const Ref<Node>& screen) const;

    const Ref<Node>& RootScreen() const { return rootScreen; }
    CameraDrelmachController& View() const { return *view; }
    BaseButtons& Buttons() const { return *buttons; }
    Baza& Base() const { return *baza; }
    /// Null for a number that no place has.
    Ref<SlotBuildingRender> SlotOf(int place) const;

    // BazaUpgradeBuild.cpp

    /// Offers the next level of that place. While a build runs on another, it says so.
    void SelectBuilding(int placeNumKey, const std::string& kindPlace);
    /// Lets the camera glide over that place.
    void LookTo(const SlotBuildingRender& slot) const;
    /// An id without a level is logged once, and skipped.
    void RunUpgrade(const UpgradeState& state) override;
    void Reset() override;
    void ShowNoResource() override { screenBuild->ShowNoResource(); }
    int GetCostBoost(const std::string& id) const override;

    /// Whether the open panel offers a level that the player has reached.
    bool CanBuild() const;
    /// Whether the player can pay for the end of the build that runs.
    bool CanBoost() const;
    bool IsUpgrading() const { return static_cast<bool>(countdown); }
    /// Of the build that was started last, as it was then.
    const std::optional<UpgradeState>& CurrentUpgradeState() const { return currentUpgradeState; }

private:
    void MakeSlots();
    void ShowSlots(bool shown) const;
    /// Lays a plot on each empty place, and lets each marker take the taps on what stands on its place.
    void UpdatePlaces() const;
    Ref<Node> PutOnPage(const Ref<Node>& pattern) const;
    void LogScreenIn(double seconds, const char* name) const;

    const UpgradeInfoData* LevelNamed(const std::string& id);
    LevelStep StepTo(const UpgradeInfoData& level) const;
    const UpgradeInfoData* NextLevel(int place, const std::string& kindPlace);
    void Select(const Ref<SlotBuildingRender>& slot);
    void ShowPreview(int place, const std::string& id) const;
    void Refuse(SlotBuildingRender& slot);
    void CloseSelection();
    void StartOffered();
    void StopCountdown();
    void Finish(UpgradeState state, const UpgradeInfoData& level);

    OwnNode root, rootScreen;
    const Ref<BazaUpgradeRenderSettings> render;
    Owned<Baza> baza;
    const BazaUpgradeData data;
    const std::shared_ptr<CommanderInfo> playerInfo;
    Owned<CameraDrelmachController> view;
    OwnedList<SlotBuildingRender> allSlots;
    /// By the number of their place.
    std::map<int, Ref<Node>> plots;
    Owned<UpgradeInfoPanel> screenBuild;
    Owned<CompleteBuildPanel> screenComplete;
    Ref<Node> screenCannotBuild;
    Ref<TipPointer> notYet;
    Timer hidingNotYet;
    Owned<BaseButtons> buttons;
    Owned<IEffect> dust, cheer;
    BaseSounds sounds;

    Ref<SlotBuildingRender> selectSlot;
    /// The level on the open panel, while it is not being built yet.
    const UpgradeInfoData* offered = nullptr;
    std::optional<UpgradeState> currentUpgradeState;
    Owned<BuildCountdown> countdown;
    std::set<std::string> unknownIds;
};

} // namespace Tessaron
