/*
 * Lends effects from pools that are made on the first request for a settings record. Settings that
 * decline pooling get a new effect each time, which the manager keeps in a separate list.
 */
#include "foundation/spare/effects/EffectManager.h"

namespace {

constexpr int mostInPool = 100, madeAtOnce = 15;

} // namespace

EffectManager::EffectManager(std::vector<const IEffectSettings*> predefined)
    : root(Node::Create("PoolEffects")), predefinedEffectsSettings(std::move(predefined)) {}

Ref<IEffect> EffectManager::CreateEffect(const IEffectSettings& settings) {
    if (settings.DontUsedPooling()) {
        // Finished unpooled effects are cleared out only here, on the next unpooled request.
        std::erase_if(unpooled, [](const auto& effect) { return !effect || effect->IsDestroyed(); });
        return unpooled.emplace_back(settings.CreateEffect());
    }
    // The key is the record's address, so two records with equal contents have separate pools.
    auto& pool = effectPools[&settings];
    if (!pool)
        pool = Make<EffectPool>(root, settings, mostInPool, madeAtOnce);
    return pool->GetObject();
}

void EffectManager::ReleaseEffect(const Ref<IEffect>& effect) {
    // The effect is offered to each pool; those that did not lend it pass over it.
    for (const auto& [settings, pool] : effectPools)
        pool->Release(effect);
}

const IEffectSettings* EffectManager::FindPredefinedEffect(const std::string& name) const {
    const auto found = std::ranges::find(predefinedEffectsSettings, name, &IEffectSettings::Name);
    return found == predefinedEffectsSettings.end() ? nullptr : *found;
}
