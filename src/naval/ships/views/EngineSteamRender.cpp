/*
 * Switches a ship's engine effects and wake between running and resting. Update acts only when the
 * state changes, so it may be called every frame.
 */
#include "naval/ships/views/EngineSteamRender.h"

namespace Tessaron {

COMPONENT(EngineSteamRenderSettings, root, fanLeftEffect, fanRightEffect, engineWork, wake)

EngineSteamRender::EngineSteamRender(const Ref<Node>& engineModel)
    : settings(engineModel->GetInChildren<EngineSteamRenderSettings>()),
      EngineWorkEffect(settings->engineWork), FanLeftEffect(settings->fanLeftEffect),
      FanRightEffect(settings->fanRightEffect) {
    EngineWorkEffect.Play();
    // The model's own scale is kept before a tween alters it, as Update grows the wake back to it.
    if (settings->wake)
        fullWake = settings->wake->LocalScale();
}

void EngineSteamRender::PlayEffects(bool play) {
    for (auto* effect : {&EngineWorkEffect, &FanLeftEffect, &FanRightEffect})
        play ? effect->Play() : effect->Stop();
}

void EngineSteamRender::Update(bool isEnableEngine) {
    constexpr float wakeSeconds = 0.4f;
    // `underWay` starts empty, which equals neither value, so the first call gets through even
    // with false.
    if (std::exchange(underWay, isEnableEngine) == isEnableEngine)
        return;
    PlayEffects(isEnableEngine);
    wakeChange.Kill();
    if (settings->wake)
        wakeChange = Tween::Scale(settings->wake, isEnableEngine ? fullWake : Math::zero, wakeSeconds);
}

} // namespace Tessaron
