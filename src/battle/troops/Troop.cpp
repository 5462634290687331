/*
 * Runs one squad by joining its parts through events. `Activate` leads by way of the landing to
 * `JoinBattle` and `Fight`; from there the commander starts and stops the march, the navigator
 * reports the next point, and `Steer` passes it to the engine. Health takes the other path:
 * `OnHealth` thins out the warriors, and at zero `Fall` shuts the parts down and `AfterDeath` lets
 * the owner know. `state` tells the stage of life and `isActive` whether the troop is switched on,
 * so one can change without the other.
 */
#include "battle/troops/Troop.h"

#include "battle/troops/capture/CapturerColony.h"
#include "battle/troops/components/CrewComponent.h"
#include "battle/troops/components/EngineComponent.h"
#include "battle/troops/components/SideComponent.h"
#include "battle/troops/damage/DamageWarriorSystem.h"
#include "battle/troops/marching/CommanderTroop.h"
#include "battle/troops/marching/NavigatorTroop.h"
#include "battle/troops/views/TroopRender.h"
#include "battle/troops/views/TroopRenderSettings.h"
#include "battle/troops/warriors/GroupWarriorsController.h"
#include "battle/troops/warriors/MasterWarriors.h"
#include "foundation/registry/ObjectCollect.h"
#include "player/TroopKind.h"

namespace {

/// The way is probed each second: who is held up for longer stands behind somebody who stands, too.
constexpr float secondsOfPatience = 1.2f;

} // namespace

Troop::Troop(std::string kind, const Ref<Node>& model, SharedTroopData given, Side side, bool collectStats)
    : BaseTroop(std::move(kind), *model, std::move(given), side), model(model), collectStats(collectStats),
      render(Make<TroopRender>(body, side)),
      masterWeapons(Make<MasterWarriors>(ID(), body, data->warriorData)),
      damageSystem(Make<DamageWarriorSystem>(*body, health, data->fireData, *this, data->armors,
                                             data->warriorData.enemy.receiveFriendlyFire)),
      navigator(Make<NavigatorTroop>(body, data->steerData)),
      commander(Make<CommanderTroop>(body, data->capitanData)),
      capturer(Make<CapturerColony>(body, data->capturerData, side)) {
    render->SetKind(Kind());
    health->Amount.Subscribe(*this, [this](float amount) { OnHealth(amount); });
    damageSystem->onArson.Add(*this, [this] { render->Arson(); });
    damageSystem->onPutout.Add(*this, [this] { render->Putout(); });

    commander->onStartEngine.Add(*this, [this] { March(); });
    commander->onStopEngine.Add(*this, [this] { navigator->Deactivate(); });
    navigator->onResult.Add(*this, [this](bool canMove, bool, Vec3 nextPoint) { Steer(canMove, nextPoint); });

    // `Halt` switches off the commander too, so that it gives no new order to march during a
    // capture. `LookOut` brings it back afterwards.
    capturer->onStartCapture.Add(*this, [this] { Halt(); });
    capturer->onFinishCapture.Add(*this, [this] { LookOut(); });
}

Troop::~Troop() = default;

void Troop::Station(Side side) {
    entity.Add<TransformData>(body);
    entity.Add<SideComponent>(side);
}

void Troop::Mobilize(Side side) {
    // This has to come first: the engine's step below looks up the `TransformData` that it adds.
    Station(side);

    const auto engine = entity.Add<EngineComponent>(data->engineData);
    engine->Reset();
    engine->Run([place = entity.FindComp<TransformData>()](auto& self) { self.Update(place.Get()); });

    const auto crew = entity.Add<CrewComponent>(data->crewData);
    // The body must carry `TroopRenderSettings`, as its line is read without a check for null.
    entity.Add<ProgressLineRenderComponent>(body->Get<TroopRenderSettings>()->crewHealthLine)
        ->Run([this, crew](auto& line) {
            if (crew)
                line.Update(body, crew->state.currentAmount, crew->state.maxAmount, crew->state.minAmount,
                            !IsDie());
        });
}

void Troop::Activate() {
    // Without this, a second call would start the landing or the tasks again.
    if (isActive || state == State::Die)
        return;
    body->SetActive(true);
    isActive = true;
    ObjectCollect::Registry(*this);
    render->SetSide(GetSide());
    // A troop that has been on the field before keeps the health it had and does not land anew.
    if (state != State::None)
        return JoinBattle();

    // This reaches `OnHealth` through the subscription. A rise from `lastHealth` 0 is no hurt, so
    // no hit is shown.
    health->Amount = data->healthData.startAmount;
    landingPlace = body->Position();
    state = State::Spawn;
    render->Spawn([this] {
        // By now the troop may have been killed or switched off. A death has changed the state, so
        // nothing happens; a resting troop becomes Life but joins the battle only with its next
        // `Activate`.
        if (state != State::Spawn)
            return;
        state = State::Life;
        if (isActive)
            JoinBattle();
    });
}

void Troop::JoinBattle() {
    updateSpeedWarriors = StartTask(UpdateSpeedWarriors());
    damageSystem->Activate();
    // At a speed of 0 the distance from the landing place would never grow, and an engine that is
    // not stopped keeps resetting the patience, so the wait might not end.
    if (TroopKind::Of(Kind()).covers && data->engineData.speedMove > 0)
        leaving = StartTask(LeaveLandingPlace());
    else
        Fight();
}

// Who shoots across the lanes halts for long, and would keep everybody else from landing in his own.
Routine Troop::LeaveLandingPlace() {
    const auto engine = entity.FindComp<EngineComponent>();
    March();
    // Only an unbroken halt counts: two of 0.8 seconds with a step between them do not add up,
    // while a single one of 1.2 seconds ends the wait.
    for (float heldUp = 0; engine && heldUp < secondsOfPatience;) {
        if (glm::distance(body->Position(), landingPlace) >= data->steerData.sizeZBody)
            break;
        co_await NextFrame();
        heldUp = engine->State.isStop ? heldUp + The<Clock>().Delta() : 0;
    }
    // This march was started without the commander, so it is ended here before `Fight` lets the
    // commander decide.
    navigator->Deactivate();
    Fight();
}

void Troop::Fight() {
    const Side side = GetSide();
    LookOut();
    masterWeapons->Activate(LivingEnemiesOf(side), side);
    capturer->Activate(side);
}

void Troop::Deactivate() {
    body->SetActive(false);
    isActive = false;
    ObjectCollect::Unregistry(*this);
    // Both routines end here. Otherwise `LeaveLandingPlace` could still start the fight of a troop
    // that is switched off.
    updateSpeedWarriors.reset();
    leaving.reset();
    Halt();
    masterWeapons->Deactivate();
    capturer->Deactivate();
    damageSystem->Deactivate();
    render->Putout();
}

void Troop::March() {
    // Up (0, 1, 0) crossed with ahead (0, 0, 1) gives (1, 0, 0). For a troop that marches the
    // other way it turns round, so it stays the troop's own right.
    const Vec3 ahead = MarchDirection(GetSide()), right = glm::cross(Math::up, ahead);
    navigator->Activate(ahead, -right, right);
}

void Troop::LookOut() {
    commander->Activate(GetSide(), TroopKind::Of(Kind()).covers);
}

void Troop::Halt() {
    commander->Deactivate();
    navigator->Deactivate();
}

// Out of formation the engine keeps its last order: a troop that stands waits, one that marches goes on.
void Troop::Steer(bool canMove, Vec3 nextPoint) {
    const auto engine = entity.FindComp<EngineComponent>();
    // A troop that was only stationed has no engine, and the navigator's answers are dropped.
    if (!engine)
        return;
    if (!canMove) {
        engine->State.isStop = true;
    } else if (render->Formation()->IsFormationComplete()) {
        engine->State.moveTo = nextPoint;
        engine->State.isStop = false;
    }
}

Routine Troop::UpdateSpeedWarriors() {
    constexpr float formingUpSpeed = 3;
    const auto engine = entity.FindComp<EngineComponent>();
    while (engine) {
        const float speed = engine->State.powerMoveCurr;
        // Figures keep pace with the engine. When it all but stands they still need a speed to
        // reach their places, as `Steer` does not move on until the formation is complete.
        render->Formation()->moveSpeed = speed < 0.01f ? formingUpSpeed : speed;
        render->UpdateTrailScale();
        co_await NextFrame();
    }
}

void Troop::OnHealth(float amount) {
    // The old amount is swapped out before any return, so the next call compares with the right
    // one: 100 to 70 is a hurt, 70 to 90 is not.
    const bool hurt = amount < std::exchange(lastHealth, amount);
    if (IsDie())
        return;
    if (amount <= 0)
        return Fall();

    if (hurt)
        render->Hit(damageSystem->LastDamagePosition());
    // The share of health that is left, from 0 to 1, decides who falls. A repair passes through
    // here as well, without the hit above.
    masterWeapons->Die(Health01(), damageSystem->LastDamagePosition(), damageSystem->LastDamageData());
    render->Health(Health01());
}

void Troop::Fall() {
    // The state changes before anything else, so that whatever the next calls set off already
    // finds a dead troop.
    state = State::Die;
    Deactivate();
    render->Dead([this] { AfterDeath(); });
    masterWeapons->Die(0, damageSystem->LastDamagePosition(), damageSystem->LastDamageData());
    onDie.Raise();
}

void Troop::AfterDeath() {
    state = State::None;
    // The owner may destroy the troop inside this call, as `SourceTroops` does, so no member may
    // be touched after it.
    onRelease.Raise();
}

void Troop::Cheer() {
    render->Cheer();
}

void Troop::Shield() {
    damageSystem->Shield();
}

bool Troop::IsFire() const {
    return damageSystem->IsFire();
}

void Troop::ShowPower(std::string_view enemyKind, const TroopData& enemy) {
    render->ShowPower(GetPower(enemyKind, enemy));
}

void Troop::HidePower() {
    render->HidePower();
}

Ref<CapturerColony> Troop::CaptureColony() const {
    return capturer;
}

Ref<MasterWarriors> Troop::Warriors() const {
    return masterWeapons;
}
