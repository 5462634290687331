#pragma once

#include "battle/Side.h"
#include "engine/fields/Fields.h"
#include "engine/time/RoutineTask.h"
#include "engine/time/Timer.h"

class People;
class PeopleCounter;

struct CollectorPeopleData {
    float IntervalTakeResource = 0.25f;
    float IntervalCollectResources = 5; ///< Nothing reads it.
    /// How many looks it takes before it thinks of a rest.
    int CountCanTakeResourceItemInInterval = 5;
    /// The higher, the slower.
    float precent01CollectPeople = 1;
    FIELDS(IntervalTakeResource, IntervalCollectResources, CountCanTakeResourceItemInInterval,
           precent01CollectPeople)
};

/// The hand that takes a side's items of people one after another, and rests now and then. It also measures
/// the side's income.
class OrvikCollectorPeople : public Tracked {
public:
    /// The pace in use, which the battle shifts; the higher, the slower.
    float PrecentCollectPeople;
    float MaxPrecent;
    /// The people of every item it looked at, each time it looked.
    float TotalCanCollectPeople = 0;
    /// What reached the counter while it was active.
    float TotalCollectPeople = 0;
    /// The player's items that appeared while it was active and were taken, by whomever.
    int TotalTakedResource = 0;

    OrvikCollectorPeople(CollectorPeopleData data, Side side, Ref<PeopleCounter> counter);

    /// With `onlyMatter` it only measures.
    void Activate(bool onlyMatter);
    void Deactivate();

    /// It goes on looking, but takes nothing.
    void Pause() { statePause = true; }
    void Pause(float duration);
    void Resume() { statePause = false; }
    void SetIntevalResource(float seconds) { data.IntervalTakeResource = seconds; }
    /// Counts the object into `TotalCanCollectPeople`, if it is an item of its side.
    void UpTotalCanCollect(const Tracked& object);

private:
    void StartMeasuring();
    void StopMeasuring();
    Routine Collect();
    /// Answers how long that keeps it busy.
    float LookAt(People& item);

    CollectorPeopleData data;
    Side side;
    Ref<PeopleCounter> counter;
    Task task;
    Timer timerPause;
    bool statePause = false;
    int totalCanCollectResourceItems = 0;
    int totalCollectedResourceItems = 0;
    /// Seconds of work since the last rest.
    float timeLazy = 0;
};
