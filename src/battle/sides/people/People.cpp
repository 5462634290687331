/*
 * Carries an item from its appearance to its leaving. `Activate` registers it as alive; then
 * `Take`, `SendHome` or the end of its time moves the state on, and `Leave` hands it back or
 * reports it unneeded. One timer serves both the lifetime and the farewell, so each new use
 * cancels the old.
 */
#include "battle/sides/people/People.h"

#include "battle/sides/people/views/PeopleResourceRender.h"
#include "foundation/basics/NotImplemented.h"
#include "foundation/registry/ObjectCollect.h"

// `Amount` is declared before `data`, so it is read before `given` is moved away.
People::People(Owned<PeopleResourceRender> render, PeopleData given, Side side)
    : side(side), Amount(given.amount), render(std::move(render)), data(std::move(given)) {}

std::vector<Ref<People>> People::Waiting(Side side) {
    return ObjectCollect::Gets<People>(
        [side](const People& item) { return item.side == side && item.CurrentState.Get() == State::Life; });
}

Ref<Node> People::Transform() const {
    return render->Transform();
}

void People::Activate() {
    timer.Cancel();
    timer = Timer::In(*this, data.timeLife, [this] {
        StopWaiting();
        Leave();
    });
    render->Reset();
    render->OnTap(*this, [this] { Take(); });
    CurrentState = State::Life;
    ObjectCollect::Registry(*this);
}

void People::Activate(Vec3 position, float extAmount) {
    Transform()->SetPosition(position);
    ExtAmount = extAmount;
    Activate();
}

void People::Take() {
    if (CurrentState.Get() != State::Life)
        return;
    // The state changes before the payment is raised, so a handler that calls `Take` again pays
    // nothing. An amount of 10 with an extra 5 raises 15.
    CurrentState = State::Taked;
    data.onTakeAmountResource.Raise(data.amount + ExtAmount, side);
    render->Take(ExtAmount);
    LeaveIn(data.takeEffectDuration);
    onTake.Raise();
    onTake.Clear();
}

void People::SendHome() {
    if (CurrentState.Get() != State::Life)
        return;
    StopWaiting();
    render->Release();
    LeaveIn(data.takeEffectDuration);
}

void People::StopWaiting() {
    CurrentState = State::Release;
    onTake.Clear();
}

void People::LeaveIn(double seconds) {
    timer.Cancel();
    timer = Timer::In(*this, seconds, [this] { Leave(); });
}

void People::Leave() {
    // Everything is put away before the event, since its handler may reuse or drop the item.
    Deactivate();
    (onRelease.Any() ? onRelease : onDestroy).Raise();
}

void People::Deactivate() {
    render->Hide();
    timer.Cancel();
    ObjectCollect::Unregistry(*this);
}

void People::SetParent(const Ref<Node>&) {
    throw NotImplemented("People::SetParent");
}
