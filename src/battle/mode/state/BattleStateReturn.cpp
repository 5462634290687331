/*
 * Leads from a battle back to the lobby in guarded stages: the loading tip, the report of wins,
 * the tear-down, then score and advertisement. GoToLeaderboads starts the one task that does it,
 * and TearDown empties the members that the battle has filled. Pauses between the stages let the
 * screen change and the destroyed objects go before assets are unloaded.
 */
#include "battle/mode/state/BattleStateBase.h"
#include "engine/UnusedAssets.h"
#include "engine/core/EnumNames.h"
#include "platform/Console.h"
#include "platform/device/Device.h"
#include "platform/storage/Services.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/rewards/RewardChest.h"
#include "screens/top/TopMenuUI.h"

namespace {

constexpr double secondsBeforeReturn = 0.1, secondsForLoadingScreen = 0.2;

/// A stage of the way back that fails is logged and reported, and the next one follows.
void ReturnStage(int number, const std::function<void()>& stage) {
    // A stage that throws is cut off where it failed; what it had done until then stays done.
    try {
        stage();
    } catch (const std::exception& fault) {
        const auto name = fmt::format("GoToLeaderboads{}", number);
        Console::Error("{}: {}", name, fault.what());
        Game::SendLog(fmt::format("Exception{}", EnumName(The<Device>().platform)), name, "no").Run();
    }
}

} // namespace

void BattleStateBase::GoToLeaderboads() {
    // Further calls do nothing while the task is held, so two ways back cannot run side by side.
    if (!leaderboadTask)
        leaderboadTask = StartTask(Return());
}

Routine BattleStateBase::Return() {
    co_await GameSeconds(secondsBeforeReturn);
    // This has to be read before TearDown resets taskVictory; otherwise no battle would count as
    // fought, and the interstitial would never come.
    const bool fought = static_cast<bool>(taskVictory);
    ReturnStage(1, [this] { ShowLoadingTip(*game, Player().Experience); });
    Log::AddEvent("Battle", "StartDestroySession");
    // The pause leaves the loading tip time to appear before the tear-down starts.
    co_await GameSeconds(secondsForLoadingScreen);

    ReturnStage(2, [this] { ReportWins(); });
    ReturnStage(3, [this] { TearDown(); });
    co_await NextFrame();
    // The order matters: what the battle still held before TearDown would not count as unused.
    co_await UnloadUnusedAssets()->WaitFinished();

    ReturnStage(4, [&] {
        ReportScore();
        Log::AddEvent("Battle", "FinishedDestroySession");
        if (fought)
            ShowInterstitial();
    });
    // Leaving the state lets go of this very task, so nothing may follow.
    EnterLobby();
}

// Each step copes with members that are already empty, so a battle that broke off early can be
// torn down too.
void BattleStateBase::TearDown() {
    fighting = false;
    loading.reset();
    taskVictory.reset();
    if (topMenuRender) {
        topMenuRender->StopFlights();
        topMenuRender->OfferSettings(true);
    }
    matchOver.reset();
    renderVictoryScreen.reset();
    renderRewardGold.reset();
    helpBonus.reset();
    newShipRender.reset();
    tutorial.reset();
    tutorialCanvas.reset();
    // The local keeps the field's node until the function ends, so the battle is destroyed while
    // its field still stands.
    const OwnNode field = std::move(battlefield);
    if (const auto battle = std::move(mode))
        battle->Destroy(true);
}

void BattleStateBase::ReportWins() const {
    const int wins = Wins();
    // The step widens with the count: 9 and 40 are logged, 45 and 150 are not, 300 is.
    if (wins < 10 || wins % (wins < 50 ? 10 : 100) == 0)
        Log::AddEvent("Battle", fmt::format("Fight{}", wins));
    if (wins == 9 && Game::IsAndroidHigher10())
        Log::AddEvent("Battle", fmt::format("FightAndroid11_15{}", wins));
}

void BattleStateBase::ReportScore() const {
    // Without a social platform the name is empty, which the check below turns away before the
    // pointer is used.
    const std::string platform = game->SocialPlatform ? game->SocialPlatform->Name() : "";
    if (platform != "googlegame" && platform != "gamecenter")
        return;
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
    // Only these two verdicts hold the page back; a player with no last fight goes on to the next
    // check.
    if (last && (last->verdict == Verdict::FAIL || last->verdict == Verdict::CAPITULATION))
        return;
    // A page still loading is not waited for: the chance passes, and the player goes on to the
    // lobby.
    if (AllowsInterstitial() && !doubleRewardAdsSee && !ads->IsLoading("INTER") && ads->IsCanShow("INTER"))
        ads->Show("", "INTER", {}, {});
}
