#include "naval/ships/views/EngineSteamRender.h"

namespace Tessaron {

COMPONENT(EngineSteamRenderSettings, root, fanLeftEffect, fanRightEffect, engineWork, wake)

EngineSteamRender::EngineSteamRender(const Ref<Node>& engineModel)
    : settings(engineModel->GetInChildren<EngineSteamRenderSettings>()),
      effects{EffectSlot(settings->engineWork), EffectSlot(settings->fanLeftEffect),
              EffectSlot(settings->fanRightEffect)} {
    effects.front().Play();
    if (settings->wake)
        fullWake = settings->wake->LocalScale();
}

void EngineSteamRender::Update(bool isEnableEngine) {
    constexpr float wakeSeconds = 0.4f;
    if (std::exchange(underWay, isEnableEngine) == isEnableEngine || !settings)
        return;
    for (auto& effect : effects)
        isEnableEngine ? effect.Play() : effect.Stop();
    wakeChange.Kill();
    if (settings->wake)
        wakeChange = Tween::Scale(settings->wake, isEnableEngine ? fullWake : Math::zero, wakeSeconds);
}

void EngineSteamRender::Destroy() {
    for (const auto& effect : effects)
        effect.Stop();
    ComponentEntity::Destroy();
}

} // namespace Tessaron
