#include "battle/mode/hud/BattleHud.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/paint/Label.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"

COMPONENT(BattleScoreSettings, scoreSide1, scoreSide2, addScore, upScoreRed, upScoreYellow)

namespace {

constexpr float heightOverSource = 0.5f;
constexpr float growSeconds = 0.25f, riseSeconds = 3, rise = 50;

} // namespace

BattleHud::BattleHud(const Ref<Node>& pattern) : ScreenOf(pattern, "CanvasUnscale") {
    ShowScore(Side::First, 0);
    ShowScore(Side::Second, 0);
}

void BattleHud::ShowScore(Side side, int score) {
    (side == Side::First ? settings->scoreSide1 : settings->scoreSide2)->SetText(std::to_string(score));
}

Routine BattleHud::ShowAddScore(int amount, Ref<Node> objSource, Side side) {
    const auto camera = Camera::Main();
    if (!settings->addScore || !objSource || !camera)
        co_return;
    const OwnNode number = Instantiate(settings->addScore, settings->addScore->Parent());
    number->SetActive(true);
    number->GetInChildren<Wording>(Among::All)
        ->SetText((side == Side::Second ? "+" : "-") + std::to_string(amount));
    if (const auto look = number->Get<ClipPlayer>())
        look->Play(side == Side::Second ? "gain" : "loss");

    const Vec2 pixel = camera->WorldToScreenPoint(objSource->Position() + Math::up * heightOverSource);
    number->SetPosition({pixel, 0});
    number->SetLocalScale(Math::zero);
    Tween::Scale(number, Math::one, growSeconds).Eased(Ease::SineOut);
    Tween::MoveLocal(number, Axis::Y, number->LocalPosition().y - rise, riseSeconds)
        .Eased(Ease::Linear)
        .Delay(growSeconds);
    co_await GameSeconds(growSeconds + riseSeconds);
}

void BattleHud::ShowUpScore(int amount, Side side) {
    const auto& look = side == Side::First ? settings->upScoreRed : settings->upScoreYellow;
    auto& effect = side == Side::First ? upScoreRed : upScoreYellow;
    if (!effect)
        effect = look->CreateEffect();
    effect->Execute();
    look->GetNode().GetInChildren<Wording>(Among::All)->SetText("+" + std::to_string(amount));
}
