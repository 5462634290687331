/*
 * Settles a decided battle from the mode's own verdict and statistics. OnDecided ends the away
 * countdown and reports the outcome, while OpenVictory fixes the rewards, counts the losses,
 * reports the fight and leads through the banner, the result and the rewards. FixRewards has to
 * run before PostResult, and the gold and box windows later read their figures from the same fight
 * record. ShowGold still asks the mode for its verdict, so the mode must last until the gold
 * window is open.
 */
#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "app/config/RemoteConfig.h"
#include "battle/mode/BattleTroopsMode.h"
#include "battle/mode/StateOrvikBattle.h"
#include "progression/difficulty/BalanceTroopManager.h"
#include "screens/rewards/OrvikRewardRender.h"

namespace {

constexpr int flagsForHouse = 100, flagsForWall = 25, flagsForDraw = 100;
constexpr int goldForWin = 400, goldForDraw = 200, goldForDefeat = 100, goldFactorWithoutAds = 2;
constexpr int metalBox = 1;

} // namespace

void StateOrvikBattle::OnDecided() {
    pauseWatch.reset();
    // There may be no metrics, so each use below tests for them. A draw is reported neither as a
    // win nor as a loss.
    const auto metrics = AppMetricController::Instance();
    if (metrics && mode->verdict != Verdict::DRAW)
        metrics->LevelFinish(mode->verdict == Verdict::WIN ? "win" : "lose");
    // The lesson step, the progression and the saved army belong to wins alone.
    if (mode->verdict != Verdict::WIN)
        return;
    if (metrics && Wins() < lessons)
        metrics->Tutorial(Wins() == 0 ? "02_finish_first_battle" : "09_finish_second_battle");
    The<GameEventsService>().Progression("Battle", std::to_string(Wins()));
    BalanceTroopManager::SaveLastUnitsToPref(Battle()->data.troopsPlayer1, true);
}

Routine StateOrvikBattle::OpenVictory(bool winUser) {
    // Needed beside `winUser`, which cannot tell a draw or a capitulation from a defeat.
    const Verdict verdict = mode->verdict;
    FixRewards();
    CountLosses();
    PostResult(winUser);
    co_await ReportFight(winUser);
    KeepLastFight(winUser);
    The<GameEventsService>().Custom("Battle_End", Player().Stats.FightsStart + 1);

    co_await ShowMatchOver(winUser);
    co_await (verdict == Verdict::DRAW ? ShowDraw() : winUser ? ShowVictory() : ShowDefeat());

    // A win in this mode skips the gold and the box. It gets Reward instead, and not while only
    // one fight has been started.
    if (winUser && mode->Mode() == ModeBattle::RotateTowerCannon) {
        if (Player().Stats.FightsStart > 1)
            co_await Reward();
    } else if (verdict != Verdict::CAPITULATION) {
        co_await OpenReward(winUser);
    }
}

// The server books what stands in the fight's record.
void StateOrvikBattle::FixRewards() const {
    const BattleStatistics& done = Battle()->player1->StatisticsFight;
    const bool won = mode->verdict == Verdict::WIN, drawn = mode->verdict == Verdict::DRAW;
    // Two houses and three walls give 2 * 100 + 3 * 25 = 275 flags. The sum counts for a win only,
    // so a beaten player gets no flags for what he destroyed, though he still gets 100 gold.
    const int flagsOfWin = flagsForHouse * done.buildingEnemyDestroy + flagsForWall * done.wallEnemyDestroy;
    Fight->RewardExp = won ? flagsOfWin : drawn ? flagsForDraw : 0;
    Fight->RewardPoint = won ? goldForWin : drawn ? goldForDraw : goldForDefeat;
    // Done before the result is posted, so that the booked gold is the doubled one: a draw then
    // pays 400.
    if (game->IsAdsDisable())
        Fight->RewardPoint *= goldFactorWithoutAds;
}

void StateOrvikBattle::CountLosses() const {
    const BattleStatistics& done = Battle()->player1->StatisticsFight;
    auto& stats = Player().Stats;
    stats.WallsED += done.wallEnemyDestroy;
    stats.BuildingED += done.buildingEnemyDestroy;
    // Both troop counts take what a side has built in the battle, whether or not it fell.
    stats.TroopsED += mode->BuiltBy(Side::Second);
    stats.TroopsPL += mode->BuiltBy(Side::First);
}

Routine StateOrvikBattle::OpenReward(bool win) {
    mode->FadeBanner(0);
    The<GameEventsService>().Custom("RewardGold");
    // Returns once the gold is confirmed, so the box cannot open over it.
    co_await ShowGold();
    The<GameEventsService>().Custom("RewardBox");
    // A draw comes here with `win` false and opens the same parts as a defeat.
    co_await ShowRewardBox(metalBox, win ? Fight->RewardPartsWin : Fight->RewardPartsFail);
}

Routine StateOrvikBattle::ShowGold() {
    const auto pattern = FindScreen("RewardGold");
    // A missing screen ends this step quietly, and the box still follows.
    if (!pattern)
        co_return;
    auto made = Make<OrvikRewardRender>(pattern);
    // Kept because `made` is given away on the next line, while the chest has yet to be opened.
    const Ref<OrvikRewardRender> chest = made;
    PutUpChest(std::move(made));
    if (const auto metrics = AppMetricController::Instance())
        metrics->TrackAdsAvailable(AdType::Rewarded, Placement::MultGoldAfterBattle);

    // The offer needs more than one started fight, a video to show and the remote switch. If one
    // is lacking, the chest opens with the plain sum.
    if (Player().Stats.FightsStart > 1 && CanOfferVideo() && RemoteConfig::Bool("RewardAdsAfterBattle_bool"))
        chest->OpenGoldWithAds(Fight->RewardPoint, mode->verdict, [this](float factor) {
            // Rounds up to whole gold: 100 by a factor of 1.255 becomes 126.
            const int multiplied = Math::CeilToInt(static_cast<float>(Fight->RewardPoint) * factor);
            MultiplyGold("gold", multiplied, multiplied);
        });
    else
        chest->OpenGold(Fight->RewardPoint);
    co_await ConfirmGold();
}
