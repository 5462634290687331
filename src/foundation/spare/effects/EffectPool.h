#pragma once

#include "foundation/effects/IEffect.h"
#include "foundation/pool/ObjectPool.h"

/// Makes effects of one kind under a parent. The settings must outlive it.
class EffectCreator final : public ICreation<IEffect> {
public:
    EffectCreator(const IEffectSettings& settings, Ref<Node> parent)
        : settings(settings), parent(std::move(parent)) {}

    Owned<IEffect> Create() override;

private:
    const IEffectSettings& settings;
    Ref<Node> parent;
};

/// The effects of one settings record. Those that are idle wait under `root`.
class EffectPool : public ObjectPool<IEffect> {
public:
    EffectPool(const Ref<Node>& root, const IEffectSettings& effectSettings, int maxEffects,
               int defaultEffects);

    Ref<IEffect> GetObject() override;
    /// Passes over one that is not out of this pool.
    void Release(const Ref<IEffect>& effect) override;

private:
    Ref<Node> root;
    std::vector<Ref<IEffect>> out;
};
