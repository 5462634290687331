/*
 * Fills the closing banner from the finished battle: who won, the reason, the houses and the
 * points. `Show` sets everything at once except the points, which count up after a delay.
 * `FadeAway` ends the banner's life by destroying its node.
 */
#include "battle/mode/hud/BattleResultSetting.h"

#include "battle/mode/BattleModeBase.h"
#include "battle/mode/colony/ColonyBase.h"
#include "engine/text/Wording.h"
#include "engine/ui/UiGroup.h"

COMPONENT(BattleResultSetting, scoreSide1, scoreSide2, winSide1, winSide2, draw, housesTaken, housesLost,
          timeUp, timeUpEven, housesSide1, housesSide2, points)

namespace {

constexpr float sizeOfIdlePoints = 0.65f;
constexpr float bannerSeconds = 0.5f, countSeconds = 0.8f, fadeSeconds = 0.2f;

void CountUp(const Tracked& owner, const Ref<Wording>& label, int score) {
    // The count waits half a second for the banner and runs on unscaled time, so it goes on even
    // if the game is slowed or paused.
    Tween::Value(owner, 0, score, countSeconds, [label](int shown) { label->SetText(std::to_string(shown)); })
        .Delay(bannerSeconds)
        .Unscaled();
}

} // namespace

void BattleResultSetting::Show(Side failSide, const BattleModeBase& battle) {
    winSide1->SetActive(failSide == Side::Second);
    winSide2->SetActive(failSide == Side::First);
    draw->SetActive(failSide == Side::None);

    // A castle and a surrender need no word.
    const BattleResult& result = battle.Result();
    // The four conditions exclude one another as long as a result is not both `byHouses` and
    // `byClock`. When it is neither, all four lines stay hidden.
    housesTaken->SetActive(result.byHouses && failSide == Side::Second);
    housesLost->SetActive(result.byHouses && failSide == Side::First);
    timeUp->SetActive(result.byClock && failSide != Side::None);
    timeUpEven->SetActive(result.byClock && failSide == Side::None);

    housesSide1->Show(*battle.ColonyOf(Side::First).BuildingsManager);
    housesSide2->Show(*battle.ColonyOf(Side::Second).BuildingsManager);
    points->SetLocalScale(Vec3(result.byClock ? 1 : sizeOfIdlePoints));
    CountUp(*this, scoreSide1, battle.Score(Side::First));
    CountUp(*this, scoreSide2, battle.Score(Side::Second));
}

void BattleResultSetting::FadeAway(float afterSeconds) {
    const auto group = GetNode().GetOrAdd<UiGroup>();
    // A fade that is already waiting would otherwise destroy the banner at its own, earlier time.
    fade.Kill();
    // The delay comes before the fade, so with `afterSeconds` at 2 the node is destroyed after
    // about 2.2 seconds.
    fade = Tween::Value(*this, 1.f, 0.f, fadeSeconds, [group](float alpha) { group->alpha = alpha; })
               .Delay(afterSeconds)
               .OnComplete(*this, [this] { GetNode().Destroy(); });
}
