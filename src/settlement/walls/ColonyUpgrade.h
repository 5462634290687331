#pragma once

#include "battle/sides/buildings/BuildingPlace.h"
#include "battle/sides/walls/WallData.h"
#include "engine/scene/OwnNode.h"
#include "settlement/base/BaseSounds.h"
#include "settlement/construction/BuildScreen.h"
#include "settlement/construction/UpgradeChain.h"
#include "settlement/walls/WallShortage.h"

class BaseButtons;
class CameraBaseSwipe;
class ColonyUpgradeRenderSettings;
class SlotWallRender;
class WallBuildPanel;
class WoodStorage;
struct BazaInfo;
struct CommanderInfo;
struct OrvikColonyData;
struct WallsUpgradeState;

/// The walls side of the base page: a tap on a wall place offers its next level, which is then built for wood
/// and the work of citizens.
class ColonyUpgrade : public BuildScreen {
public:
    // ColonyUpgrade.cpp

    /// `root` is a copy of "screens/BazaUpgrade", and ends with this. Only with `ads` has the page its gold
    /// button.
    ColonyUpgrade(const Ref<Node>& root, const OrvikColonySpawnData& spawnData, ColonyUpgradeData data,
                  const OrvikColonyData& colonyData, std::shared_ptr<CommanderInfo> player, bool ads);
    /// What stands on the player's base, to be built on.
    static OrvikColonySpawnData SpawnDataOf(const BazaInfo& baza);

    void Activate();
    /// Also stops the countdowns. `RunUpgrade` starts them again.
    void Deactivate();
    /// True switches the sounds on.
    void Mute(bool enable) { sounds.Switch(enable); }
    /// Once a frame: the roll button and the gate button make room for the panels.
    void UpdateGachaButtons();
    void VisibleGachaButtons(bool visible);
    /// Once a frame: what stands at the edges steps aside while the camera shows the building of a panel.
    void ClearTheView() const;
    /// Puts the saved builders of the running builds back to work.
    void SetState(const WallsUpgradeState& state);
    /// Puts a screen on the page that lies in the lobby's scroller.
    void SetupScreen(const Ref<Node>& screen) const;

    const Ref<Node>& RootScreen() const { return rootScreen; }
    Ref<CameraBaseSwipe> View() const { return view; }
    BaseButtons& Buttons() const { return *buttons; }
    const OwnedList<SlotWallRender>& Slots() const { return allSlots; }
    const std::vector<BuildingPlace>& BuildingPlaces() const { return buildingPlaces; }
    int CountWall() const;
    bool IsUpgrading() const;

    // ColonyUpgradeSelection.cpp

    void SelectWall(int placeNumKey, const std::string& kindPlace);
    bool ShowsPanel() const;
    /// Whether the player has opened it himself. The page opens that of a running build, too.
    bool IsPanelOfPlayer() const { return wasTapped && ShowsPanel(); }
    /// Closes the panels, and lets the camera look back. The place stays the selected one.
    void UnselectWall();
    /// Closes the panels for that of a building, or for a tip.
    void MakeWay();
    void Reset() override;
    void LookTo(const SlotWallRender& slot) const;
    void ShowScreenCanotBuild();
    void HideScreenCanotBuild();
    /// What is missing for the next level of that place. Nothing while it is being built on, or has none.
    std::optional<WallShortage> ShortageAt(const SlotWallRender& slot) const;
    /// Whether the next level of that place could be started now.
    bool CanBuild(const SlotWallRender& slot) const;
    /// Whether the open panel offers a level that can be paid.
    bool OffersBuild() const { return offered && !shortage->Any(); }
    /// Whether the build of the selected place could be finished for gold now.
    bool CanBoost() const;
    /// Once a frame: the places' markers and the open panel follow the wood and the people that come and go.
    void UpdateOffer();

    // ColonyUpgradeBuild.cpp

    void RunUpgrade(const UpgradeState& state) override;
    void AddWall(int place, const std::string& nameKey);
    int GetCostBoost(const std::string& levelId) const override;
    void ShowNoResource() override;

private:
    void MakeSlots();
    void UpdateMarkers() const;
    Ref<Node> PutOnCanvas(const Ref<Node>& pattern) const;
    Ref<SlotWallRender> SlotOf(int place) const;
    UpgradeChain<WallUpgradeInfoData> Levels() const { return UpgradeChain(data.wallUpgrades); }
    void LogScreenIn(double seconds, const char* name) const;

    void OnTap(SlotWallRender& slot);
    void Select(const Ref<SlotWallRender>& slot);
    void CloseSelection();
    void Offer(const WallUpgradeInfoData& level);
    const WallUpgradeInfoData* NextLevel(int place, const std::string& kindPlace) const;
    WallShortage ShortageFor(const WallUpgradeInfoData& level) const;
    int Wood() const;
    WallBuildPanel& Panel();
    void HidePanels();
    void OnClosePressed();

    void OnBuildPressed();
    void OnBoostPressed();
    void StartCountdown(SlotWallRender& slot, const UpgradeState& state);
    void ShowCountdown(SlotWallRender& slot);
    void Finish(SlotWallRender& slot);
    void PutUpWall(int place, const std::string& nameKey);

    OwnNode root, rootScreen;
    Ref<ColonyUpgradeRenderSettings> render;
    const ColonyUpgradeData data;
    const std::vector<WallData> wallsData;
    const std::shared_ptr<CommanderInfo> playerInfo;
    /// The source of its walls.
    const int id;
    std::vector<BuildingPlace> buildingPlaces;
    Ref<CameraBaseSwipe> view;
    Ref<WoodStorage> woodStorage;
    BaseSounds sounds;
    Owned<BaseButtons> buttons;

    OwnedList<SlotWallRender> allSlots;
    Ref<SlotWallRender> selectSlot;
    bool wasTapped = false; ///< The selected place, by the player.
    /// Both panels are made when they are first needed.
    Owned<WallBuildPanel> screenBuild;
    OwnNode screenCannotBuild;
    OwnNode screenSelect;
    /// The level on the open panel, while it is not being built yet.
    const WallUpgradeInfoData* offered = nullptr;
    /// What the open panel says is missing for it.
    std::optional<WallShortage> shortage;
    /// What the two buttons were last told; nothing before the first frame.
    std::optional<bool> cacheStateGachaButton;
};
