/*
 * Takes the player through a visit to a battle and back to the lobby, with one task at a time in
 * `running`. Begin plays the visit, and its end starts Return, which covers the screen, ends the
 * visit, frees assets, reports and enters the lobby. Leaving the state at any point drops both the
 * task and the visit.
 */
#include "battle/mode/state/BattleStateBase.h"

#include "battle/mode/BattleModeBase.h"
#include "battle/mode/state/BattleVisit.h"
#include "engine/UnusedAssets.h"
#include "engine/core/EnumNames.h"
#include "foundation/log/Log.h"
#include "foundation/net/HTTPWrapper.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Services.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/top/TopMenuUI.h"

namespace {

constexpr double secondsBeforeReturn = 0.1, secondsForLoadingScreen = 0.2;

/// A stage of the way back that fails is logged and reported, and the next one follows.
void ReturnStage(int number, const std::function<void()>& stage) {
    // Only what derives from std::exception is caught. The rest of the failed stage is skipped, so
    // a fault in ReportScore also costs the interstitial, but not the way to the lobby.
    try {
        stage();
    } catch (const std::exception& fault) {
        const auto name = fmt::format("GoToLeaderboads{}", number);
        Console::Error("{}: {}", name, fault.what());
        Game::SendLog(fmt::format("Exception{}", EnumName(The<Device>().platform)), name, "no").Run();
    }
}

// The game does it, because the state lets go of its own routines when it is left.
Routine EnterLobby(Ref<Game> game) {
    game->enterLobby();
    co_return;
}

} // namespace

void BattleStateBase::OnEnter() {
    HTTPWrapper::noConnect().Clear();
    HTTPWrapper::okConnect().Clear();
    StateGameBase::OnEnter();
}

void BattleStateBase::OnLeave() {
    // The task goes first, since its routine works on the visit that EndVisit destroys.
    running.reset();
    EndVisit();
    StateGameBase::OnLeave();
}

bool BattleStateBase::IsFighting() const {
    return visit && visit->IsFighting();
}

Ref<BattleVisit> BattleStateBase::Visit() const {
    return visit;
}

void BattleStateBase::Begin(Owned<BattleVisit> next, const std::string& enemyID, ModeBattle mode,
                            const std::function<void()>& onIntialized) {
    EndVisit();
    visit = std::move(next);
    // The flag travels from visit to visit: Return reads it back before the visit is gone.
    visit->doubleRewardAdsSee = doubleRewardAdsSee;
    running = StartTask(visit->Play(enemyID, mode, onIntialized));
    // The result is ignored on purpose of the way back: a visit that failed leads to the lobby
    // like one that succeeded.
    running->onFinished.Add(*this, [this](bool) { running = StartTask(Return()); });
}

// This may run with no visit at all, as before the first battle, or again in OnLeave after Return
// has done it.
void BattleStateBase::EndVisit() {
    visit.reset();
    Screen::DestroyLeft();
    if (topMenuRender) {
        topMenuRender->StopFlights();
        topMenuRender->OfferSettings(true);
    }
    BattleModeBase::EmptyPools();
}

Routine BattleStateBase::Return() {
    co_await GameSeconds(secondsBeforeReturn);
    // Both values are read now because stage 3 destroys the visit, while stage 4 still needs them.
    const bool fought = visit->HasFought();
    doubleRewardAdsSee = visit->doubleRewardAdsSee;
    ReturnStage(1, [this] { ShowLoadingTip(*game, Player().Experience); });
    Log::AddEvent("Battle", "StartDestroySession");
    co_await GameSeconds(secondsForLoadingScreen);

    ReturnStage(2, [this] { ReportWins(); });
    ReturnStage(3, [this] { EndVisit(); });
    co_await NextFrame();
    // Unloading follows the end of the visit, as assets that it still held would count as used.
    co_await UnloadUnusedAssets()->WaitFinished();

    ReturnStage(4, [&] {
        ReportScore();
        Log::AddEvent("Battle", "FinishedDestroySession");
        if (fought)
            ShowInterstitial();
    });
    Launch(EnterLobby(game));
}

void BattleStateBase::ReportWins() const {
    const int wins = Player().Stats.FightsWin;
    // Below ten each count is logged, then 10, 20, 30 and 40, then full hundreds: 35 and 50 are
    // not, 200 is.
    if (wins < 10 || wins % (wins < 50 ? 10 : 100) == 0)
        Log::AddEvent("Battle", fmt::format("Fight{}", wins));
    if (wins == 9 && Game::IsAndroidHigher10())
        Log::AddEvent("Battle", fmt::format("FightAndroid11_15{}", wins));
}

void BattleStateBase::ReportScore() const {
    const std::string platform = game->SocialPlatform ? game->SocialPlatform->Name() : "";
    if (platform != "googlegame" && platform != "gamecenter")
        return;
    // The callback holds its own copy of the name, as it may run after this function has returned.
    game->SocialPlatform->ReportScore(
        Player().Experience, The<Services>().Get("leaderboardId"), [platform](bool) {
            Console::Info("Save score in {} leaderboad", platform == "googlegame" ? "google" : "game center");
        });
}

void BattleStateBase::ShowInterstitial() const {
    auto& ads = game->Advertisement;
    if (!ads || game->User->IsPaying())
        return;
    // Nobody who has just lost is shown a page that gives him nothing.
    const auto& last = game->User->lastFight;
    // Without any last fight the check passes, and the conditions below decide.
    if (last && (last->verdict == Verdict::FAIL || last->verdict == Verdict::CAPITULATION))
        return;
    if (AllowsInterstitial() && !doubleRewardAdsSee && !ads->IsLoading("INTER") && ads->IsCanShow("INTER"))
        ads->Show("", "INTER", {}, {});
}
