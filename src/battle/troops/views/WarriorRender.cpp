/*
 * Plays the clips, effects and sounds of one figure. `Awake` has to find the animators and fill
 * the effect slots before the rest can show anything. Orders such as walking or attacking set the
 * blend values first and then pull a trigger, so that the new clip starts with the right variant.
 * `isWalking` keeps repeated orders from restarting a clip, and `attackEnds` tells how long an
 * attack lasts.
 */
#include "battle/troops/views/WarriorRender.h"

#include "battle/troops/damage/Perks.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/core/Random.h"
#include "engine/render/drawables/Livery.h"
#include "foundation/sound/SoundPlayer.h"
#include "platform/Console.h"
#include "player/TroopKind.h"

COMPONENT(WarriorRender, model, settings, kindTroop)

namespace {

constexpr std::array idlePoses{0.f, 0.33f, 0.66f, 1.f};
constexpr std::array variants{0.f, 0.5f, 1.f};
constexpr std::array walks{"walk2", "walk"};
constexpr float throwSeconds = 1.1f, throwDistance = 1.2f;

} // namespace

void WarriorRender::Awake() {
    if (!model)
        return Console::Error("Model not assigned in WarriorRender.");
    animator = model->GetInChildren<Animator>();
    // Triggers go to the whole cast, but blend values, pace and clip length concern only the first
    // animator.
    cast = model->GetAllInChildren<Animator>();
    effectDestroy = EffectSlot(settings.destroy);
    effectSpawn = EffectSlot(settings.spawn);
    effectFire = EffectSlot(settings.fire);
    effectShoot = EffectSlot(settings.shoot);
}

bool WarriorRender::IsAttack() const {
    return !The<Clock>().Reached(Clock::Kind::Game, attackEnds);
}

void WarriorRender::SetSide(Side side) {
    // A figure without a side keeps the livery it has.
    if (!model || side == Side::None)
        return;
    const auto livery = model->GetOrAdd<Livery>();
    livery->SetSide(side == Side::First ? settings.Side1 : settings.Side2);
    if (const auto color = side == Side::First ? settings.Side1Color : settings.Side2Color)
        livery->SetSideColor(*color);
}

void WarriorRender::LookAt(Vec3 point) {
    // Taking the model's own height for the point makes the figure turn without tilting up or
    // down.
    if (model)
        model->LookAt({point.x, model->Position().y, point.z});
}

void WarriorRender::VaryIdle() {
    SetFloat("Blend_Idle", The<Random>().Pick(idlePoses));
}

void WarriorRender::Spawn(std::function<void()> onFinishRespawn) {
    isWalking = false;
    ShowLine();
    PlaySpawn();
    effectSpawn.Play();
    if (onFinishRespawn)
        Timer::In(*this, 1.5, std::move(onFinishRespawn));
}

void WarriorRender::PlayWalk() {
    // Done even if the figure already walks, so that `IsAttack` is false from here on.
    attackEnds = 0;
    // A walk may be ordered again and again; only the first order starts the clip and the gallop.
    if (std::exchange(isWalking, true))
        return;
    if (TroopKind::Of(kindTroop).gallops && !gallop)
        gallop = SoundPlayer::PlaySound("troop4_run", model);
    ShowLine();
    VaryPace();
    Trigger(The<Random>().Pick(walks));
}

void WarriorRender::StopWalk() {
    if (!std::exchange(isWalking, false))
        return;
    if (TroopKind::Of(kindTroop).gallops && (gallop || !reining)) {
        gallop.Stop();
        reining = SoundPlayer::PlaySound("troop4_stop", model);
    }
    ShowLine();
    VaryIdle();
    Trigger("idle");
}

void WarriorRender::PlayAttack(int reloadSpeedRank) {
    // Without an animator the length is 0 and the attack is over at once.
    attackEnds = The<Clock>().Now(Clock::Kind::Game) + (animator ? animator->ClipLength("attack") : 0);
    // Lets the next `PlayWalk` start its clip again after the attack.
    isWalking = false;
    gallop.Stop();
    effectShoot.Play();
    VaryPace();
    SetFloat("Blend_Attack", The<Random>().Pick(variants));
    if (reloadSpeedRank > 0)
        SetFloat("speed_reload", AttackPace(reloadSpeedRank));
    Trigger("attack");
}

void WarriorRender::Flinch() {
    if (!animator || !AnythingIsDrawn())
        return;
    Node& figure = animator->GetNode();
    figure.GetOrAdd<Livery>()->Flash();
    if (const auto reactions = figure.Get<ClipPlayer>()) {
        reactions->SetEnabled(true); // most figures are never hit, and theirs stays off
        reactions->Play("hit");
    }
}

void WarriorRender::PlayDie(Vec3 posHit, const ImpactData& impactData) {
    if (!model)
        return;
    if (!IsThrownBy(impactData))
        return Fall("die");
    SetFloat("Blend", The<Random>().Pick(variants));
    // `Fall` drops any running throw, so the new one must be started after it.
    Fall("dieCatapult");
    taskMoveHit = StartTask(MoveFromHit(posHit));
}

void WarriorRender::PlayDie(std::function<void()> onDead) {
    if (!model)
        return;
    Fall("die");
    // This death also puts out the fire. `onDead` waits for the destroy effect to end, and is not
    // called if there is none.
    Putout();
    if (effectDestroy.IsGiven())
        Timer::In(*this, effectDestroy.LifeTime(), std::move(onDead));
}

bool WarriorRender::IsThrownBy(const ImpactData& hit) const {
    if (TroopKind::Of(kindTroop).heavy)
        return false;
    // A ballstone throws whatever its type of attack, the sword of a horseman only in a shock
    // attack. Heavy kinds were ruled out above.
    return hit.materialObject1 == HitMaterial::ballstone ||
           (hit.materialObject1 == HitMaterial::swordHorsemen &&
            TypeDamage{hit.typeAttack} == TypeDamage::SHOCK_ATTACK);
}

void WarriorRender::Fall(std::string_view trigger) {
    isAlive = false;
    taskMoveHit.reset();
    gallop.Stop();
    Trigger(trigger);
    effectDestroy.Play();
}

Routine WarriorRender::MoveFromHit(Vec3 posHit) {
    const Vec3 start = model->Position();
    // The height is dropped after normalising, so a steep hit throws less far: from an offset of
    // (3, 4, 0) comes (0.6, 0, 0), and the figure goes 0.72 instead of 1.2.
    const Vec3 away = Math::Normalized(start - posHit) * Vec3(1, 0, 1);
    // It faces the hit and so flies backwards.
    model->SetRotation(Math::LookRotation(-away));
    // The model can go while the routine waits for a frame, so it is tested each time round.
    for (float time = 0; time < throwSeconds && model; time += The<Clock>().Delta()) {
        model->SetPosition(start + away * (throwDistance * time / throwSeconds));
        co_await NextFrame();
    }
}

// The latest order wins: one that was left waiting would cut the new clip short.
void WarriorRender::Trigger(std::string_view name) {
    for (const auto& actor : cast) {
        if (!actor)
            continue;
        for (const auto* waiting : {"idle", "walk", "walk2", "attack", "die"})
            actor->ResetTrigger(waiting);
        actor->SetTrigger(name);
    }
}

void WarriorRender::SetFloat(std::string_view name, float value) {
    if (animator)
        animator->SetFloat(name, value);
}

void WarriorRender::ShowLine() {
    if (CurrentLineNumInTroop != 0)
        SetFloat("LineNum", CurrentLineNumInTroop / 3.f);
}

void WarriorRender::VaryPace() {
    // A pace between 0.85 and 1.15 keeps the figures of a troop from moving in step.
    if (animator)
        animator->speed = 1 + The<Random>().Range(-0.15f, 0.15f);
}
