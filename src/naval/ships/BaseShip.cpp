/*
 * Runs a ship through its life: spawn, battle, sinking, and then either its end or a return to the
 * pool for another life. `SetHelm` and `SetupBaseShipCompoenent` prepare it, `AddCapturer` and
 * `AddCharge` are optional, and `Activate` starts it. The captain decides when to sail, the
 * steering reports the next point, and the engine component moves the body. Health drives the
 * drawing and, at zero, the sinking. The state and the flags for running parts keep a start from
 * happening twice.
 */
#include "naval/ships/BaseShip.h"

#include "battle/mode/pickups/BattleBonus.h"
#include "battle/troops/capture/CapturerColony.h"
#include "battle/troops/components/CrewComponent.h"
#include "battle/troops/components/EngineComponent.h"
#include "battle/troops/components/SideComponent.h"
#include "foundation/registry/ObjectCollect.h"
#include "naval/ships/aboard/CollectorBonus.h"
#include "naval/ships/aboard/DamageShipSystem.h"
#include "naval/ships/aboard/ShipChangeSideComponent.h"
#include "naval/ships/arms/IArmament.h"
#include "naval/ships/captains/Captain.h"
#include "naval/ships/helm/Steer.h"
#include "naval/ships/views/EngineSteamRender.h"
#include "naval/ships/views/ShipRender.h"
#include "naval/weapons/bomb/Bomb.h"

namespace Tessaron {

void BaseShip::Stats::SaveDamage(int idSource) {
    // A striker that is no longer found, or one of the same side, is not counted.
    const auto striker = FindShip(idSource);
    if (!striker || striker->GetSide() == side)
        return;
    countDamageShun += striker->Kind() == ShipKind::shun;
    countDamageFrig += striker->Kind() == ShipKind::frig;
    countDamageKamik += striker->Kind() == ShipKind::kamikaze;
}

// The base class is set up before the members, so it can still read the transform from `view`
// before `render` takes it over.
BaseShip::BaseShip(std::string kind, Owned<ShipRender> view, const BaseShipData& data, const Hull& hull,
                   Side side, const Switches& switches)
    : BaseUnit(std::move(kind), "ship", side, *view->Transform(), view->Transform(), hull.size / 2.f),
      render(std::move(view)), model(body), switches(switches), engineData(data.engineData),
      crewData(hull.crew) {
    looseHealth = Make<Health>(data.healthData);
    health = looseHealth;
    // Either the entity takes over the health or the ship keeps it in `looseHealth`. The code
    // below uses `health` and need not know which.
    if (!switches.healthOutsideEntity)
        entity.AddComponent(std::move(looseHealth));
    health->Amount.Subscribe(*this, [this](float amount) { OnHealth(amount); });

    damageSystem = Make<DamageShipSystem>(render, health, data.fireData, *this, hull.friendlyFire);
    if (switches.collectsBonuses)
        collectorBonus =
            Make<CollectorBonus>(render->Hull(), [this](BattleBonus& bonus) { OnPickup(bonus); });
}

BaseShip::~BaseShip() = default;

// Has to come before the first `Activate`, which uses the steering and the captain without a
// check.
void BaseShip::SetHelm(Owned<Steer> steering, Owned<Captain> captain) {
    navigator = std::move(steering);
    navigator->onResult.Add(*this,
                            [this](bool canMove, bool, Vec3 nextPoint) { OnSteer(canMove, nextPoint); });
    capitan = std::move(captain);
    capitan->onStartEngine.Add(*this, [this] { OnStartEngine(); });
    capitan->onStopEngine.Add(*this, [this] { OnStopEngine(); });
}

void BaseShip::AddCapturer(const CapturerColonyData& data, Side side) {
    capturer = Make<CapturerColony>(body, data, side);
    capturer->onStartCapture.Add(*this, [this] { OnStartCapture(); });
    // The captain was stopped when the capture began, and takes command again here.
    capturer->onFinishCapture.Add(*this, [this] {
        render->ShowLanding(false);
        capitan->Activate(GetSide(), switches.sideWatchAfterCapture);
    });
}

void BaseShip::AddCharge(const BombData& data, OwnerFilter victims) {
    bomb = Make<Bomb>(ID(), Make<BombRender>(body), data, std::move(victims));
}

void BaseShip::SetupBaseShipCompoenent(Side side) {
    entity.Add<TransformData>(body);
    engine = entity.Add<EngineComponent>(engineData);
    engine->Reset();
    entity.Add<EngineSteamRender>(body);
    entity.Add<CrewComponent>(crewData);
    entity.Add<SideComponent>(side);
    entity.Add<ProgressLineRenderComponent>(render->Settings().crewHealthLine);
    // Exactly one of the two watchers is added. The step routine relies on that: if it doesn't
    // find the first, it calls the second unchecked.
    if (switches.diesOnSideChange)
        entity.Add<ShipChangeSideDestroyComponent>(ShipChangeSideDestroyComponent::State{side, this});
    else
        entity.Add<ShipChangeSideComponent>(ShipChangeSideComponent::State{side, this});
    steps = StartTask(StepComponents());
}

// One routine for all of them, which rests while the ship lies in its pool.
Routine BaseShip::StepComponents() {
    const auto place = entity.FindComp<TransformData>();
    const auto smoke = entity.FindComp<EngineSteamRender>();
    const auto crew = entity.FindComp<CrewComponent>();
    const auto crewBar = entity.FindComp<ProgressLineRenderComponent>();
    const auto turnsOver = entity.FindComp<ShipChangeSideComponent>();
    const auto diesInstead = entity.FindComp<ShipChangeSideDestroyComponent>();
    for (;;) {
        engine->Update(place.Get());
        smoke->Update(engine->State.isMove && !engine->State.isStop && !IsDie());
        // The bar is checked at each step because `HideBars` can destroy it while the routine
        // runs.
        if (const auto& count = crew->state; crewBar)
            crewBar->Update(body, count.currentAmount, count.maxAmount, count.minAmount, !IsDie());
        turnsOver ? turnsOver->Update(GetSide()) : diesInstead->Update(GetSide());
        // The routine pauses itself only after a last step in this state, so the smoke and the bar
        // are updated once more. `BeginLife` wakes it.
        if (state == State::None)
            steps->Pause();
        co_await NextFrame();
    }
}

void BaseShip::Refit(Side side) {
    SetSide(side);
    // The watchers keep a side of their own. Unless it changes along with the ship's, the next
    // step would hand them a side that differs from it.
    if (const auto watch = entity.FindComp<ShipChangeSideComponent>())
        watch->state.side = side;
    if (const auto watch = entity.FindComp<ShipChangeSideDestroyComponent>())
        watch->state.side = side;
    if (engine)
        engine->Reset();
    if (const auto crew = entity.FindComp<CrewComponent>())
        crew->state.currentAmount = crew->state.maxAmount;
}

void BaseShip::Activate() {
    if (isActive || state == State::Die)
        return;
    isActive = true;
    ObjectCollect::Registry(*this);
    navigator->side = GetSide();
    // Only a ship in the `None` state begins a new life. One that was merely deactivated keeps its
    // health, and its parts start again at once.
    if (state == State::None)
        return BeginLife();
    render->SetSide(GetSide());
    StartParts();
}

void BaseShip::BeginLife() {
    health->Amount = health->data.startAmount;
    state = State::Spawn;
    if (engine) {
        // The target may be left from the last life, so it is set to where the ship lies now.
        engine->State.moveTo = body->Position();
        steps->Unpause();
    }
    render->Reset();
    if (!switches.colouredAfterSpawn)
        render->SetSide(GetSide());
    render->Spawn([this] { FinishSpawn(); });
    if (switches.gunsRunDuringSpawn)
        StartArmament();
}

void BaseShip::FinishSpawn() {
    state = State::Life;
    if (switches.colouredAfterSpawn)
        render->SetSide(GetSide());
    // The ship may have been deactivated during the spawn, or deactivated and activated again, in
    // which case its parts already run.
    if (isActive && !partsRun)
        StartParts();
}

void BaseShip::StartArmament() {
    // Guns that began during the spawn are not activated a second time by `StartParts`.
    if (armament && !std::exchange(armamentRuns, true))
        armament->Activate(GetSide());
}

void BaseShip::StartParts() {
    partsRun = true;
    capitan->Activate(GetSide(), switches.sideWatchAtStart);
    StartArmament();
    if (capturer)
        capturer->Activate(GetSide());
    if (collectorBonus)
        collectorBonus->Activate();
    damageSystem->Activate();
}

void BaseShip::StopParts() {
    // Both flags are cleared so that the next start reaches every part, the guns included.
    partsRun = armamentRuns = false;
    StopEngine();
    navigator->Deactivate();
    capitan->Deactivate();
    if (armament)
        armament->Deactivate();
    if (capturer)
        capturer->Deactivate();
    if (collectorBonus)
        collectorBonus->Deactivate();
    damageSystem->Deactivate();
    render->Putout();
}

void BaseShip::Deactivate() {
    // The ship leaves the registry only if it was active, but its parts are stopped in any case.
    if (std::exchange(isActive, false))
        ObjectCollect::Unregistry(*this);
    StopParts();
}

void BaseShip::Destroy() {
    Deactivate();
    state = State::Die;
    steps.reset();
    model.reset();
}

void BaseShip::StopEngine() const {
    if (engine)
        engine->State.isStop = true;
}

void BaseShip::OnStartEngine() {
    const Vec3 ahead = MarchDirection(GetSide());
    if (engine && switches.aimsEngineFarAhead) {
        engine->State.isStop = false;
        // Gives the engine a target straight ahead until the steering reports its first point.
        engine->State.moveTo = body->Position() + ahead * 100.f;
    }
    navigator->Activate(ahead);
}

// The last report of the steering stops the engine.
void BaseShip::OnStopEngine() {
    navigator->Deactivate();
}

void BaseShip::OnSteer(bool canMove, Vec3 nextPoint) {
    if (!engine)
        return;
    engine->State.isStop = !canMove;
    if (canMove)
        engine->State.moveTo = nextPoint;
}

void BaseShip::OnStartCapture() {
    capitan->Deactivate();
    render->ShowLanding(true);
    if (!switches.sailsOnWhileCapturing)
        navigator->Deactivate();
}

void BaseShip::OnPickup(const BattleBonus& bonus) {
    using enum BattleBonus::BonusKind;
    if (bonus.Kind == Attack && armament)
        armament->AddPerk(bonus.DataPerk);
    else if (bonus.Kind == Capture && capturer)
        capturer->AddPerk(bonus.DataPerk);
    else if (const auto* perk = std::any_cast<ImmortalityPerk::Data>(&bonus.DataPerk);
             perk && bonus.Kind == Defense)
        damageSystem->immortalityPerk.emplace(*perk).SetImmortality(true);
}

void BaseShip::OnHealth(float amount) {
    if (IsDie())
        return;
    amount > 0 ? render->Health(Health01()) : Sink();
}

void BaseShip::Sink() {
    // From here on `Activate` refuses the ship, until `AfterDeath` gives it back to the pool.
    state = State::Die;
    // A ship that stays registered is still marked active; `Deactivate` takes it out of the
    // registry after the sinking has been shown.
    switches.staysRegisteredWhileSinking ? StopParts() : Deactivate();
    if (bomb)
        bomb->StartExplosion();
    render->Dead([this] { AfterDeath(); });
    if (switches.raisesOnDie)
        onDie.Raise();
}

void BaseShip::AfterDeath() {
    // Without a listener nobody would take the ship back, so it is destroyed.
    if (!onRelease.Any())
        return Destroy();
    // The state and `Deactivate` come before the event, so that a listener can activate the ship
    // at once: `Activate` needs it inactive, and begins a new life only from `None`.
    state = State::None;
    Deactivate();
    if (armament)
        armament->Restart();
    onRelease.Raise();
}

void BaseShip::Shield() {
    damageSystem->Shield();
}

bool BaseShip::IsFire() const {
    return damageSystem->IsFire();
}

void BaseShip::HideBars() {
    render->HideHealth();
    if (const auto crewBar = entity.FindComp<ProgressLineRenderComponent>())
        crewBar->Destroy();
}

Ref<CapturerColony> BaseShip::CaptureColony() const {
    return capturer;
}

} // namespace Tessaron
