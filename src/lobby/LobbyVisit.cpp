/*
 * Builds the lobby step by step behind the loading screen and connects its parts. The constructor
 * starts Load, which makes the map page, tabs, campaign, village, troops and offers in an order
 * where each step uses what earlier ones have made. Only then are the tabs bound, the loading
 * screens closed and the leaderboard shown for a moment. Last, the result of the previous fight is
 * settled and the tutorial begins. Without a map, which means that the campaign is over, the
 * leaderboard takes the map's place.
 */
#include "lobby/LobbyVisit.h"

#include "app/Game.h"
#include "app/achievements/AchievmentTessaron.h"
#include "app/store/Store.h"
#include "app/user/User.h"
#include "engine/core/Random.h"
#include "engine/time/Next.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "lobby/LobbyHeader.h"
#include "lobby/LobbyOffers.h"
#include "lobby/TroopsPage.h"
#include "lobby/base/LobbyRequests.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/leaders/Standings.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "lobby/rate/RateGameInStore.h"
#include "lobby/tutorial/LobbyTutorialManager.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "lobby/unlocks/UnlockNotices.h"
#include "player/GameData.h"
#include "player/WallKind.h"
#include "player/local/FakeServerAPI.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/page/BasePage.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"
#include "settlement/state/SettlementManager.h"
#include "settlement/walls/ColonyUpgradeData.h"

namespace {

constexpr float pageWidth = 1080;
/// Up to here the player has won nothing, and is told of nothing.
constexpr int experienceOfANewcomer = 100;
/// How long the leaderboard stays up after the loading screen, so that the player sees his climb.
constexpr double secondsOfTheClimb = 1.5;

/// Whom the server offers, else one of those above the player, else the next below him.
FlagStats ChooseOpponent(const Standings& standings) {
    if (!standings.opponent.IDUser.empty())
        return standings.opponent;
    const int place = standings.playerRow.position;
    // A copy, because the rows are thinned out; the pick below points into it, so its values are
    // copied out before the function returns.
    auto rivals = standings.rows;
    std::erase_if(rivals, [&](const auto& row) { return row.position >= place; });
    const auto* rival = rivals.empty() ? FindBy(standings.rows, &Standings::Row::position, place + 1)
                                       : &The<Random>().Pick(rivals);
    return rival ? FlagStats{.IDUser = rival->idUser, .Score = rival->score, .NameUser = rival->namePlayer}
                 : FlagStats();
}

} // namespace

// Load uses the other members, and members are initialised in the order of their declaration, so
// loading has to be declared after them.
LobbyVisit::LobbyVisit(Ref<Game> givenGame, Ref<LobbyHeader> givenHeader)
    : game(std::move(givenGame)), header(std::move(givenHeader)),
      pager(Make<ScrollerScreens>(game->Store->Screen("MainScroller"), pageWidth)),
      attack(Make<Attack>(
          game, [this](const auto& enemy, auto answer) { return OpenVersus(enemy, std::move(answer)); })),
      newItems(Make<NewItemWindows>()), loading(StartTask(Load())) {
    The<GameRegister>().Objects.Registry(*this);
}

Ref<OrvikLobbyRender> LobbyVisit::MapPage() const {
    return mapPage;
}

Ref<StateOrvikBazaUpgrade> LobbyVisit::Village() const {
    return village;
}

Ref<DownMenuUI> LobbyVisit::Tabs() const {
    return tabs;
}

CommanderInfo& LobbyVisit::Me() const {
    return game->User->Profile();
}

// May come before the loading is done, when there is no village yet. The village goes first, so
// that the flush takes in what OnLeave changes.
void LobbyVisit::Save() {
    if (village)
        village->OnLeave();
    if (const auto server = game->Server.As<FakeServerAPI>())
        server->FlushSave();
}

Routine LobbyVisit::Load() {
    const auto standings = std::make_shared<Standings>();
    co_await LoadLeaderboadData(game, standings);
    PutUpMapPage(*standings);
    co_await NextFrame();

    header->Show();
    tabs = Make<DownMenuUI>(game->Store->Screen("Downmenu"));
    OpenEarnedTabs();
    co_await NextFrame();

    Log::AddEvent("Leaderboads", "FinishedLoad", "Scores");
    // Needs the map page and the tabs, and has to precede the village, whose recruits are reported
    // to the campaign.
    StartCampaign();
    game->LoadForm->Progress(0.9f, 1);
    co_await PutUpVillage();
    // Holds the loading until the player has confirmed every window.
    co_await ShowUnlockItem();

    co_await LobbyRequests::LoadUnits(game);
    troopsPage = Make<TroopsPage>(game, header->Bar(), *pager);
    co_await NextFrame();
    troopsPage->Greet(*tabs, Map());

    co_await LobbyRequests::LoadShop(game, {.owner = *this,
                                            .onBought = [this] { troopsPage->Refresh(); },
                                            .onGold = [this] { header->ShowGold(); }});
    offers = Make<LobbyOffers>(game, header->Bar(), mapPage, village);
    AchievmentTessaron::Update("BigFleet", *game->User);

    // The handlers use the troops page and the campaign unchecked, so the tabs are bound once both
    // exist.
    BindTabs();
    The<GameData>().Objects.Registry(*this);
    mapPage->Mute(true);
    mapPage->Show();
    offers->SetUpRemoveAds();
    co_await GameSeconds(0.6);
    CloseLoadingScreens(*game);
    // Not before, or nobody would see the climb.
    standings->ShowOn(mapPage->Leaderboard());

    co_await GameSeconds(0.5);
    ShowProgressUnlockItem();
    co_await GameSeconds(0.1);
    if (Me().Stats.FightsWin > 2)
        mapPage->Leaderboard().GetFreeTopAnchor(1)->SetActive(true);
    co_await GameSeconds(0.5);
    offers->LoadOffer();
    Log::ShowScreen("lobby_opened");
    // Together with the pauses around it, 0.5, 0.1, 0.5 and 0.2, a player with a map win sees the
    // leaderboard for about 2.8 seconds.
    if (Me().Stats.HexMapWinBattle > 0)
        co_await GameSeconds(secondsOfTheClimb);
    co_await GameSeconds(0.2);

    if (RateGameInStore::IsDue(*game->User)) {
        review = Make<RateGameInStore>(game->Store->Screen("Review"), game->startObject);
        // Launched and not awaited, so the question waits for its turn without holding up the rest
        // of the loading.
        Launch(review->AskInTurn());
    }
    // After the last land there is no map to uncover, and the leaderboard stays.
    if (Map() && showsClimb)
        mapPage->Leaderboard().Hide();
    // First, because the tabs, the fight button and the tutorial's stage all depend on the result.
    campaign->SettleLastFight();
    if (!Map())
        Launch(CompleteArmy());
    StartTutorial();
}

// Called after loading and after each change of level; a land whose town has fallen is about to be
// left and gets no tutorial.
void LobbyVisit::StartTutorial() {
    if (Map() && !Map()->TakenTown())
        mapPage->HexMapLoader().GetNode().Get<LobbyTutorialManager>()->RunTutorial(game->User->Info.Get(),
                                                                                   Map());
}

void LobbyVisit::PutUpMapPage(const Standings& standings) {
    mapPage = Make<OrvikLobbyRender>(game->Store->Screen("Lobby"));
    pager->SetPositionScreen(0, mapPage->Root());
    auto& board = mapPage->Leaderboard();
    board.onCallChangeNickname.Add(*header, [header = header] { header->Rename(); });
    // Holds the board by reference and is registered under that same board, since it must not be
    // called once the board is gone.
    header->onRenamed.Add(board, [&board](const std::string& name) { board.ChangePlayerName(name); });
    mapPage->StartFight().onClick.Add(*this, [this] { attack->Start(AttackByButton()); });
    // Both come from the standings of this loading: the player's place and the opponent kept for
    // an attack.
    place = standings.playerRow.position;
    defultUserForAttack = ChooseOpponent(standings);
}

void LobbyVisit::StartCampaign() {
    campaign = Make<Hexmap::Campaign>(mapPage->HexMapLoader(), game->User, game->Server.As<FakeServerAPI>());
    // Subscribed before SetupHexMap, so that nothing it raises goes unheard.
    campaign->onLevel.Add(*this, [this](Hexmap::HexMapManager& map) { OnLevel(map); });
    campaign->onOver.Add(*this, [this] { ShowLeaderboard(); });
    if (!campaign->SetupHexMap())
        campaign->Save();
    // Remembered for the end of Load, which hides the leaderboard only if it was put up here.
    showsClimb = Me().Stats.HexMapWinBattle > 0;
    if (showsClimb)
        ShowLeaderboard();
    // Windows may hold up the loading. Meanwhile nobody reinforces the cell that the player has just beaten.
    if (Map())
        Map()->Hide();
}

Routine LobbyVisit::PutUpVillage() {
    village = Make<StateOrvikBazaUpgrade>(*game, header->Bar(), tabs, pager);
    village->OnEnter();
    // The settlement is asked for below, so the village has to be loaded first.
    co_await village->WaitLoaded();
    // One recruit is one soldier for the army on the map, at once and not at the next start.
    village->Page()->Settlement().onRecruited.Add(*campaign, [this] { campaign->TakeIn(1); });
}

Routine LobbyVisit::ShowUnlockItem() {
    // Missed troops are presented to newcomers too. They share one set of windows with the walls,
    // so a single wait covers both.
    UnlockNotices::PresentMissedTroops(*newItems, game->Store->Screen("NewShip"), *game->User);
    if (Me().Experience > experienceOfANewcomer)
        AnnounceWalls();
    co_await newItems->WaitUntilDone();
}

void LobbyVisit::AnnounceWalls() {
    auto due = UnlockNotices::ItemsOf(game->Store.As<OrvikStore>()->colonyUpgradeData->wallUpgrades);
    // With 900 experience an item at 900 is announced and one at 901 is not.
    std::erase_if(due, [this](const auto& item) { return item.unlockScore > Me().Experience; });
    UnlockNotices::PresentUntold(*newItems, *game->Store, due,
                                 [](const std::string& id) { return WallKind::Find(id) != nullptr; });
}

void LobbyVisit::ShowProgressUnlockItem() {
    // Kept as a member, so that ShowLeaderboard can open it again together with the board.
    wayToNextWall = UnlockNotices::ShowProgress(
        game->Store->Screen("ProgressUnlockItem"), mapPage->Leaderboard().GetFreeTopAnchor(Ref<Node>()),
        UnlockNotices::ItemsOf(game->Store.As<OrvikStore>()->colonyUpgradeData->upgrades), *game->User);
}

// The tabs have to exist by now, as they do when StartCampaign calls this.
void LobbyVisit::ShowLeaderboard() {
    mapPage->ShowLeaderboard();
    if (!Map()) // after the last land
        tabs->PutLeadersForMap();
    // Still null at the first call during loading, because the notice is made later.
    if (wayToNextWall)
        wayToNextWall->Reopen();
}
