#pragma once

#include "battle/Side.h"
#include "battle/troops/views/EffectSlot.h"

class GroupWarriorsController;
class ProgressBarForm;
class TroopRenderSettings;
class WarriorRender;

/// What is seen of a troop as a whole: its colours, its trail, its health bar, its coming, burning and end.
class TroopRender : public Tracked {
public:
    TroopRender(const Ref<Node>& body, Side side);
    ~TroopRender() override;

    const Ref<GroupWarriorsController>& Formation() const { return formation; }

    void SetKind(const std::string& kind);
    void SetSide(Side side);
    /// `Spawn` puts everything back, so this has nothing to do.
    void Reset() {}

    /// Calls back after a second.
    void Spawn(std::function<void()> onFinishRespawn);
    /// Calls back when the effect `destroy` is over; without that effect never.
    void Dead(std::function<void()> onDead = {});

    /// The bar shows only below 1.
    void Health(float amount01);
    /// The living figure nearest to the point flinches.
    void Hit(Vec3 point);
    void Cheer();
    void Arson() { effectFire.Play(); }
    void Putout() { effectFire.Stop(); }
    /// Draws the trail out to where the troop appeared.
    void UpdateTrailScale();

    void ShowPower(float amount);
    void HidePower();

private:
    void SetTrailLength(float length);

    Ref<Node> body;
    Ref<TroopRenderSettings> settings;
    Ref<GroupWarriorsController> formation;
    std::vector<Ref<WarriorRender>> figures;
    EffectSlot effectDestroy, effectSpawn, effectFire;
    Owned<ProgressBarForm> healthBar;
    Ref<Node> barPattern;
    Vec3 startPosition{0};
};
