#pragma once

#include "app/states/StateGameBase.h"

class BasePage;
class BaseRewards;
class DownMenuUI;
class ScrollerScreens;
class TopMenuUI;
struct CommanderInfo;
struct DalyDeals;
struct SettlementManagerState;

/// The base page of the lobby: the settlement and its walls. The lobby makes one at each load, calls
/// `OnEnter`, `Update` and `OnLeave` itself, and then lets go of it.
class StateOrvikBazaUpgrade : public StateGameBase {
public:
    StateOrvikBazaUpgrade(Game& game, Ref<TopMenuUI> topMenuResource, Ref<DownMenuUI> downMenuRender,
                          Ref<ScrollerScreens> scroller);

    void OnEnter() override;
    /// Until the page stands ready and hidden.
    TaskEnd WaitLoaded() { return loading->WaitFinished(); }
    void Update() override;
    void OnLeave() override;

    /// Follows the base tab. The first showing starts the settlement.
    void Visible(bool open);
    bool IsShowBaza() const;
    /// Whether the player looks at what could be built on a wall place.
    bool ShowsWallPanel() const;
    /// Puts the running special offer on the page's offer button, or hides the button. The deals may be null.
    void SetupOffer1(const DalyDeals* dalyDeals, std::function<void()> onOffer);
    /// The button stays for today, and says that the offer is back tomorrow.
    void PostponeOffer1();

    /// Null while it is being loaded.
    Ref<BasePage> Page() const;

    void ShowButtonAds();
    void ShowButtonFreeGold();
    /// Loads the lobby anew.
    Routine GoToLeaderboard();

private:
    Routine LoadData();
    void PutUpPage();
    void MeetSettlement();
    void OnBoosted();
    void ShowOfferButtons();
    void StartSettlement();
    void UpdateRewardStatus();
    void UpdateAchievements() const;
    void ShowGold() const;
    CommanderInfo& Me() const;

    Ref<TopMenuUI> topMenuResource;
    Ref<DownMenuUI> downMenuRender;
    Ref<ScrollerScreens> scroller;

    Task loading;
    Owned<BasePage> page;
    /// Of the village: its save until the first showing, and then the record that it keeps.
    std::shared_ptr<SettlementManagerState> record;
    Owned<BaseRewards> rewards;
    bool onceClick = false;
};
