/*
 * Builds the lobby page in steps spread over several frames: leaderboard and opponent first, then
 * top bar and tabs, then the map. The order matters, since setting up the map also writes the army
 * to the top bar. The opponent chosen here is the one that an attack later goes against, and a new
 * name is passed on to the leaderboard and the settings.
 */
#include "app/store/ITessaronStore.h"
#include "engine/core/Random.h"
#include "foundation/log/Log.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/hexmap/HexMapManager.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/leaders/Standings.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "lobby/settings/GameSettingsRender.h"
#include "lobby/unlocks/ProgressUnlockItemRender.h"
#include "platform/storage/Settings.h"
#include "screens/tabs/ScrollerScreens.h"

namespace {

/// A name that contains this makes a tester a veteran.
constexpr auto testersWord = "TrialHand_GateKey";

void MakeVeteran(CommanderInfo& player) {
    player.Experience = 10'000;
    player.Stats.FightsWin = player.Stats.FightsStart = player.Stats.HexMapWinBattle = 10;
    The<Settings>().Delete("LimitedOfferShownToday");
}

} // namespace

Routine StateOrvikLobby::LoadLeaderboadData(Standings standings) {
    currentBattleSelect.reset();
    lobbyRender = Make<OrvikLobbyRender>(game->Store->Screen("Lobby"));
    mainScroller->SetPositionScreen(0, lobbyRender->Root());
    standings.ShowOn(lobbyRender->Leaderboard());
    lobbyRender->Leaderboard().onCallChangeNickname.Add(*this, [this] { Rename(); });
    lobbyRender->StartFight().onClick.Add(*this, [this] { StartAttack(AttackByButton()); });
    ChooseOpponent(standings);
    co_await NextFrame();

    LoadTopBar();
    LoadTabs();
    co_await NextFrame();

    Log::AddEvent("Leaderboads", "FinishedLoad", "Scores");
    // Levels count from 1 and the map is loaded by this number, so a record that still has 0 is
    // raised first.
    UserInfo().CurrentLevelHexmap = std::max(UserInfo().CurrentLevelHexmap, 1);
    SetupHexMap();
    SaveRecord();
    if (UserInfo().Stats.HexMapWinBattle > 0)
        ShowLeaderboard();
}

void StateOrvikLobby::ChooseOpponent(const Standings& standings) {
    defultUserForAttack = standings.opponent;
    if (!defultUserForAttack.IDUser.empty())
        return;
    const int place = standings.playerRow.position;
    auto rivals = standings.rows;
    // Only the rows above the player stay. At place 4 one of places 1 to 3 is drawn. At place 1
    // nobody is left, and place 2 is taken instead.
    std::erase_if(rivals, [&](const auto& row) { return row.position >= place; });
    const auto* rival = rivals.empty() ? FindBy(standings.rows, &Standings::Row::position, place + 1)
                                       : &The<Random>().Pick(rivals);
    // With neither a better row nor a next one the opponent stays empty. The values are copied,
    // since rival may point into the local list.
    if (rival)
        defultUserForAttack = {.IDUser = rival->idUser, .Score = rival->score, .NameUser = rival->namePlayer};
}

void StateOrvikLobby::ShowLeaderboard() {
    lobbyRender->ShowLeaderboard();
    if (renderProgressUnlockItem)
        renderProgressUnlockItem->Reopen();
}

void StateOrvikLobby::Rename() {
    OpenRename("Name_orvik", [this](const std::string& name) {
        lobbyRender->Leaderboard().ChangePlayerName(name);
        settingsScreen->SetNickname(name);
        if (Strings::Contains(name, testersWord))
            MakeVeteran(UserInfo());
    });
}
