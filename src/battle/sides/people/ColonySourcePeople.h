#pragma once

#include "battle/sides/people/SourcePeople.h"
#include "engine/time/RoutineTask.h"

/// Lets the buildings of a colony produce people for as long as they are its own.
class ColonySourcePeople : public Tracked {
public:
    /// `buildings` carries the `SourcePeopleRenderSettings`.
    ColonySourcePeople(const Ref<Node>& buildings, SourcePeopleData data)
        : source(Make<SourcePeople>(buildings, std::move(data))) {}

    /// Makes a source of every building that was built for the side and still is its. One that is captured
    /// is lost for good.
    void Activate(Side side);
    void AddSource(int id, const Ref<Node>& transform, int extAmount) {
        source->AddSource(id, transform, extAmount);
    }
    void RemoveSource(int id) { source->RemoveSource(id); }

    void StartSpawnGenerator(Side side) { generator = StartTask(Generate(side)); }
    void StopSpawnGenerator() { generator.reset(); }
    /// For the end of a battle: nobody is left to be tapped, and no token hangs on the screen.
    void SendHome() { source->SendHome(); }
    /// People a second.
    float SpeedMoneyUp() const { return source->SpeedMoneyUp.Get(); }
    void SetSpeedMoneyUp(float rate) { source->SpeedMoneyUp.Force(rate); }

private:
    Routine Generate(Side side);

    Owned<SourcePeople> source;
    Task generator;
};
