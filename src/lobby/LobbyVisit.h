#pragma once

#include "engine/scene/OwnNode.h"
#include "foundation/registry/Collection.h"
#include "lobby/base/Attack.h"
#include "lobby/hexmap/Campaign.h"
#include "screens/turns/Turn.h"

class DownMenuUI;
class LobbyHeader;
class LobbyOffers;
class NewItemWindows;
class OrvikLobbyRender;
class ProgressUnlockItemRender;
class RateGameInStore;
class ScrollerScreens;
class StateOrvikBazaUpgrade;
class TroopsPage;
struct Standings;

namespace Hexmap = Orvik::Hexmap;

/// One stay in the lobby, from its loading to the next battle, with everything that was put up for it.
class LobbyVisit : public Tracked, public Collection::IUpdate, public IPages {
public:
    LobbyVisit(Ref<Game> game, Ref<LobbyHeader> header);

    /// In every frame, once all pages stand.
    void Update() override;
    /// The last step before it ends. What happens on map and troop page is saved at once.
    void Save();

    /// Until the last step of the loading, which comes seconds after the loading screens have closed.
    bool IsLoading() const { return loading->Running(); }
    bool IsChangingLevel() const { return campaign && campaign->IsChangingLevel(); }
    bool IsAtRest(Page page) const override;

    // Each is null until the loading has come to it.
    Ref<OrvikLobbyRender> MapPage() const;
    Ref<StateOrvikBazaUpgrade> Village() const;
    Ref<DownMenuUI> Tabs() const;
    /// Also null after the last level.
    Ref<Hexmap::HexMapManager> Map() const { return campaign ? campaign->Map() : nullptr; }

private:
    using Battle = Hexmap::Campaign::Battle;

    Routine Load();
    void PutUpMapPage(const Standings& standings);
    void StartCampaign();
    void StartTutorial();
    Routine PutUpVillage();
    Routine ShowUnlockItem();
    void AnnounceWalls();
    void ShowProgressUnlockItem();
    void ShowLeaderboard();

    // LobbyPages.cpp
    void BindTabs();
    void ShowChosenPage();
    /// Bars and fight button step aside while one level gives way to the next.
    Routine ChangeLevel();
    bool MayFight() const;
    void OnMapTab(bool on);
    void OnBackpackTab(bool on);
    void OpenEarnedTabs();

    // LobbyBattles.cpp
    void OnLevel(Hexmap::HexMapManager& map);
    void TakeBonus(Hexmap::HexBonusType bonus);
    Routine WaitUntilTaken(Owned<Tracked> turnsHeld);
    /// Unless he has it.
    void GiveTroop(const std::string& kind);
    void GiveMissingTroops();
    /// Without a map there is nowhere to find them.
    Routine CompleteArmy();
    /// First the player gets what he has earned there.
    Routine LeaveWonLevel();

    Owned<Screen> OpenVersus(const FlagStats& enemy, std::function<void(bool)> answer) const;
    Routine AttackByButton();
    /// Without a battle the fight counts for no cell.
    Routine AttackOn(Battle battle, ModeBattle mode);

    CommanderInfo& Me() const;

    Ref<Game> game;
    Ref<LobbyHeader> header;
    const Owned<ScrollerScreens> pager;
    const Owned<Attack> attack;
    const Owned<NewItemWindows> newItems;
    int place = 0; ///< On the leaderboard.
    /// The leaderboard has opened by itself, and closes so. What the player opens stays open.
    bool showsClimb = false;
    FlagStats defultUserForAttack;

    Owned<OrvikLobbyRender> mapPage;
    Owned<DownMenuUI> tabs;
    Owned<Hexmap::Campaign> campaign;
    Owned<StateOrvikBazaUpgrade> village;
    Owned<TroopsPage> troopsPage;
    Owned<LobbyOffers> offers;
    Owned<ProgressUnlockItemRender> wayToNextWall;
    Owned<RateGameInStore> review;
    OwnNode backpack;
    Task changingLevel;
    const Task loading;
};
