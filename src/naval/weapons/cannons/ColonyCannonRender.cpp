/*
 * Shows one of several cannon models, colours it, and passes health and death on to the animator.
 * The settings and the animator may both be missing, and the steps that need them are then
 * skipped. A death starts a sound, an animation and an effect, and a timer of the effect's
 * lifetime then calls back.
 */
#include "naval/weapons/cannons/ColonyCannonRender.h"

#include "engine/animation/Animator.h"
#include "engine/core/Find.h"
#include "engine/render/drawables/Livery.h"
#include "foundation/sound/SoundPlayer.h"
#include "platform/Console.h"

namespace Tessaron {

COMPONENT(ColonyCannonRenderSettings, destroy, previewMat, defultMat, baseCannonSettings)
COMPONENT(BazaCannonsSettings, cannonModels)

ColonyCannonRender::ColonyCannonRender(Ref<Node> given, bool preview)
    : model(std::move(given)), animator(model->Get<Animator>()),
      settings(model->Get<ColonyCannonRenderSettings>()) {
    Show(preview);
}

void ColonyCannonRender::SetModel(const std::string& id) const {
    if (!settings || !settings->baseCannonSettings || settings->baseCannonSettings->cannonModels.empty())
        return;
    const auto& models = settings->baseCannonSettings->cannonModels;
    const auto* chosen = FindBy(models, &CannonRenderSettings::CannonModelData::id, id);
    // Comparing addresses leaves just the chosen model active. For an unknown id `chosen` is null,
    // so the whole list is switched off before the error is logged.
    for (const auto& one : models)
        one.go->SetActive(&one == chosen);
    if (!chosen)
        Console::Error("{} has no cannon \"{}\".", model->Path(), id);
}

void ColonyCannonRender::SetSide(Side side) const {
    model->GetOrAdd<Livery>()->SetSide(side == Side::Second ? "red" : "blue");
}

void ColonyCannonRender::Show(bool preview) const {
    model->SetActive(true);
    // The side's colour and this tint go to the same `Livery`, which is added by whichever call
    // comes first.
    if (settings)
        model->GetOrAdd<Livery>()->SetTint(preview ? settings->previewMat : settings->defultMat);
}

void ColonyCannonRender::Hide() const {
    model->SetActive(false);
}

void ColonyCannonRender::Health(float amount01) const {
    if (animator)
        animator->SetFloat("Health", amount01);
}

void ColonyCannonRender::Dead(std::function<void()> onDead) {
    if (!settings)
        return;
    SoundPlayer::PlaySound("colony_destroy");
    if (animator)
        animator->SetBool("Dead", true);
    // The sound and the animation come before this test, so they play even when there is no
    // effect.
    if (!settings->destroy)
        return;
    // Made at the first death and used again if there is another call.
    if (!effectDestroy)
        effectDestroy = settings->destroy->CreateEffectOnCopy();
    effectDestroy->Execute(model->Position(), Math::noTurn);
    if (onDead)
        onDelayDead = Timer::In(*this, settings->destroy->lifeTime, std::move(onDead));
}

} // namespace Tessaron
