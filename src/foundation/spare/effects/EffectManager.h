#pragma once

#include "engine/scene/OwnNode.h"
#include "foundation/spare/effects/EffectPool.h"

#include <map>

class IEffectManager {
public:
    /// Null when too many of these settings are out.
    virtual Ref<IEffect> CreateEffect(const IEffectSettings& settings) = 0;
    virtual void ReleaseEffect(const Ref<IEffect>& effect) = 0;
    /// The first of that name, or null.
    virtual const IEffectSettings* FindPredefinedEffect(const std::string& name) const = 0;

protected:
    ~IEffectManager() = default;
};

/// Lends effects out of one pool for each settings record; a released effect goes back by itself.
/// It owns all that it hands out, and the settings must outlive it.
class EffectManager final : public IEffectManager {
public:
    explicit EffectManager(std::vector<const IEffectSettings*> predefinedEffectsSettings = {});

    Ref<IEffect> CreateEffect(const IEffectSettings& settings) override;
    void ReleaseEffect(const Ref<IEffect>& effect) override;
    const IEffectSettings* FindPredefinedEffect(const std::string& name) const override;

private:
    OwnNode root;
    std::map<const IEffectSettings*, Owned<EffectPool>> effectPools;
    OwnedList<IEffect> unpooled;
    std::vector<const IEffectSettings*> predefinedEffectsSettings;
};
