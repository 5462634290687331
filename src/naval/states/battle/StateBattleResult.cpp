/*
 * Leads the player from the end of a battle through its windows to the rewards. What has to be
 * recorded is done before the first window opens, and the windows are then awaited in turn. Two
 * things decide the path: the verdict held by `mode`, and `winUser`. Gold and parts are logged as
 * earnings after their windows.
 */
#include "app/config/RemoteConfig.h"
#include "foundation/log/Log.h"
#include "naval/combat/mode/TessaronMode.h"
#include "naval/meta/fleet/RewardBox.h"
#include "naval/states/battle/StateBattle.h"
#include "naval/states/frame/VictoryRender.h"
#include "shop/rewards/RewardRender.h"

namespace Tessaron {
namespace {

void ReportEarning(int amount, const std::string& currency) {
    Log::AddEvent("Leaderboads", "earn", {{"value", std::to_string(amount)}, {"currency", currency}});
}

} // namespace

// The server books everything before the first window, so quitting among the windows loses nothing.
Routine StateBattle::OpenVictory(bool winUser) {
    PostResult(winUser);
    // Reads the counts from the battle itself, so it has to run while that still exists.
    CountLosses();
    game->startObject->SendMessage("SubcribeNoInternet");
    KeepLastFight(winUser);
    co_await ReportFight(winUser);
    co_await ShowMatchOver(winUser);
    Battle()->HideInterface();

    // The draw is tested first, because `winUser` alone cannot tell it from a defeat.
    if (mode->verdict == Verdict::DRAW) {
        co_await ShowDraw();
        co_await Reward();
    } else if (winUser) {
        co_await ShowVictory();
        // The turret mode pays through Reward alone, and the other modes show the gold and the box
        // of parts.
        co_await (mode->Mode() == ModeBattle::RotateTowerCannon ? Reward() : OpenReward());
    } else {
        co_await ShowDefeat();
        // A surrender ends here, before the wooden box and Reward.
        if (mode->verdict == Verdict::CAPITULATION)
            co_return;
        co_await ShowRewardBox(RewardBox::Wooden, Fight->RewardPartsFail);
        co_await Reward();
    }
}

Owned<VictoryBattleUI> StateBattle::MakeTotals(const Ref<Node>& pattern) const {
    return Make<VictoryRender>(pattern);
}

void StateBattle::CountLosses() const {
    const auto& done = Battle()->player1->StatisticsFight;
    auto& stats = Player().Stats;
    stats.CannonsED += done.cannonsEnemyDestroy;
    stats.BuildingED += done.buildingEnemyDestroy;
    stats.ShipED += mode->BuiltBy(Side::Second);
    stats.ShipPL += mode->BuiltBy(Side::First);
}

Routine StateBattle::OpenReward() {
    co_await ShowGold();
    co_await ShowRewardBox(RewardBox::Metal, Fight->RewardPartsWin);
    // One event for each stack of parts, with its count as the value.
    for (const auto& part : Fight->RewardPartsWin)
        ReportEarning(part.Count, "partship_" + part.ID);
}

Routine StateBattle::ShowGold() {
    const auto pattern = FindScreen("RewardGold");
    // Without the pattern there is no window to wait for, and no gold is logged.
    if (!pattern)
        co_return;
    auto made = Make<RewardRender>(pattern);
    // Stays usable after the chest has been moved into PutUpChest.
    const Ref<RewardRender> chest = made;
    PutUpChest(std::move(made));

    const int amount = Fight->RewardPoint;
    if (!CanShowIntertitial() && CanOfferVideo() && RemoteConfig::Bool("RewardAdsAfterBattle_bool")) {
        chest->OpenGoldWithAds(amount, 1);
        chest->Ads().Add(*chest, [this, chest, amount] {
            // Taking the handler off first keeps the doubling to a single time.
            chest->Ads().RemoveAllOf(*chest);
            MultiplyGold("battlegoldx2", amount, 2 * amount);
        });
    } else {
        chest->OpenGold(amount);
    }
    co_await ConfirmGold();
    ReportEarning(amount, "gold");
}

} // namespace Tessaron
