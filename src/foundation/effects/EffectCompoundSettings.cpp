/*
 * Turns the settings of a compound into a running effect, on their own node or on a copy.
 * `CreateEffect` leaves the node to its owner, `CreateEffectOnCopy` gives the effect a node of its
 * own, and `PlayEffect` puts the effect into a component on a fresh node, which goes when the
 * effect is released.
 */
#include "foundation/effects/EffectCompoundSettings.h"

#include "engine/scene/Templates.h"
#include "foundation/effects/CompoundEffect.h"

COMPONENT(EffectCompoundSettings, name, simpleData, usedOnceTime, useTargetAttach, lifeTime, delay,
          animatorData, animsData, audioData, particleData)

namespace {

/// Holds the effect of its node for the one time that it plays.
class EffectPlayedOnce : public Component {
public:
    explicit EffectPlayedOnce(Owned<IEffect> made) : effect(std::move(made)) {
        // Added before `Execute`, so that no release goes unheard.
        effect->onReleased.Add(*this, [this](IEffect&) { GetNode().Destroy(); });
        effect->Execute();
    }

private:
    Owned<IEffect> effect;
};

} // namespace

Owned<IEffect> EffectCompoundSettings::CreateEffect() const {
    return Make<CompoundEffect>(*this);
}

Owned<IEffect> EffectCompoundSettings::CreateEffectOnCopy(const Ref<Node>& parent) const {
    OwnNode copy = Instantiate(GetNode(), parent);
    // Fetched first, because the next line moves `copy` away.
    const auto settings = copy->Get<EffectCompoundSettings>();
    return Make<CompoundEffect>(*settings, std::move(copy));
}

std::optional<float> CompoundLifeTime(const IEffect& effect) {
    const auto* settings = dynamic_cast<const EffectCompoundSettings*>(effect.Settings());
    // Settings that have gone also give nullopt, as a cast of null is null.
    return settings ? std::optional(settings->lifeTime) : std::nullopt;
}

Ref<Node> PlayEffect(const std::string& templateName, Vec3 position, const Ref<Node>& parent) {
    const auto node = Instantiate(The<Templates>().Get(templateName), position, Math::noTurn, parent);
    node->Add<EffectPlayedOnce>(node->Get<EffectCompoundSettings>()->CreateEffect());
    return node;
}
