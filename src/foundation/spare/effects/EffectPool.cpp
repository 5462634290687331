/*
 * Keeps idle effects below one root node. GetObject notes what it lends, and Release takes back
 * only what is noted, so a second release of the same effect does nothing.
 */
#include "foundation/spare/effects/EffectPool.h"

#include "engine/scene/Node.h"

Owned<IEffect> EffectCreator::Create() {
    auto effect = settings.CreateEffect();
    // Settings may yield no effect, or one without a root node.
    if (effect && effect->Root())
        effect->Root()->SetParent(parent);
    return effect;
}

EffectPool::EffectPool(const Ref<Node>& root, const IEffectSettings& effectSettings, int maxEffects,
                       int defaultEffects)
    : ObjectPool([creator = EffectCreator(effectSettings, root)]() mutable { return creator.Create(); },
                 maxEffects, defaultEffects),
      root(root) {}

Ref<IEffect> EffectPool::GetObject() {
    const auto effect = ObjectPool::GetObject();
    if (effect)
        out.push_back(effect);
    return effect;
}

void EffectPool::Release(const Ref<IEffect>& effect) {
    // The erase is both the check and the removal from the lent effects.
    if (!effect || std::erase(out, effect) == 0)
        return;
    ObjectPool::Release(effect);
    // Without the root there is no place to wait, so the effect is destroyed.
    if (!root)
        effect->Destroy();
    else if (effect->Root())
        effect->Root()->SetParent(root);
}
