#pragma once

#include "lobby/base/LobbyStateBase.h"

class DownMenuUI;
class FakeServerAPI;
class GameSettingsRender;
class InventoryPanel;
class NewItemWindows;
class OrvikLobbyRender;
class ProgressUnlockItemRender;
class RateGameInStore;
class StateOrvikBazaUpgrade;
class TopMenuUI;
class TroopPartActions;
class UpgradeTroopRender;
struct DalyDeals;

namespace Orvik::Hexmap {
class HexMapManager;
struct HexBattle;
enum class HexBonusType;
} // namespace Orvik::Hexmap

namespace Hexmap = Orvik::Hexmap;

/// Where the player is between battles: the campaign map, the village and the troops, side by side. Every
/// entry builds them anew; only the top bar and the settings are kept.
class StateOrvikLobby : public LobbyStateBase {
public:
    using LobbyStateBase::LobbyStateBase;

    void Update() override;

    // Each is null until the loading has come to it, and after the lobby is left.
    Ref<OrvikLobbyRender> MapPage() const;
    Ref<StateOrvikBazaUpgrade> BasePage() const;
    Ref<DownMenuUI> Tabs() const;
    /// Also null after the last level.
    Ref<Hexmap::HexMapManager> Map() const;
    bool IsChangingLevel() const;

private:
    using Battle = std::shared_ptr<Hexmap::HexBattle>;

    // StateOrvikLobby.cpp
    Owned<StateGameBase> MakeBasePage(std::function<void()> loaded) override;
    void BindPager() override;
    Routine CompletionLoading() override;
    void Greet();
    void EnterLoadState() override;
    void DestroyPages() override;
    /// Null where the server is another.
    Ref<FakeServerAPI> LocalServer() const;
    void SaveRecord() const;

    // LobbyLeaders.cpp
    Routine LoadLeaderboadData(Standings standings) override;
    void ChooseOpponent(const Standings& standings);
    void ShowLeaderboard();
    void Rename();

    // LobbyMenus.cpp
    void LoadTopBar();
    void MakeTopBar();
    void MakeSettings();
    void ShowSettings(bool shown);
    void ShowGold();
    void SignInForCloudSave();
    void DeleteAccount();
    void LoadTabs();
    void OpenEarnedTabs();
    void OnMapTab(bool on);
    void OnBaseTab(bool on);
    void OnBackpackTab(bool on);

    // LobbyMap.cpp
    bool SetupHexMap();
    void ListenToMap(Hexmap::HexMapManager& map);
    void OnBattleTimedOut(const Battle& battle);
    void OnBattleApplied(const Battle& battle);
    void OnBonusTaken(Hexmap::HexBonusType type);
    void GiveTroop(int number);
    /// Brings the army at home and the record's number of it together, whichever of the two has changed.
    void FollowHomeArmy();
    /// Counts the army, and saves the record with the map.
    void SaveCampaign();
    Routine LeaveWonLevel();
    void ChangeLevel();
    void OnLevelChanged(bool hasMap);
    void ShowPlaceOnTrophy();
    void LockTabs(bool locked);

    // LobbyBattle.cpp
    void RequestAttack(ModeBattle mode) override;
    Routine AttackByButton();
    Routine AttackOn(Battle battle, ModeBattle mode);
    Owned<Screen> OpenVersus(const FlagStats& enemy, std::function<void(bool)> answer) override;
    void OnAttackCancelled() override;
    Vec3 CurtainOrigin() const override;
    void EnterBattleState() override;
    void StartFight(const std::string& idUserEnemy, ModeBattle mode) override;
    bool WasFought(const Battle& battle) const;
    void SettleFoughtBattle();
    void UnlockFightIfDue();

    // LobbyTroops.cpp
    Routine LoadTroopUpgrader() override;
    const std::vector<PartShipData>& ListShipParts() const { return UserInfo().PartsShip; }
    bool HasPartsToUse() const;
    void CallToTroops();
    void OnTroopTab(bool on);

    // LobbyOffers.cpp
    Routine LoadShop() override;
    // The offer panels of the village register when they are opened, and get their goods from these two.
    void SubscribeArmyOffers(Tracked& registered) const;
    void SubscribeGateKeyOffers(Tracked& registered) const;
    void SetUpRemoveAds();
    void ShowTroopOffers();
    void LoadOffer();
    void OfferDeal(const DalyDeals& deals);

    // LobbyUnlocks.cpp
    Routine ShowUnlockItem() override;
    void ShowProgressUnlockItem();

    Owned<TopMenuUI> topMenuResource;
    Owned<GameSettingsRender> settingsScreen;
    Owned<DownMenuUI> renderDownMenu;
    Owned<OrvikLobbyRender> lobbyRender;
    Owned<UpgradeTroopRender> upgradeTroopRender;
    Owned<TroopPartActions> troopActions;
    Ref<InventoryPanel> inventory;
    Owned<RateGameInStore> review;
    Owned<NewItemWindows> newWalls;
    Owned<ProgressUnlockItemRender> renderProgressUnlockItem;
    Task leavingLevel;

    /// The battle of the map that the next fight decides, if any.
    Battle currentBattleSelect;
    /// The level that stands. It lags behind the record's while the clouds close.
    int standingLevel = 0;
    /// The army at home when map and record last agreed on it.
    int agreedHomeArmy = 0;
};
