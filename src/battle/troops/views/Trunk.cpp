/*
 * Keeps one flash per muzzle and plays it again for each shot, at the place the muzzle has by
 * then, or where the effect itself stands if there is no muzzle.
 */
#include "battle/troops/views/Trunk.h"

#include "foundation/scene/HierarchyHelpers.h"

std::optional<Trunk> Trunk::Find(const Ref<Node>& model, std::string_view name) {
    const auto muzzle = HierarchyHelpers::FindObject(model, name, false);
    return muzzle ? std::optional<Trunk>(muzzle) : std::nullopt;
}

void Trunk::SetModel(const Ref<Node>& goMuzzle) {
    if (goMuzzle)
        muzzle = goMuzzle;
}

void Trunk::Fire(const Ref<EffectCompoundSettings>& effect) {
    if (!effect)
        return;
    if (!flash.IsGiven())
        flash = EffectSlot(effect);
    muzzle ? flash.PlayAt(*muzzle) : flash.Play();
}
