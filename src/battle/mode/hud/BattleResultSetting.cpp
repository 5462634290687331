#include "battle/mode/hud/BattleResultSetting.h"

#include "engine/text/Wording.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/UiGroup.h"

COMPONENT(BattleResultSetting, scoreSide1, scoreSide2, winSide1, winSide2, draw, housesTaken, housesLost)

namespace {

constexpr float bannerSeconds = 0.5f, countSeconds = 0.8f, fadeSeconds = 0.2f;

void CountUp(const Tracked& owner, const Ref<Wording>& label, int score) {
    Tween::Value(owner, 0, score, countSeconds, [label](int shown) { label->SetText(std::to_string(shown)); })
        .Delay(bannerSeconds)
        .Unscaled();
}

} // namespace

void BattleResultSetting::Show(Side failSide, int score1, int score2) {
    winSide1->SetActive(failSide == Side::Second);
    winSide2->SetActive(failSide == Side::First);
    draw->SetActive(failSide == Side::None);
    housesTaken->SetActive(failSide == Side::Second && score2 <= score1);
    housesLost->SetActive(failSide == Side::First && score1 <= score2);
    CountUp(*this, scoreSide1, score1);
    CountUp(*this, scoreSide2, score2);
}

void BattleResultSetting::FadeAway(float afterSeconds) {
    if (std::exchange(fading, true))
        return;
    const auto group = GetNode().GetOrAdd<UiGroup>();
    Tween::Value(*this, 1.f, 0.f, fadeSeconds, [group](float alpha) { group->alpha = alpha; })
        .Delay(afterSeconds)
        .OnComplete(*this, [this] { GetNode().Destroy(); });
}
