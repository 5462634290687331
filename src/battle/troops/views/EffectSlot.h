#pragma once

#include "foundation/effects/EffectCompoundSettings.h"

/// An effect that a view may or may not have been given. It is made when it is first played.
class EffectSlot {
public:
    EffectSlot() = default;
    explicit EffectSlot(Ref<EffectCompoundSettings> settings) : settings(std::move(settings)) {}

    /// Where it stands.
    void Play() {
        if (Ready())
            effect->Execute();
    }
    void PlayAt(const Node& place) {
        if (Ready())
            effect->Execute(place.Position(), place.Rotation());
    }
    void Stop() const {
        if (effect)
            effect->Stop();
    }

    bool IsGiven() const { return static_cast<bool>(settings); }
    float LifeTime() const { return settings->lifeTime; }

private:
    bool Ready() {
        if (settings && !effect)
            effect = settings->CreateEffect();
        return IsGiven();
    }

    Ref<EffectCompoundSettings> settings;
    Owned<IEffect> effect;
};
