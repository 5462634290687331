#pragma once

#include "foundation/effects/EffectCompoundSettings.h"

struct EventCall {
    std::string key;
    Ref<EffectCompoundSettings> effect;

    FIELDS(key, effect)
};

/// Runs an effect when a clip on its node reports the effect's key.
class AnimationEventSettings : public Component, public ClipListener {
public:
    std::vector<EventCall> events;

    void Fields(FieldVisitor& v) override;
    void CallEvent(const std::string& arg) override;

private:
    std::map<std::string, Owned<IEffect>> cacheEffects;
};
