/*
 * Runs a pickup through its life: activation shows it, enters it in ObjectCollect and starts its
 * one timer, and either a take or the end of that timer decides its last state. Both ways end in
 * the timer's callback, which hides the pickup and raises onRelease.
 */
#include "battle/mode/pickups/BattleBonus.h"

#include "engine/physics/Collider.h"
#include "foundation/basics/NotImplemented.h"
#include "foundation/registry/ObjectCollect.h"

namespace {

constexpr double pickUpSeconds = 0.5;

} // namespace

BattleBonus::BattleBonus(Owned<BattleBonusRender> render, BattleBonusData data, Side side, BonusKind kind,
                         PerkData dataPerk)
    : DataPerk(std::move(dataPerk)), Kind(kind), render(std::move(render)), data(std::move(data)),
      side(side) {}

Ref<Collider> BattleBonus::GetCollider() const {
    return Transform()->Get<Collider>();
}

void BattleBonus::SetParent(const Ref<Node>&) {
    throw NotImplemented("BattleBonus::SetParent");
}

void BattleBonus::Activate() {
    ReleaseIn(data.timeLife);
    render->Show();
    CurrentState = State::Life;
    ObjectCollect::Registry(*this);
}

void BattleBonus::Activate(Vec3 position) {
    Transform()->SetPosition(position);
    Activate();
}

bool BattleBonus::Take() {
    if (CurrentState.Get() != State::Life)
        return false;
    CurrentState = State::Taked;
    data.onTakeAmountResource.Raise(Amount, side);
    render->Take();
    // This replaces the timer of the lifetime, so a pickup taken at the last moment still has its
    // half second to play the animation.
    ReleaseIn(pickUpSeconds);
    // The listeners are moved out before they are called, so onTake is already empty while they
    // run.
    std::exchange(onTake, {}).Raise();
    return true;
}

void BattleBonus::ReleaseIn(double seconds) {
    timer.Cancel();
    timer = Timer::In(*this, seconds, [this] {
        // A taken pickup keeps Taked; one still in Life has run out of time.
        if (CurrentState.Get() == State::Life)
            CurrentState = State::Release;
        Deactivate();
        // This comes last because the listener in SourceBattleBonus destroys the pickup.
        onRelease.Raise();
    });
}

void BattleBonus::Deactivate() {
    render->Hide();
    timer.Cancel();
    ObjectCollect::Unregistry(*this);
}
