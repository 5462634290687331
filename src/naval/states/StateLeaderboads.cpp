/*
 * Runs one stay before the leaderboard. Entering the state makes a `BoardVisit`, whose constructor
 * starts the loading, and leaving destroys it together with its screens. The loading asks the
 * server for the player's place and the entries around it, reloads the profile, and then builds
 * the lobby, the lower menu, the curtain and the top bar, before tips and new items follow. A
 * press then leads out through the shared `attack`, either into a battle or to the island.
 */
#include "naval/states/StateLeaderboads.h"

#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "lobby/base/LobbyAmbience.h"
#include "lobby/base/LobbyRequests.h"
#include "lobby/leaders/Standings.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "naval/states/StateBazaUpgrade.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/frame/LobbyRender.h"
#include "naval/states/frame/TopMenuRender.h"
#include "naval/states/lobby/LobbySteps.h"
#include "player/server/IServerAPI.h"
#include "screens/forms/CurtainBattleRender.h"
#include "screens/loading/LoadTipUI.h"

namespace Tessaron {
namespace {

// The entries asked for run from six above the player to ten below: at place 20 these are 14 to
// 30.
constexpr int maxPositionsUp = 6, maxPositionsDown = 10;
constexpr int lastNumberedAttack = 9;

/// One stay before the leaderboard, with everything that was put up for it.
class BoardVisit : public Tracked {
public:
    explicit BoardVisit(Ref<Game> given)
        : game(std::move(given)), attack(Make<Attack>(game, LobbySteps::VersusOf(game))),
          loading(StartTask(LoadData())) {}

private:
    Routine LoadData();
    void ShowScreens(const Standings& standings);
    void ShowTips() const;
    void ShowUnclockItem();
    Routine GoToBazaScreen();
    void StartAttack(const FlagStats& enemy);
    CommanderInfo& UserInfo() const;

    Ref<Game> game;
    const Owned<Attack> attack;
    Owned<CurtainBattleRender> curtain;
    Owned<LobbyRender> renderLobby;
    Owned<DownmenuRender> renderDownMenu;
    Owned<TopMenuRender> topMenuResource;
    Owned<NewItemWindows> newItems;
    // Declared last on purpose: the members above exist before `LoadData` can use them, and the
    // task is destroyed before the screens that it fills.
    const Task loading;
};

// Looked up again at each call, so that whatever comes after `ReloadProfile` works with the
// reloaded record.
CommanderInfo& BoardVisit::UserInfo() const {
    return game->User->Profile();
}

Routine BoardVisit::LoadData() {
    constexpr auto board = Standings::boardName;
    Log::AddEvent("Leaderboads", "StartLoad", "Scores");
    // The score is taken once, before the profile is reloaded, so that the place asked for and the
    // standings shown rest on the same number.
    const FlagStats player{
        .IDUser = UserInfo().ID, .Score = UserInfo().Experience, .NameUser = UserInfo().Name};
    // This brings the player's own entry up to date. With its old score he would stand on the board twice.
    co_await TaskEnd(game->Server->LoadScore(board, player.IDUser, {}));
    // A failed request counts as place 0, and the loading goes on.
    const int place =
        (co_await game->Server->LoadPositionOrMax(board, player.IDUser, player.Score).Answer()).value_or(0);
    // Without an answer the board is built from an empty list and the player's own entry, so a
    // failure here does not hold up the screens.
    const auto entries =
        co_await game->Server->LoadScores(board, place - maxPositionsUp, place + maxPositionsDown).Answer();
    // Must come before `ShowScreens` and `ShowTips`, which read experience and fight counts from
    // the profile to decide what can be pressed and which tip appears.
    co_await LobbyRequests::ReloadProfile(game);
    ShowScreens(Standings::Around(entries.value_or(std::vector<FlagStats>()), player, place, maxPositionsUp));
    co_await NextFrame();

    ShowTips();
    Log::AddEvent("Leaderboads", "FinishedLoad", "Scores");
    // Marks the island while no structure has an upgrade running. A base without structures is
    // marked too.
    if (std::ranges::none_of(UserInfo().Baza.Structures,
                             [](const auto& each) { return each.upgrade.has_value(); }))
        renderDownMenu->MarkerOpenBaza(true);
    ShowUnclockItem();
}

void BoardVisit::ShowUnclockItem() {
    // Kept as a member, so that the windows live on after this method returns and go with the
    // visit.
    newItems = Make<NewItemWindows>();
    LobbySteps::AnnounceIslandItems(*game, *newItems);
}

void BoardVisit::ShowScreens(const Standings& standings) {
    renderLobby = Make<LobbyRender>(game->Store->Screen("Lobby"));
    // A row hands over an id and a name, so the enemy made from it has no score filled in.
    renderLobby->Leaderboard().AttackAtPlayer.Add(*this,
                                                  [this](const std::string& id, const std::string& name) {
                                                      StartAttack({.IDUser = id, .NameUser = name});
                                                  });
    standings.ShowOn(renderLobby->Leaderboard());
    renderLobby->ShowOnlyBoard();
    for (const auto& row : renderLobby->Leaderboard().RowsRender())
        if (row->changedNickname) // only the full lobby renames
            row->changedNickname->GetNode().SetActive(false);
    // The neighbour is chosen once, from the standings shown, and the button keeps to him for the
    // whole visit.
    renderLobby->StartFight().onClick.Add(
        *this, [this, enemy = LobbySteps::Neighbour(standings)] { StartAttack(enemy); });

    renderDownMenu = Make<DownmenuRender>(game->Store->Screen("Downmenu"));
    renderDownMenu->OpenLeaderboad()->SetOn(true);
    renderDownMenu->OpenShipUpgrader()->interactable = false;
    // A player without experience cannot open the island yet.
    renderDownMenu->OpenBaza()->interactable = UserInfo().Experience > 0;
    // The handler also hears of the tab being switched off, which must not start the way to the
    // island.
    renderDownMenu->OpenBaza()->onValueChanged.Add(*this, [this](bool on) {
        if (on)
            attack->Start(GoToBazaScreen());
    });
    // The curtain takes the position of the fight button, so the lobby has to be built first.
    curtain = Make<CurtainBattleRender>(game->Store->Screen("Curtain"),
                                        renderLobby->StartFight().GetNode().Position());
    curtain->Close(true);

    Log::Info("Leaderboads_StartLoad_ResourceInfo");
    topMenuResource = Make<TopMenuRender>(game->Store->Screen("ResourceInfo"));
    topMenuResource->StandAlone(UserInfo());
    Log::Info("ResourceInfo_FinishedLoad_ResourceInfo");
    // The loading forms go last, when the screens beneath them are ready.
    game->LoadForm->Hide();
    game->LoadForm2->Close();
}

// Shows one tip at most, and fighting comes first. With no fight finished it is "Tip.EnterFight",
// after two lost ones "Tip.TryEnterFight", and after a win, as long as no upgrade was started,
// "Tip.EnterBaza".
void BoardVisit::ShowTips() const {
    const auto& stats = UserInfo().Stats;
    if (stats.FightsWin == 0)
        LobbySteps::ShowTipUntil(stats.FightsFinish < 1 ? "Tip.EnterFight" : "Tip.TryEnterFight",
                                 renderLobby->StartFight());
    else if (stats.BazaUpgradesStart == 0)
        LobbySteps::ShowTipUntil("Tip.EnterBaza", *renderDownMenu->OpenBaza());
}

// `SetState` has to stay the last step: leaving this state destroys the visit, and with it the
// members that this routine works with.
Routine BoardVisit::GoToBazaScreen() {
    co_await GameSeconds(0.3);
    Log::AddEvent("Leaderboads", "PressOpen", "Baza");
    ShowLoadingTip(*game, UserInfo().Experience);
    co_await GameSeconds(0.1);
    game->StateControllerGame.SetState<StateBazaUpgrade>();
}

void BoardVisit::StartAttack(const FlagStats& enemy) {
    // The callback holds its own copy of the id, because `enemy` may be a temporary, as in the
    // handler of the rows, and gone by the time the callback runs.
    attack->Start(attack->GoToAttack(enemy, renderLobby->StartFight().GetNode(), [this, id = enemy.IDUser] {
        // Only early attacks are logged by number: a count of 9 gives "AtUser9", and a count of 10
        // gives no event.
        if (const int started = UserInfo().Stats.FightsStart; started <= lastNumberedAttack)
            Log::AddEvent("Leaderboads", "PressAttack", fmt::format("AtUser{}", started));
        LobbySteps::LeadIntoBattle(game, {}, id, ModeBattle::Classic);
    }));
}

} // namespace

void StateLeaderboads::OnEnter() {
    StateGameBase::OnEnter();
    visit = Make<BoardVisit>(game);
    LobbyAmbience::Play();
}

void StateLeaderboads::OnLeave() {
    // The visit goes before the base class leaves. This also works in the middle of loading, when
    // some screens are still null.
    visit.reset();
    LobbyAmbience::Stop(0.5f);
    StateGameBase::OnLeave();
}

} // namespace Tessaron
