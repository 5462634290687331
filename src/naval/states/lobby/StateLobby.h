#pragma once

#include "lobby/base/LobbyStateBase.h"
#include "player/deals/DalyDeals.h"

class NewItemWindows;
class ProgressUnlockItemRender;

namespace Tessaron {

class DownmenuRender;
class GameSettingsRender;
class LobbyRace;
class LobbyRender;
class Review;
class ShipPartActions;
class ShipShortInfo;
class StateBazaUpgrade;
class TopMenuRender;
class UpgradeShipRender;

/// Where the player is between sea battles: his ships, the race or the leaderboard, and his island, side by
/// side. Every entry builds them anew; only the top bar and the settings are kept.
class StateLobby : public LobbyStateBase {
public:
    using LobbyStateBase::LobbyStateBase;

    // Each is null until the loading has come to it, and after the lobby is left.
    Ref<LobbyRender> FirstPage() const;
    Ref<StateBazaUpgrade> BasePage() const;
    Ref<ShipShortInfo> ShipList() const;
    Ref<DownmenuRender> Tabs() const;

    bool ShowsSettings() const;
    void ShowSettings(bool shown);

    /// Takes the pages down, and builds them anew behind the loading screen.
    void Reload();

    // Nothing in the lobby leads to the limited offer.
    /// Asks for the deals, and keeps the first special offer among them.
    void LoadOffer();
    void CreateScreenOffer(const DalyDeals::ProductDeals& deal);
    std::optional<DalyDeals::ProductDeals> limitedOffer;

private:
    // StateLobby.cpp
    Owned<StateGameBase> MakeBasePage(std::function<void()> loaded) override;
    void BindPager() override;
    void OnTabChanged();
    Routine CompletionLoading() override;
    Routine StartRace();
    bool WonLastFight() const;
    void EnterLoadState() override;
    void DestroyPages() override;

    void RequestAttack(ModeBattle mode) override;
    Routine AttackWhenLoaded(FlagStats enemy, ModeBattle mode);
    Owned<Screen> OpenVersus(const FlagStats& enemy, std::function<void(bool)> answer) override;
    void OnAttackCancelled() override {}
    Vec3 CurtainOrigin() const override;
    void EnterBattleState() override;
    void StartFight(const std::string& idUserEnemy, ModeBattle mode) override;

    // StateLobbyLeaders.cpp
    Routine LoadLeaderboadData(Standings standings) override;
    void LoadFirstPage(const Standings& standings);
    void Rename();
    void LoadTopBar();
    void MakeTopBar();
    void OpenShop();
    void DeleteAccount();

    // StateLobbyShips.cpp
    Routine LoadTroopUpgrader() override { return LoadShipUpgrader(); }
    Routine LoadShipUpgrader();
    void CallToShips();
    void FillShipList();
    Routine LoadShop() override;

    // StateLobbyUnlocks.cpp
    Routine ShowUnlockItem() override;
    void ShowProgressUnlockItem(const Ref<Node>& anchor, bool tempVisible);

    Owned<TopMenuRender> topMenuResource;
    Owned<GameSettingsRender> settingsScreen;

    Owned<DownmenuRender> renderDownMenu;
    Owned<LobbyRender> lobbyRender;
    Owned<LobbyRace> race;
    Task startingRace;
    Owned<UpgradeShipRender> upgradeShipRender;
    Owned<ShipPartActions> shipActions;
    Owned<ShipShortInfo> listShipsRender;
    Owned<Review> review;
    Owned<NewItemWindows> newItems;
    Owned<ProgressUnlockItemRender> renderProgressUnlockItem;
    /// The loading screens have closed.
    bool isInSight = false;
};

} // namespace Tessaron
