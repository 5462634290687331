/*
 * With start set, each enabling creates and runs a new effect for each entry that still exists.
 * The component owns them until they are released, so its end is theirs too.
 */
#include "foundation/spare/effects/EffectEmmiter.h"

COMPONENT(EffectEmmiter, start, effectsRun)

void EffectEmmiter::OnEnable() {
    if (!start)
        return;
    for (const auto& settings : effectsRun) {
        if (!settings)
            continue;
        IEffect& effect = *running.emplace_back(settings->CreateEffect());
        // Subscribed before Execute, so that an effect released during that call is removed as
        // well.
        effect.onReleased.Add(*this, [this](IEffect& released) {
            std::erase_if(running, [&](const auto& kept) { return kept.get() == &released; });
        });
        effect.Execute();
    }
}
