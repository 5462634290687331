#pragma once

#include "battle/BaseUnit.h"
#include "engine/scene/OwnNode.h"
#include "naval/ships/IShip.h"
#include "naval/ships/ShipData.h"

class BattleBonus;
class EngineComponent;

namespace Tessaron {

class Bomb;
class Captain;
class CollectorBonus;
class DamageShipSystem;
class IArmament;
class ShipRender;
class Steer;

/// The life of every ship: it rises, sails and fights, sinks, and goes back to whoever listens to
/// `onRelease`; without a listener it destroys itself. A kind sets the switches and picks a steering, a
/// captain and an armament.
class BaseShip : public BaseUnit, public IShip {
public:
    /// Counts the hits of enemy ships of the first three kinds.
    struct Stats {
        Side side = Side::None;
        int countDamageShun = 0, countDamageFrig = 0, countDamageKamik = 0;

        void SaveDamage(int idSource);
    };

    bool collectStats = false;

    ~BaseShip() override;

    /// Gives it the components that all ships share: place, engine, smoke, crew, side and crew bar.
    void SetupBaseShipCompoenent(Side side);
    /// For its next life: on that side, stopped and with a full crew.
    void Refit(Side side);

    /// At the start of a life it takes 1.5 s to rise; after a `Deactivate` it goes on at once. A sinking ship
    /// stays as it is.
    void Activate() final;
    void Deactivate() final;
    /// Takes it off the sea for good, once.
    void Destroy();

    void Shield() final;
    bool IsFire() const final;
    void HideBars() final;
    /// No kind keeps a count of its hits.
    const std::optional<Stats>& GetStats() const { return stats; }
    Ref<CapturerColony> CaptureColony() const final;

protected:
    /// Where a kind's life differs from that of the others.
    struct Switches {
        bool sideWatchAtStart = false;
        bool sideWatchAfterCapture = false;
        bool sailsOnWhileCapturing = false;
        bool aimsEngineFarAhead = false; ///< It sets out before its steering has named a point.
        bool gunsRunDuringSpawn = false;
        bool colouredAfterSpawn = false;
        bool raisesOnDie = false;
        bool staysRegisteredWhileSinking = false;
        bool diesOnSideChange = false;
        bool healthOutsideEntity = false;
        bool collectsBonuses = false;
    };

    /// What the records of the kinds keep in different places.
    struct Hull {
        Vec3 size; ///< Of the room that it needs.
        CounterData crew;
        bool friendlyFire;
    };

    /// Takes over the model, and waits for `SetupBaseShipCompoenent` and `Activate`.
    BaseShip(std::string kind, Owned<ShipRender> render, const BaseShipData& data, const Hull& hull,
             Side side, const Switches& switches);

    static Vec3 SizeOf(const SteerData& data, float height = 1) {
        return {data.sizeXBody, height, data.sizeZBody};
    }

    void SetHelm(Owned<Steer> steering, Owned<Captain> captain);
    template <class Armament, class... A> Ref<Armament> Arm(A&&... arguments) {
        const auto added = entity.Add<Armament>(std::forward<A>(arguments)...);
        armament = added;
        return added;
    }
    void AddCapturer(const CapturerColonyData& data, Side side);
    /// The charge goes off when the ship dies.
    void AddCharge(const BombData& data, OwnerFilter victims);

    // The orders of the captain, the report of the steering, and the end of a life.
    virtual void OnStartEngine();
    virtual void OnStopEngine();
    virtual void OnSteer(bool canMove, Vec3 nextPoint);
    virtual void Sink();

    Ref<EngineComponent> engine; ///< Null before `SetupBaseShipCompoenent`.
    Owned<ShipRender> render;
    Owned<Steer> navigator;

private:
    void BeginLife();
    void FinishSpawn();
    void StartArmament();
    void StartParts();
    void StopParts();
    void StopEngine() const;
    void OnHealth(float amount);
    void OnStartCapture();
    void OnPickup(const BattleBonus& bonus);
    void AfterDeath();
    Routine StepComponents();

    OwnNode model;
    const Switches switches;
    const EngineData engineData;
    const CounterData crewData;
    Owned<Health> looseHealth;
    Owned<DamageShipSystem> damageSystem;
    Owned<Captain> capitan;
    Ref<IArmament> armament;
    Owned<CapturerColony> capturer;
    Owned<CollectorBonus> collectorBonus;
    Owned<Bomb> bomb;
    std::optional<Stats> stats;
    Task steps;
    bool partsRun = false, armamentRuns = false;
};

} // namespace Tessaron
