#pragma once

#include "foundation/effects/BaseEffect.h"

class EffectCompoundSettings;

/// Runs the parts that an `EffectCompoundSettings` lists, and is released after its life time.
class CompoundEffect : public BaseEffect {
public:
    /// `ownRoot` is the node of the settings, where that goes with the effect.
    explicit CompoundEffect(const EffectCompoundSettings& settings, OwnNode ownRoot = {});

    std::vector<Ref<IEffect>> Effects() const { return {effects.begin(), effects.end()}; }
    const IEffectSettings* Settings() const override;
    bool IsPlaying() const override;

    void Execute(Vec3 pos, Quat rot) override;
    void Execute(const Ref<Node>& parent) override;
    void Execute(const std::string& filtreNameEffect) override;
    void Execute() override;
    void Pause() override { TellParts(&IEffect::Pause); }
    void Resume() override { TellParts(&IEffect::Resume); }
    void Stop() override;
    void Release() override;
    /// Also releases the other effects that are attached to the same parent.
    void Destroy() override;

private:
    void TellParts(const std::function<void(IEffect&)>& order);
    void ExecuteParts(const std::function<void(IEffect&)>& execute);
    void AttachBesideRoot(IEffect& part) const;

    Ref<const EffectCompoundSettings> settings;
    OwnNode ownRoot;
    OwnedList<IEffect> effects;
};
