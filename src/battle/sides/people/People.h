#pragma once

#include "battle/sides/people/PeopleData.h"
#include "engine/core/Owned.h"
#include "engine/core/Reactive.h"
#include "engine/time/Timer.h"
#include "foundation/pool/IPoolObject.h"

class PeopleResourceRender;

/// A few people who have come out of a house, and wait for a while to be taken.
class People : public Tracked, public IPoolObject {
public:
    enum class State { Spawn, Life, Taked, Release };

    Reactive<State> CurrentState{State::Life};
    const Side side;
    float Amount;
    /// What its building adds.
    float ExtAmount = 0;
    /// Its handlers last for one appearance.
    Event<> onTake;
    /// One that belongs to no pool has left, and is not needed any more.
    Event<> onDestroy;

    People(Owned<PeopleResourceRender> render, PeopleData data, Side side);

    /// The items of a side that can be taken, the oldest first.
    static std::vector<Ref<People>> Waiting(Side side);

    Ref<Node> Transform() const;
    void Activate();
    void Activate(Vec3 position, float extAmount);
    /// Pays once; one that is taken already or has left gives nothing.
    void Take();
    /// Lets one that waits leave before its time.
    void SendHome();
    void Deactivate();
    void SetParent(const Ref<Node>& parent) override;

private:
    void StopWaiting();
    void LeaveIn(double seconds);
    void Leave();

    Owned<PeopleResourceRender> render;
    PeopleData data;
    Timer timer;
};
