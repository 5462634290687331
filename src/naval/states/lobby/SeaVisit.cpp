/*
 * Builds and runs one visit to the lobby. Load is the spine: it fetches the standings, puts up the
 * first page, race, top bar, tabs, island and ships page in that order, and later lets the player
 * in by setting `isInSight`. Several steps use what an earlier one made, so their order matters.
 * After that, events drive the visit: a tab change passes through OnTabChanged, a wish to fight
 * through AttackOn into battle, and a gain of gold through the top bar. The pages handed out to
 * others are null until Load has come to them.
 */
#include "naval/states/lobby/SeaVisit.h"

#include "app/Game.h"
#include "app/achievements/AchievmentTessaron.h"
#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/time/Next.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "lobby/base/LobbyRequests.h"
#include "lobby/leaders/Standings.h"
#include "lobby/settings/SettingsWiring.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "lobby/unlocks/ProgressUnlockItemRender.h"
#include "naval/meta/race/RaceForChest.h"
#include "naval/states/StateBazaUpgrade.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/frame/LobbyRender.h"
#include "naval/states/frame/Review.h"
#include "naval/states/frame/TopMenuRender.h"
#include "naval/states/lobby/LobbyRace.h"
#include "naval/states/lobby/LobbySteps.h"
#include "naval/states/lobby/ShipsPage.h"
#include "naval/states/lobby/StateLobby.h"
#include "player/GameData.h"
#include "player/server/IServerAPI.h"
#include "screens/forms/ChangeNicknameRender.h"
#include "screens/leaders/FriendsRender.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/tips/Tip.h"
#include "screens/turns/Speak.h"
#include "shop/Shop.h"
#include "shop/offers/ManagerRenderOffers.h"
#include "shop/rewards/RewardMaster.h"

namespace Tessaron {
namespace {

constexpr float pageWidth = 1080;
/// A name that contains this lets the limited offer show again.
constexpr auto testersName = "TrialHand_GateKey";
constexpr int winsForShipPage = 1, winsForIsland = 2, winsForRivals = 2, winsForSecondAnchor = 3,
              winsForShop = 5;

/// A server over the network puts its answer in quotes.
std::string WithoutQuotes(const std::string& text) {
    const size_t first = text.find_first_not_of('"');
    // For "frigate" in quotes, first is 1 and the last letter is at 7, hence seven letters; a text
    // that is empty or all quotes gives an empty one.
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of('"') - first + 1);
}

} // namespace

// Load is started from the member list and reads `game`, `pager` and `newItems`, so those members
// have to be constructed before `loading`. The parameters have been moved from by then, which is
// why the members are used.
SeaVisit::SeaVisit(Ref<Game> givenGame, Ref<TopMenuRender> givenBar)
    : game(std::move(givenGame)), bar(std::move(givenBar)),
      pager(Make<ScrollerScreens>(game->Store->Screen("MainScroller"), pageWidth)),
      attack(Make<Attack>(game, LobbySteps::VersusOf(game))), newItems(Make<NewItemWindows>()),
      loading(StartTask(Load())) {
    The<GameRegister>().Objects.Registry(*this);
}

bool SeaVisit::IsAtRest(Page page) const {
    // `tabs` is null until Load makes it, well before `isInSight` is set, so this test has to come
    // first.
    if (!isInSight || attack->IsUnderWay())
        return false;
    const bool onFirstPage = tabs->OpenLeaderboad()->IsOn();
    if (onFirstPage && firstPage->RaceTrack() && firstPage->Leaderboard().Root()->ActiveSelf())
        return false;
    return page == Page::Any || (page == Page::Race && onFirstPage) ||
           (page == Page::Village && tabs->OpenBaza()->IsOn()) ||
           (page == Page::Troops && tabs->OpenShipUpgrader()->IsOn());
}

Ref<LobbyRender> SeaVisit::FirstPage() const {
    return firstPage;
}

Ref<StateBazaUpgrade> SeaVisit::BasePage() const {
    return island;
}

Ref<ShipShortInfo> SeaVisit::ShipList() const {
    return ships ? ships->List() : nullptr;
}

Ref<DownmenuRender> SeaVisit::Tabs() const {
    return tabs;
}

CommanderInfo& SeaVisit::Me() const {
    return game->User->Profile();
}

Routine SeaVisit::Load() {
    const auto standings = std::make_shared<Standings>();
    co_await LoadLeaderboadData(game, standings);
    PutUpFirstPage(*standings);
    defultUserForAttack =
        standings->opponent.IDUser.empty() ? LobbySteps::Neighbour(*standings) : standings->opponent;
    if (const auto track = firstPage->RaceTrack()) {
        race = Make<LobbyRace>(game, track, standings->playerRow.position);
        // The race is settled before ShowTopBar runs, which asks it how much gold still lies in
        // the chest.
        co_await race->SetUp();
        track->onChestTaken.Add(*this, [this] {
            // First the chest's gold is released, then the bar counts: with 1500 in the record and
            // 1000 in the chest it goes from 500 to 1500. In the other order it would stay at 500.
            bar->untakenGold = 0;
            bar->ShowGain(Me().MoneyPoint);
        });
    }
    ShowTopBar();
    PutUpTabs();
    co_await NextFrame();

    Log::AddEvent("Leaderboads", "FinishedLoad", "Scores");
    game->LoadForm->Progress(0.9f, 1);
    co_await PutUpIsland();
    co_await ShowUnlockItem();

    co_await LobbyRequests::LoadUnits(game);
    // Has to exist before the shop and the tabs are bound, because `onBought` and OnTabChanged use
    // it without a check.
    ships = Make<ShipsPage>(game, bar, *pager);
    // The page stays on for a frame, in which its parts start.
    co_await NextFrame();
    ships->Greet(tabs);
    co_await LobbyRequests::LoadShop(game, {.owner = *this,
                                            .onBought = [this] { ships->Refresh(); },
                                            .onGold = [this] { bar->ShowGain(Me().MoneyPoint); }});
    AchievmentTessaron::Update("BigFleet", *game->User);
    BindTabs();
    The<GameData>().Objects.Registry(*this);

    co_await GameSeconds(0.5);
    // This is the way to an item just unlocked, put up during loading; it is null where the last
    // fight unlocked none. The bar to the next item takes its place further down.
    if (wayToNextItem)
        wayToNextItem->Close();
    // From here IsAtRest can be true, and an AttackOn that was waiting goes on.
    isInSight = true;
    // What waits for its turn has to be there before the player can tap anything.
    co_await GameSeconds(0.3);
    CloseLoadingScreens(*game);

    co_await GameSeconds(1);
    wayToNextItem =
        LobbySteps::ShowProgressUnlockItem(*game, firstPage->Leaderboard().GetFreeTopAnchor(Ref<Node>()));
    co_await GameSeconds(1);
    if (Me().Stats.FightsWin >= winsForSecondAnchor)
        firstPage->Leaderboard().GetFreeTopAnchor(1)->SetActive(true);
    LobbySteps::ShowTips(*this, Me().Stats, firstPage->StartFight(), *tabs->OpenBaza());
    Log::ShowScreen("lobby_opened");

    startingRace = StartTask(StartRace());
}

void SeaVisit::PutUpFirstPage(const Standings& standings) {
    firstPage = Make<LobbyRender>(game->Store->Screen("Lobby"));
    pager->SetPositionScreen(0, firstPage->Root());
    auto& board = firstPage->Leaderboard();
    firstPage->RaceTrack() ? board.Hide() : board.Show();
    firstPage->Friends().Hide();
    for (Button* unused :
         {&firstPage->GoogleGame(), &firstPage->FriendButton(), &firstPage->AchievmentButton()})
        unused->GetNode().SetActive(false);
    if (Me().Stats.FightsWin >= winsForRivals)
        board.AttackAtPlayer.Add(*this, [this](const std::string& id, const std::string& name) {
            attack->Start(AttackOn({.IDUser = id, .NameUser = name}, ModeBattle::Classic));
        });
    standings.ShowOn(board);
    board.onCallChangeNickname.Add(*this, [this] { Rename(); });
    // An empty enemy stands for `defultUserForAttack`, which AttackOn fills in.
    firstPage->StartFight().onClick.Add(*this, [this] { attack->Start(AttackOn({}, ModeBattle::Classic)); });
    firstPage->onBoardShown.Add(*this, [this] {
        if (wayToNextItem)
            wayToNextItem->Reopen();
    });
}

void SeaVisit::ShowTopBar() {
    Log::Info("Leaderboads_StartLoad_ResourceInfo");
    // A new loading of the game makes a new user.
    game->User->onChangedInfo.Replace(
        *bar, [bar = bar](CommanderInfo& record) { bar->ShowGain(record.MoneyPoint); });
    RewardMaster::FlyCoinsTo(*bar);
    bar->onTopUpGold.Add(*this, [this] { OpenShop(); });

    bar->Show();
    bar->UpdateSibling(0);
    bar->SetFlags(Me().Experience, false);
    // Set before SetGold, which subtracts it; otherwise the bar would show the prize while the
    // chest is still closed.
    bar->untakenGold = race ? race->GoldInChest() : 0;
    bar->SetGold(Me().MoneyPoint, false);
    Me().Stats.FightsWin >= winsForShop ? bar->ShowTopUpGold() : bar->HideTopUpGold();
    Log::Info("ResourceInfo_FinishedLoad_ResourceInfo");
}

void SeaVisit::PutUpTabs() {
    tabs = Make<DownmenuRender>(game->Store->Screen("Downmenu"));
    tabs->OpenShipUpgrader()->interactable = Me().Stats.FightsWin >= winsForShipPage;
    tabs->OpenBaza()->interactable = Me().Stats.FightsWin >= winsForIsland;
}

Routine SeaVisit::PutUpIsland() {
    // The wait is set up before the island is made, so that a raise during its construction or
    // OnEnter is not missed.
    auto loaded = Next(onIslandLoaded);
    island = Make<StateBazaUpgrade>(*game, bar, tabs, pager, [this] { onIslandLoaded.Raise(); });
    island->OnEnter();
    co_await loaded;
}

Routine SeaVisit::ShowUnlockItem() {
    if (WonLastFight())
        wayToNextItem = LobbySteps::ShowPassedItem(*game, game->LoadForm2->Binding->topPanel);
    LobbySteps::AnnounceIslandItems(*game, *newItems);
    const auto pattern = game->Store->Screen("NewShip");
    UnlockNotices::PresentMissedTroops(*newItems, pattern, *game->User);
    // Each round waits for the windows to be done, asks the server for one more ship and shows it.
    // The loop ends with the first empty answer; `newShipKindID` starts empty in each round, so a
    // request that brings no answer ends it too.
    while (true) {
        co_await newItems->WaitUntilDone();
        std::string newShipKindID;
        // Declared after the string, so it is destroyed first, and the string outlives the owner
        // of the callback that writes to it.
        const Tracked asker;
        co_await TaskEnd(game->Server->AddShip(
            Me().ID, {asker, [&](const std::string& answer) { newShipKindID = WithoutQuotes(answer); }}));
        Log::Info("Add ship = " + newShipKindID);
        if (newShipKindID.empty())
            co_return;
        Log::AddEvent("Lobby", "NewShip");
        UnlockNotices::PresentTroop(*newItems, pattern, newShipKindID);
    }
}

void SeaVisit::BindTabs() {
    tabs->BindTo(*pager);
    pager->ReportOpenings(Me().Stats.FightsWin);
    // The listeners below hear only changes, so the first state is applied by hand.
    OnTabChanged();
    for (const auto& tab : {tabs->OpenShipUpgrader(), tabs->OpenLeaderboad(), tabs->OpenBaza()})
        tab->onValueChanged.Add(*this, [this](bool) { OnTabChanged(); });

    tabs->OpenLeaderboad()->onUsed.Add(*firstPage, [this] { firstPage->CloseBoard(); });
    tabs->OpenLeaderboad()->onValueChanged.Add(*this, [this](bool) {
        // Only a player with exactly one win gets this tip; ShowTips has none for him.
        if (Me().Stats.FightsWin != 1)
            return;
        StoreTips::Hide("Tip.CanEnterLeaderboad");
        Launch(Speak(Page::Race, StoreTips::Find("Tip.EnterFight2")));
    });
    tabs->OpenShipUpgrader()->onValueChanged.Add(*this, [this](bool) {
        StoreTips::Hide("Tip.EnterUpgradeShip");
        ships->FillList();
    });
    tabs->OpenBaza()->onValueChanged.Add(*this, [](bool on) {
        if (on)
            Log::AddEvent("Leaderboads", "PressOpen", "Baza");
    });
}

// One press changes two tabs, in no fixed order: so everything goes by where the tabs stand now.
void SeaVisit::OnTabChanged() {
    const bool onFirstPage = tabs->OpenLeaderboad()->IsOn();
    if (const auto track = firstPage->RaceTrack())
        onFirstPage ? track->Show() : track->Hide();
    firstPage->SetInView(onFirstPage);
    LobbyRender::Mute(onFirstPage);
    ships->SetInView(tabs->OpenShipUpgrader()->IsOn());
}

Routine SeaVisit::StartRace() {
    if (WonLastFight())
        Launch(AskForRating());
    const auto track = firstPage->RaceTrack();
    // Without a track the wait ends at once. With one, the simulation must not start while the
    // race is being recreated.
    co_await Until([track] { return !track || !track->IsRecreating(); });
    if (track)
        track->StartUpdateSim();
}

Routine SeaVisit::AskForRating() {
    const Turn turn;
    // The race may turn out lost while this waits, so IsLost is asked only afterwards.
    co_await turn.Come();
    // Not a good moment to ask how he likes the game.
    if (race && race->IsLost())
        co_return;
    review = Make<Review>(game->Store->Screen("Review"));
    review->ScoreUser(Me().Experience);
}

void SeaVisit::Update() {
    if (Attack::IsWantedAtTowers())
        attack->Start(AttackOn({}, ModeBattle::RotateTowerCannon));
}

// `enemy` is taken by value: it lives in the routine's frame across the waits, where a reference
// to a caller's temporary would be left dangling.
Routine SeaVisit::AttackOn(FlagStats enemy, ModeBattle mode) {
    co_await Until([this] { return isInSight; });
    // The default enemy is looked up only after the wait, when Load has surely set it.
    if (enemy.IDUser.empty())
        enemy = defultUserForAttack;
    co_await attack->GoToAttack(enemy, firstPage->StartFight().GetNode(),
                                [=, this] { LobbySteps::LeadIntoBattle(game, bar, enemy.IDUser, mode); });
}

void SeaVisit::Rename() {
    naming = AskForName(game, "Name", [this](const std::string& name) {
        firstPage->Leaderboard().ChangePlayerName(name);
        if (const auto track = firstPage->RaceTrack())
            track->RenamePlayer(name);
        if (!Strings::Contains(name, testersName))
            return;
        ManagerRenderOffers::ForgetOfferShown();
        game->StateControllerGame.State().As<StateLobby>()->RestartLoadlobby();
    });
}

void SeaVisit::OpenShop() {
    game->Shop->Open();
    // Comes after the shop has opened, so that the bar lies over its window too.
    bar->LiftOverWindows();
}

// The winner's id does not tell: a draw names the player too.
bool SeaVisit::WonLastFight() const {
    return game->User->lastFight && game->User->lastFight->verdict == Verdict::WIN;
}

void SeaVisit::LoadOffer() {
    if (!RemoteConfig::Bool("Offer1_bool") || game->User->lastFight)
        return;
    // The deal is copied into `limitedOffer`, which stays as it was if the request fails or the
    // deals hold no offer1.
    const auto pick = [this](const std::shared_ptr<DalyDeals>& deals) {
        if (const auto* deal = deals->FindDeal("offer1"))
            limitedOffer = *deal;
    };
    game->Server->LoadDeals(Me().ID).OnOk(*this, pick).Run();
}

void SeaVisit::CreateScreenOffer(const DalyDeals::ProductDeals& deal) {
    // The island is looked up now and tested when the offer calls back; before PutUpIsland it is
    // null.
    ManagerRenderOffers::CreateScreenOffer(deal, game, bar, [base = BasePage()] {
        if (base)
            base->SetupOffer1(nullptr, {});
    });
}

} // namespace Tessaron
