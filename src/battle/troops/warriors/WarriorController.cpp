/*
 * Runs two coroutines for a warrior. The commander asks in each frame whether he may attack, then
 * strikes at once or turns to a target and fires; the reload, started by the first shot and woken
 * by later ones, makes the weapon ready and pauses itself. They meet in the weapon's IsCharged,
 * which an attack spends and the reload gives back.
 */
#include "battle/troops/warriors/WarriorController.h"

#include "engine/core/Random.h"

namespace Troops {

WarriorController::WarriorController(const WarriorControllerData& data, WarriorWeapon& weapon,
                                     IViewArea& view, Ref<Node> troopModel)
    : data(data), weapon(weapon), view(view), troopModel(std::move(troopModel)),
      hand(weapon.Render.Transform()), figure(weapon.Render.Warrior()) {}

void WarriorController::Activate(const OwnerFilter& enemyPass, const PartTags& parts) {
    view.Activate(parts, enemyPass);
    // After Deactivate there is no commander, so a paused reload is left for the next shot to
    // wake.
    if (commander && reloading)
        reloading->Unpause();
    commander = StartTask(CommanderManagmentAttack());
}

void WarriorController::Deactivate() {
    view.PartObjects().clear();
    view.Deactivate();
    commander.reset();
    if (reloading)
        reloading->Pause();
}

void WarriorController::Fire(Vec3 targetPos) {
    if (reloading)
        reloading->Unpause();
    else
        reloading = StartTask(Reloading());
    weapon.Fire(targetPos);
}

void WarriorController::Restart() {
    if (reloading)
        reloading->Stop();
}

Routine WarriorController::CommanderManagmentAttack() {
    while (figure && hand) {
        KeepShockCharge();
        if (!MayAttack()) {
            // MayAttack also fails right after a shot, when the charge is spent. A blow still
            // waiting for its moment must not be called off then, so he stops only when nobody is
            // in view or he walks.
            if (view.PartObjects().empty() || figure->IsWalking()) {
                weapon.StopFire();
                figure->StopAiming();
            }
        } else if (!data.aimingEnable) {
            Strike();
        } else if (const auto target = NearestEnemy()) {
            figure->PlayAiming();
            co_await Aiming(target);
        } else {
            figure->StopAiming();
        }
        co_await NextFrame();
    }
}

void WarriorController::KeepShockCharge() {
    if (figure->IsWalking())
        weapon.isShockAttackCharged = true;
    else if (weapon.isShockAttackCharged && !shockFades.IsInvoking())
        shockFades = Timer::In(*this, 0.1, [this] { weapon.isShockAttackCharged = false; });
}

bool WarriorController::MayAttack() const {
    return weapon.IsCharged && !view.PartObjects().empty() &&
           (!figure->IsWalking() || (data.canWalkingAttack && !shockAttackDid));
}

Ref<PartObject> WarriorController::NearestEnemy() const {
    const PartList& seen = view.PartObjects();
    return NearestPart(angleFilter ? OrderedByAngle(seen, *hand) : seen, hand->Position(), data.minDistance,
                       data.maxDistance);
}

// Straight ahead, whether or not anybody is in range.
void WarriorController::Strike() {
    shockAttackDid = true;
    const Vec3 eye = view.Transform()->Position();
    const auto enemy = NearestEnemy();
    const Vec3 ahead = enemy ? enemy->GetNode().Position() : eye + view.Direction();
    Fire({enemy ? eye.x : ahead.x, ahead.y, ahead.z});
}

// The point is taken once: a target that moves on is missed.
Routine WarriorController::Aiming(Ref<PartObject> target) {
    const Vec3 aim = AimPointFor(*target);
    Vec3 wanted = aim - hand->Position();
    while (Math::Angle(hand->Forward(), wanted) > data.accuracyAimingDegree) {
        const float seconds = The<Clock>().Delta();
        // The turn is limited by time: at 90 degrees a second, a frame of 1/30 second allows 3
        // degrees.
        const Vec3 turned = Math::RotateTowards(hand->Forward(), Math::Normalized(wanted),
                                                glm::radians(data.degreeRotatatePerSecond) * seconds, 0);
        weapon.Render.LookAt(hand->Position() + turned);
        co_await NextFrame();

        // Things may have changed while the routine waited. Leaving without a shot keeps the
        // charge, so the commander can pick another target.
        if (!target || !hand || glm::distance(hand->Position(), aim) > data.maxDistance)
            co_return;
        // Height is dropped because LookAt keeps him upright, and no turn of his could close a
        // difference in height.
        wanted = (aim - hand->Position()) * Vec3(1, 0, 1);
    }
    Fire(aim);
}

// As far from the target as he stands from the middle of his troop, so that a volley keeps its shape.
Vec3 WarriorController::AimPointFor(const PartObject& target) const {
    const Vec3 offset = troopModel ? hand->Parent()->Position() - troopModel->Position() : Math::zero;
    return target.GetNode().Position() + Vec3(offset.x, -hand->Position().y, offset.z);
}

Routine WarriorController::Reloading() {
    const auto aboutHalf = [this] {
        // Two such waits make 0.9 to 1.1 of timeReload: 1.8 to 2.2 seconds for a reload of 2. A
        // visible missile is laid ready between them, before the weapon may fire.
        return GameSeconds(data.timeReload * The<Random>().Range(0.45f, 0.55f));
    };
    for (;;) {
        co_await aboutHalf();
        weapon.LoadShell();
        co_await aboutHalf();
        weapon.SetupShell();

        reloading->Pause(); // until the next shot
        co_await NextFrame();
        shockAttackDid = false;
    }
}

} // namespace Troops
