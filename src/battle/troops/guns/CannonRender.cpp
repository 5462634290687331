/*
 * Shows the variant of a cannon that matches an id, and plays its muzzle flashes and recoil. The
 * constructor looks for muzzles on the bare model; SetModel then swaps in those of the variant,
 * along with its flash and tween. Fire uses whatever these two steps left, and skips the parts
 * that are absent.
 */
#include "battle/troops/guns/CannonRender.h"

#include "engine/scene/Templates.h"
#include "engine/tweens/TweenAnimation.h"
#include "platform/Console.h"

COMPONENT(CannonRenderSettings, effectFire, cannonModels)
REGISTER_COMPONENT(CannonFireTween);

void CannonFireTween::Fire() const {
    // A tween that has run to its end must start over; one that has not is played on.
    for (const auto& tween : GetNode().GetAll<TweenAnimation>())
        tween->IsComplete() ? tween->Restart() : tween->Play();
}

CannonRender::CannonRender(const Ref<Node>& modelInstance)
    : TurningModel(modelInstance), settings(modelInstance->GetOrAdd<CannonRenderSettings>()) {
    CreateTrunk(modelInstance);
}

// Replaces a trunk only when one is found, so a variant without its own muzzle keeps the one found
// before.
void CannonRender::CreateTrunk(const Ref<Node>& currentModel) {
    if (auto found = Trunk::Find(currentModel, "Muzzle"))
        trunk1 = std::move(found);
    if (auto found = Trunk::Find(currentModel, "Muzzle1"))
        trunk2 = std::move(found);
}

void CannonRender::SetModel(const std::string& id) {
    const auto& variants = settings->cannonModels;
    for (const auto& variant : variants)
        variant.go->SetActive(false);

    const auto* chosen = FindBy(variants, &CannonRenderSettings::CannonModelData::id, id);
    if (!chosen) {
        // A model without variants is normal and logs nothing; only a wrong id among existing
        // variants is an error.
        if (!variants.empty())
            Console::Error("{} has no cannon \"{}\".", Transform()->Path(), id);
        tweenFire = Transform()->GetInChildren<CannonFireTween>();
        flash1 = CopyOf(settings->effectFire);
        return;
    }
    const auto shown = Instantiate(chosen->go, Transform());
    // The original was hidden above with all the variants, and stays so; only the copy is switched
    // on.
    shown->SetActive(true);
    tweenFire = shown->Get<CannonFireTween>();
    CreateTrunk(shown);
    flash1 = CopyOf(chosen->muzzleEffect);
    flash2 = trunk2 ? CopyOf(chosen->muzzleEffect) : nullptr;
}

// An effect plays on its own node, so two muzzles cannot share one.
Ref<EffectCompoundSettings> CannonRender::CopyOf(const Ref<EffectCompoundSettings>& flash) const {
    return flash ? Instantiate(flash->GetNode(), Transform())->Get<EffectCompoundSettings>() : nullptr;
}

void CannonRender::Fire() {
    if (trunk1)
        trunk1->Fire(flash1);
    if (trunk2)
        trunk2->Fire(flash2);
    if (tweenFire)
        tweenFire->Fire();
}
