/*
 * Settles a decided battle and leads the player through what follows it. OnDecided ends the away
 * countdown, reports the outcome and saves a winning army, while OpenVictory books rewards and
 * losses, reports the fight and then shows the banner, the result window and the rewards. The
 * rewards have to stand in the fight's record before the result is posted, and ShowGold later
 * reads the same figure back from there.
 */
#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "app/config/RemoteConfig.h"
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/OrvikBattleVisit.h"
#include "progression/difficulty/BalanceTroopManager.h"
#include "screens/rewards/OrvikRewardRender.h"

namespace {

constexpr int flagsForHouse = 100, flagsForWall = 25, flagsForDraw = 100;
constexpr int goldForWin = 400, goldForDraw = 200, goldForDefeat = 100, goldFactorWithoutAds = 2;
constexpr int metalBox = 1;

} // namespace

void OrvikBattleVisit::OnDecided(const BattleResult& result) {
    pauseWatch.reset();
    const auto metrics = AppMetricController::Instance();
    if (metrics && !result.IsDraw())
        metrics->LevelFinish(result.IsWin() ? "win" : "lose");
    if (!result.IsWin())
        return;
    if (metrics && Wins() < lessons)
        metrics->Tutorial(Wins() == 0 ? "02_finish_first_battle" : "09_finish_second_battle");
    The<GameEventsService>().Progression("Battle", std::to_string(Wins()));
    // Reached by wins alone, so a lost or drawn battle leaves the saved army as it was.
    BalanceTroopManager::SaveLastUnitsToPref(TroopsMode()->data.troopsPlayer1, true);
}

// The result is taken by value because the routine suspends several times and a reference could
// outlive its object.
Routine OrvikBattleVisit::OpenVictory(BattleResult result) {
    FixRewards(result);
    CountLosses(result);
    PostResult(result);
    co_await ReportFight(result);
    KeepLastFight(result);
    The<GameEventsService>().Custom("Battle_End", Player().Stats.FightsStart + 1);

    co_await ShowMatchOver(result.verdict);
    co_await (result.IsDraw() ? ShowDraw() : result.IsWin() ? ShowVictory() : ShowDefeat(result));

    // A won RotateTowerCannon battle goes through Reward instead of the gold and the box, and only
    // once more than one fight has been started.
    if (result.IsWin() && result.mode == ModeBattle::RotateTowerCannon) {
        if (Player().Stats.FightsStart > 1)
            co_await Reward();
    } else if (result.verdict != Verdict::CAPITULATION) {
        co_await OpenReward(result.verdict);
    }
}

// The server books what stands in the fight's record.
void OrvikBattleVisit::FixRewards(const BattleResult& result) const {
    const BattleStatistics& done = result.player1;
    // Three houses and one wall give 3 * 100 + 25 = 325 flags. Only a win pays by what was
    // destroyed: a draw brings a flat 100 and a defeat none.
    const int flagsOfWin = flagsForHouse * done.buildingEnemyDestroy + flagsForWall * done.wallEnemyDestroy;
    Fight->RewardExp = result.IsWin() ? flagsOfWin : result.IsDraw() ? flagsForDraw : 0;
    Fight->RewardPoint = result.IsWin() ? goldForWin : result.IsDraw() ? goldForDraw : goldForDefeat;
    // Doubled in the record itself, so the posted sum and the one on the chest agree: a win then
    // pays 800.
    if (game->IsAdsDisable())
        Fight->RewardPoint *= goldFactorWithoutAds;
}

void OrvikBattleVisit::CountLosses(const BattleResult& result) const {
    auto& stats = Player().Stats;
    stats.WallsED += result.player1.wallEnemyDestroy;
    stats.BuildingED += result.player1.buildingEnemyDestroy;
    stats.TroopsED += result.player2.troopsCreate;
    stats.TroopsPL += result.player1.troopsCreate;
}

Routine OrvikBattleVisit::OpenReward(Verdict verdict) {
    FadeBanner(0);
    The<GameEventsService>().Custom("RewardGold");
    co_await ShowGold(verdict);
    The<GameEventsService>().Custom("RewardBox");
    // A draw opens the same parts as a defeat, since anything but WIN takes the second list.
    co_await ShowRewardBox(metalBox,
                           verdict == Verdict::WIN ? Fight->RewardPartsWin : Fight->RewardPartsFail);
}

Routine OrvikBattleVisit::ShowGold(Verdict verdict) {
    const auto pattern = FindScreen("RewardGold");
    // Without the screen only the gold window is skipped, and OpenReward goes on to the box.
    if (!pattern)
        co_return;
    auto made = Make<OrvikRewardRender>(pattern);
    // A second handle, because `made` is moved away before the chest is opened.
    const Ref<OrvikRewardRender> chest = made;
    PutUpChest(std::move(made));
    if (const auto metrics = AppMetricController::Instance())
        metrics->TrackAdsAvailable(AdType::Rewarded, Placement::MultGoldAfterBattle);

    if (Player().Stats.FightsStart > 1 && CanOfferVideo() && RemoteConfig::Bool("RewardAdsAfterBattle_bool"))
        chest->OpenGoldWithAds(Fight->RewardPoint, verdict, [this](float factor) {
            // Rounds up, so 100 gold by a factor of 1.255 becomes 126.
            MultiplyGold("gold", Math::CeilToInt(static_cast<float>(Fight->RewardPoint) * factor));
        });
    else
        chest->OpenGold(Fight->RewardPoint);
    co_await ConfirmGold();
}
