/*
 * Takes a finished sea battle from its result to the last reward window. OpenVictory first posts
 * the result, updates the player's statistics and reports the fight, and then awaits one window
 * after another, so each waits for the one before. The verdict and the mode choose the windows.
 * The gold and the metal box belong to a win outside the turret mode, and each logs its earnings
 * once it has been confirmed.
 */
#include "app/config/RemoteConfig.h"
#include "foundation/log/Log.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/meta/fleet/RewardBox.h"
#include "naval/states/battle/SeaBattleVisit.h"
#include "naval/states/frame/VictoryRender.h"
#include "shop/rewards/RewardRender.h"

namespace Tessaron {
namespace {

void ReportEarning(int amount, const std::string& currency) {
    Log::AddEvent("Leaderboads", "earn", {{"value", std::to_string(amount)}, {"currency", currency}});
}

} // namespace

// The server books everything before the first window, so quitting among the windows loses nothing.
Routine SeaBattleVisit::OpenVictory(BattleResult result) {
    PostResult(result);
    CountLosses(result);
    game->startObject->SendMessage("SubcribeNoInternet");
    KeepLastFight(result);
    co_await ReportFight(result);
    co_await ShowMatchOver(result.verdict);
    // The mode is fetched after the waits above and may be gone by then, hence the check.
    if (const auto battle = SeaMode())
        battle->HideInterface();

    if (result.IsDraw()) {
        co_await ShowDraw();
        co_await Reward();
    } else if (result.IsWin()) {
        co_await ShowVictory();
        // A won turret fight goes straight to Reward, without the gold and the box.
        co_await (result.mode == ModeBattle::RotateTowerCannon ? Reward() : OpenReward());
    } else {
        co_await ShowDefeat(result);
        // Whoever gives up sees the defeat and gets neither the box nor Reward.
        if (result.verdict == Verdict::CAPITULATION)
            co_return;
        co_await ShowRewardBox(RewardBox::Wooden, Fight->RewardPartsFail);
        co_await Reward();
    }
}

Owned<VictoryBattleUI> SeaBattleVisit::MakeTotals(const Ref<Node>& pattern) const {
    return Make<VictoryRender>(pattern);
}

void SeaBattleVisit::CountLosses(const BattleResult& result) const {
    const auto& done = result.player1;
    auto& stats = Player().Stats;
    stats.CannonsED += done.cannonsEnemyDestroy;
    stats.BuildingED += done.buildingEnemyDestroy;
    // Both ship counts grow by the ships that each side created in the battle.
    stats.ShipED += result.player2.troopsCreate;
    stats.ShipPL += done.troopsCreate;
}

Routine SeaBattleVisit::OpenReward() {
    co_await ShowGold();
    co_await ShowRewardBox(RewardBox::Metal, Fight->RewardPartsWin);
    for (const auto& part : Fight->RewardPartsWin)
        ReportEarning(part.Count, "partship_" + part.ID);
}

Routine SeaBattleVisit::ShowGold() {
    const auto pattern = FindScreen("RewardGold");
    if (!pattern)
        co_return;
    auto made = Make<RewardRender>(pattern);
    // PutUpChest takes over the ownership, so this reference is what the rest of the method works
    // with.
    const Ref<RewardRender> chest = made;
    PutUpChest(std::move(made));

    const int amount = Fight->RewardPoint;
    // The video is offered only when no interstitial can be shown, a video is available and the
    // remote configuration allows it.
    if (!CanShowIntertitial() && CanOfferVideo() && RemoteConfig::Bool("RewardAdsAfterBattle_bool")) {
        chest->OpenGoldWithAds(amount, 1);
        chest->Ads().Add(*chest, [this, chest, amount] {
            // The handler removes itself first, so a second call cannot double the gold again: 300
            // becomes 600 and stays there.
            chest->Ads().RemoveAllOf(*chest);
            MultiplyGold("battlegoldx2", 2 * amount);
        });
    } else {
        chest->OpenGold(amount);
    }
    co_await ConfirmGold();
    ReportEarning(amount, "gold");
}

} // namespace Tessaron
