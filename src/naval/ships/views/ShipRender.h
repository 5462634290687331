#pragma once

#include "battle/Side.h"
#include "battle/troops/components/ProgressLineRenderComponent.h"
#include "battle/troops/views/EffectSlot.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/render/drawables/Livery.h"
#include "engine/time/Timer.h"

class Animator;
class Collider;

namespace Tessaron {

/// On the root of a ship.
class ShipRenderSettings : public Component {
public:
    /// A ship has sunk when `destroy` is over.
    Ref<EffectCompoundSettings> destroy, spawn, fire;
    NameIn<PaletteSides> Side1 = "blue", Side2 = "red";
    /// All that is hidden once the ship has sunk.
    Ref<Node> deck;
    Ref<Node> progressBar, progressBarRedSide;
    ProgressLineRenderComponent::Data crewHealthLine;
    bool healthRender = true;
    /// Is let down while the ship takes a colony.
    Ref<Node> ramp;
    /// Pulses faster as an enemy comes near.
    Ref<ClipPlayer> charge;

    void Fields(FieldVisitor& v) override;
};

/// What is seen of a ship: its colours, its health bar, its rising, burning and sinking. It also takes the
/// hull out of everybody's way while the ship is sunk.
class ShipRender : public Tracked {
public:
    static constexpr auto hullName = "SurfaceShell";
    static constexpr double spawnSeconds = 1.5;

    ShipRender(Ref<Node> model, Side side);
    ~ShipRender() override;

    const Ref<Node>& Transform() const { return model; }
    ShipRenderSettings& Settings() const { return *settings; }
    const Ref<Collider>& Hull() const { return hull; }

    /// `None` changes nothing.
    void SetSide(Side side);
    void Reset();
    /// Calls back when it has risen, unless it dies before.
    virtual void Spawn(std::function<void()> onFinishRespawn);
    /// The bar shows only below 1.
    void Health(float amount01);
    /// No bar is shown from now on.
    void HideHealth();
    /// Calls back when the effect `destroy` is over; without that effect never.
    void Dead(std::function<void()> onDead = {});

    void Arson() { effectFire.Play(); }
    void Putout() const { effectFire.Stop(); }
    void ShowLanding(bool landed) const;

protected:
    void Animate(std::string_view parameter, float value) const;

private:
    void SetAfloat(bool afloat) const;

    Ref<Node> model;
    Ref<ShipRenderSettings> settings;
    Ref<Animator> animator;
    Ref<Collider> hull;
    EffectSlot effectDestroy, effectSpawn, effectFire;
    Timer onDelaySpawn, onDelayDead;
    Owned<ProgressBarForm> healthBar;
    Ref<Node> barPattern;
};

/// The view of the boats that carry a charge.
class ShipKamikazeRender final : public ShipRender {
public:
    using ShipRender::ShipRender;

    void Spawn(std::function<void()> onFinishRespawn) override;
    /// From 0 with no enemy in sight to 1 where the charge goes off.
    void DetectEnemy(float effect01) const;
};

} // namespace Tessaron
