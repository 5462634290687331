/*
 * Shows an effect where a node is struck, taking it from a store shared by all emitters. `Start`
 * subscribes to the hits; each hit asks `Take` for an effect of its pair of materials, places it
 * and executes it. A released effect returns to the pair's free list for the next hit, and `Clear`
 * empties the store.
 */
#include "foundation/effects/EmmitEffectImpact.h"

#include "engine/core/Strings.h"
#include "engine/scene/Templates.h"
#include "foundation/impact/ReceiveImpact.h"

COMPONENT(ImpactStorage, effects)
COMPONENT(EmmitEffectImpact, effectsImpact)

namespace {

/// The effects that were made for each pair of materials.
class ImpactEffects : public Tracked {
public:
    /// Null where the pair has no effect, or as many as it may have are playing.
    Ref<IEffect> Take(const ImpactStorage& storage, const std::string& striking, const std::string& struck) {
        const auto key = striking + struck;
        auto& pair = pairs[key];
        // A change of scene takes their nodes.
        std::erase_if(pair.made, [](const auto& effect) { return !effect->Root(); });
        // Comes second, because dropping owned effects above turns their references in `free`
        // null.
        std::erase(pair.free, nullptr);
        if (!pair.free.empty()) {
            const auto effect = pair.free.back();
            pair.free.pop_back();
            return effect;
        }

        const auto exact = std::ranges::find(storage.effects, key, &ImpactEffect::keyMaterials);
        // With a limit of 10 and ten made, none of them free, the hit goes without an effect.
        if (exact != storage.effects.end() && std::ssize(pair.made) >= exact->limitInstances)
            return {};
        // Matches the two names in either order. The closing # keeps "sword#" from matching
        // "sword_horsemen#".
        const auto record = std::ranges::find_if(storage.effects, [&](const ImpactEffect& entry) {
            return Strings::Contains(entry.keyMaterials, striking) &&
                   Strings::Contains(entry.keyMaterials, struck);
        });
        if (record == storage.effects.end() || !record->effect)
            return {};
        const Ref<IEffect> effect = pair.made.emplace_back(record->effect->CreateEffectOnCopy());
        // Holding `pair` by reference works because a growing unordered map leaves its elements in
        // place; `Clear` changes this listener before it drops the pairs.
        effect->onReleased.Add(*this, [&pair](IEffect& released) { pair.free.emplace_back(released); });
        return effect;
    }

    void Clear() {
        std::erase_if(leaving, [](const auto& effect) { return !effect->Root(); });
        for (auto& [key, pair] : pairs) {
            for (const auto& effect : pair.free)
                if (effect)
                    effect->Destroy();
            // The free ones have lost their root by now; those still playing stay owned in
            // `leaving` until they end.
            for (auto& effect : pair.made)
                if (effect->Root())
                    leaving.emplace_back(std::move(effect))->onReleased.Set(*this, &IEffect::Destroy);
        }
        pairs.clear();
    }

private:
    struct Pair {
        std::vector<Owned<IEffect>> made;
        std::vector<Ref<IEffect>> free;
    };

    std::unordered_map<std::string, Pair> pairs;
    std::vector<Owned<IEffect>> leaving;
};

} // namespace

void EmmitEffectImpact::Start() {
    const auto receiver = GetNode().Get<ReceiveImpact>();
    const auto material = GetNode().Get<MaterialObject>();
    if (!receiver)
        throw Absent("Component ReceiveImpact dont found!");
    if (!material)
        throw Absent("Component MaterialObject dont found!");
    if (!effectsImpact)
        effectsImpact = The<Templates>().Get("effects/ImpactStorage")->Get<ImpactStorage>();

    receiver->onImpact.Add(*this, [this, material](const ImpactData& hit) {
        const auto effect =
            The<ImpactEffects>().Take(*effectsImpact, hit.materialObject1 + "#", material->nameSurface + "#");
        if (!effect)
            return;
        // Placed before `Execute`, which plays the effect where it stands.
        effect->Root()->SetPosition(hit.pointWorldCollision);
        effect->Root()->LookAt(hit.pointWorldCollision + hit.normalWorldCollision);
        effect->Execute();
    });
}

void EmmitEffectImpact::Destroy() {
    The<ImpactEffects>().Clear();
}
