/*
 * Drives all that is seen of a ship, from her rising to her sinking: animator, effects, health
 * bar, deck and the hull's collider. Spawn and Dead are opposites, and each cancels the timer that
 * the other has started, so no callback of a former life arrives in the next. The kamikaze view
 * adds its charge on top of the same path.
 */
#include "naval/ships/views/ShipRender.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/tweens/Tween.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/ProgressBarForm.h"

namespace Tessaron {

COMPONENT(ShipRenderSettings, destroy, spawn, fire, Side1, Side2, deck, progressBar, progressBarRedSide,
          crewHealthLine, healthRender, ramp, charge)

ShipRender::ShipRender(Ref<Node> given, Side side)
    : model(std::move(given)), settings(model->Get<ShipRenderSettings>()),
      animator(model->GetInChildren<Animator>()), hull(model->Find(hullName)->Get<Collider>()),
      effectDestroy(settings->destroy), effectSpawn(settings->spawn), effectFire(settings->fire),
      barPattern(settings->progressBar) {
    SetSide(side);
}

ShipRender::~ShipRender() = default;

// The animator takes floats, so true and false arrive as 1 and 0. A model without an animator is
// allowed.
void ShipRender::Animate(std::string_view parameter, float value) const {
    if (animator)
        animator->SetFloat(parameter, value);
}

void ShipRender::SetSide(Side side) {
    const auto livery = model->GetInChildren<Livery>(Among::All);
    if (!livery)
        return Log::Info("Dont has material for ship " + model->name);
    if (side == Side::None)
        return;
    livery->SetSide(side == Side::First ? settings->Side1 : settings->Side2);
    const bool red = side == Side::Second && settings->progressBarRedSide;
    // `exchange` returns the former pattern. If it differs, the bar built from it is dropped, and
    // Health passes on the new pattern next time. The second side falls back to the common bar
    // when it has none of its own.
    if (std::exchange(barPattern, red ? settings->progressBarRedSide : settings->progressBar) != barPattern)
        healthBar.reset();
}

void ShipRender::Reset() {
    Animate("Health", 1);
    Animate("Dead", false);
    Animate("Spawn", false);
    ShowLanding(false);
}

void ShipRender::SetAfloat(bool afloat) const {
    if (settings->deck)
        settings->deck->SetActive(afloat);
}

void ShipRender::Spawn(std::function<void()> onFinishRespawn) {
    // Otherwise a ship that rises again while her sinking still runs would lose her deck in the
    // middle of it.
    onDelayDead.Cancel();
    SetAfloat(true);
    hull->SetEnabled(true);
    effectSpawn.Play();
    Animate("Dead", false);
    Animate("Spawn", true);
    // Without this the ship would be seen afloat for one frame before it rises.
    if (animator)
        animator->Play("rise");
    // Cancelled even when no new callback is given, so an earlier one cannot fire for this spawn.
    onDelaySpawn.Cancel();
    if (onFinishRespawn)
        onDelaySpawn = Timer::In(*this, spawnSeconds, std::move(onFinishRespawn));
}

void ShipRender::Health(float amount01) {
    Animate("Health", amount01);
    if (settings->healthRender)
        ShowLossOnBar(healthBar, amount01, model, {"Canvas", barPattern});
}

void ShipRender::HideHealth() {
    settings->healthRender = false;
    healthBar.reset();
}

void ShipRender::Dead(std::function<void()> onDead) {
    // A ship that dies while rising must not report that she has risen.
    onDelaySpawn.Cancel();
    hull->SetEnabled(false);
    effectDestroy.Play();
    Putout();
    healthBar.reset();
    Animate("Dead", true);
    // Without the effect no timer starts, so the deck stays shown as well.
    if (!effectDestroy.IsGiven())
        return;
    // A second call starts the wait anew, and only its own callback counts.
    onDelayDead.Cancel();
    onDelayDead = Timer::In(*this, effectDestroy.LifeTime(), [this, onDead = std::move(onDead)] {
        SetAfloat(false);
        if (onDead)
            onDead();
    });
}

void ShipRender::ShowLanding(bool landed) const {
    constexpr float rampAngle = 48, seconds = 0.5f;
    if (settings->ramp)
        Tween::RotateLocal(settings->ramp, {landed ? rampAngle : 0, 0, 0}, seconds);
}

void ShipKamikazeRender::Spawn(std::function<void()> onFinishRespawn) {
    ShipRender::Spawn(std::move(onFinishRespawn));
    Animate("Detonation", true);
    // Back to the slow pulse, since the last life may have ended at the fastest.
    DetectEnemy(0);
}

void ShipKamikazeRender::DetectEnemy(float effect01) const {
    constexpr float fastestPulse = 4;
    Animate("SpeedBalloon", effect01);
    // Halfway, at 0.5, the clip runs at 2.5 times its speed.
    if (const auto& charge = Settings().charge)
        charge->State(charge->DefaultClip()).speed = Math::Lerp(1, fastestPulse, effect01);
}

} // namespace Tessaron
