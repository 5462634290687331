#pragma once

#include "battle/Side.h"
#include "battle/troops/views/EffectSlot.h"
#include "engine/animation/Animator.h"
#include "engine/models/Palette.h"
#include "engine/sound/Sound.h"
#include "foundation/impact/ImpactData.h"

struct WarriorRenderSettings {
    uint8_t lineNumInTroop = 0; ///< His rank in the block, 1 in front.
    Ref<EffectCompoundSettings> destroy, spawn, fire, shoot;
    NameIn<PaletteSides> Side1 = "blue", Side2 = "red";
    std::optional<Color> Side1Color, Side2Color; ///< In place of the palette's.

    FIELDS(lineNumInTroop, destroy, spawn, fire, shoot, Side1, Side2, Side1Color, Side2Color)
};

/// One figure of a troop as it is seen: it appears, walks, strikes, flinches and falls.
class WarriorRender : public Component {
public:
    Ref<Node> model;
    WarriorRenderSettings settings;
    std::string kindTroop;

    uint8_t CurrentLineNumInTroop = 0; ///< Written by the formation.

    /// How much faster than usual a weapon of that rank is handled.
    static float AttackPace(int reloadSpeedRank) {
        return static_cast<float>(std::max(reloadSpeedRank, 2)) / 2;
    }

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    const Ref<Node>& Transform() const { return model; }
    bool IsAlive() const { return isAlive; }
    bool IsWalking() const { return isWalking; }
    bool IsAiming() const { return isAiming; }
    /// For the length of the clip "attack".
    bool IsAttack() const;
    bool IsInTransition() const { return animator && animator->IsInTransition(); }

    void SetSide(Side side);
    /// Keeps him upright.
    void LookAt(Vec3 point);
    void VaryIdle();

    void Spawn(std::function<void()> onFinishRespawn = {});
    /// The clip alone, which leads on to "idle".
    void PlaySpawn() { Trigger("spawn"); }
    void PlayWalk();
    void StopWalk();
    void PlayAttack(int reloadSpeedRank);
    void PlayAiming() { isAiming = true; }
    void StopAiming() { isAiming = false; }
    void Flinch();
    /// A figure shows no wounds, and so has nothing to reset.
    void Health(float /*amount01*/) {}
    void Reset() {}
    void Cheer() { Trigger("cheer"); }
    void Arson() { effectFire.Play(); }
    void Putout() { effectFire.Stop(); }

    /// A stone or a charge throws those on foot away from the hit.
    void PlayDie(Vec3 posHit, const ImpactData& impactData);
    /// `onDead` follows the effect `destroy`, if he has one.
    void PlayDie(std::function<void()> onDead);

private:
    void Trigger(std::string_view name);
    void SetFloat(std::string_view name, float value);
    void ShowLine();
    void VaryPace();
    bool IsThrownBy(const ImpactData& hit) const;
    void Fall(std::string_view trigger);
    Routine MoveFromHit(Vec3 posHit);

    /// The first gives the time; any others, such as a catapult's crew, act along.
    Ref<Animator> animator;
    std::vector<Ref<Animator>> cast;
    EffectSlot effectDestroy, effectSpawn, effectFire, effectShoot;
    bool isAlive = true;
    bool isWalking = false;
    bool isAiming = false;
    double attackEnds = 0;
    Sound gallop, reining;
    Task taskMoveHit;
};
