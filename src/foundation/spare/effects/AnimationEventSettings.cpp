/*
 * Finds the first entry with the reported key, builds its effect on first use and runs the kept
 * one from then on.
 */
#include "foundation/spare/effects/AnimationEventSettings.h"

COMPONENT(AnimationEventSettings, events)

void AnimationEventSettings::CallEvent(const std::string& arg) {
    const auto call = std::ranges::find(events, arg, &EventCall::key);
    if (call == events.end())
        return;
    auto& effect = cacheEffects[arg];
    // If creation throws, the slot stays empty and the next call tries again.
    if (!effect)
        effect = call->effect->CreateEffect();
    effect->Execute();
}
