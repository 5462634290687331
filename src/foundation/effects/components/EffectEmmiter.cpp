#include "foundation/effects/components/EffectEmmiter.h"

COMPONENT(EffectEmmiter, start, effectsRun)

void EffectEmmiter::OnEnable() {
    if (!start)
        return;
    running.clear();
    for (const auto& settings : effectsRun)
        if (settings)
            running.emplace_back(settings->CreateEffect())->Execute();
}
