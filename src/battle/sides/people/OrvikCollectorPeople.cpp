/*
 * Takes the waiting people of a side one look at a time, and adds up what reaches the counter.
 * `Collect` alternates between a wait and a round of looks, and `LookAt` decides whether to take
 * and how long to stay busy. The measuring hangs on events instead, so it works without that
 * routine.
 */
#include "battle/sides/people/OrvikCollectorPeople.h"

#include "battle/sides/people/People.h"
#include "battle/sides/people/PeopleCounter.h"
#include "engine/core/Random.h"
#include "engine/time/Waits.h"
#include "foundation/registry/ObjectCollect.h"

namespace {

constexpr float slowestShare = 1.4f;
constexpr float plentyOfPeople = 100;
constexpr float workBeforeRest = 3, shortestRest = 1, longestRest = 2;
constexpr float shareOfInterval = 0.33f, quickestLook = 0.4f;

} // namespace

OrvikCollectorPeople::OrvikCollectorPeople(CollectorPeopleData data, Side side, Ref<PeopleCounter> counter)
    : PrecentCollectPeople(data.precent01CollectPeople), MaxPrecent(slowestShare * PrecentCollectPeople),
      data(data), side(side), counter(std::move(counter)) {}

void OrvikCollectorPeople::Activate(bool onlyMatter) {
    if (!onlyMatter)
        task = StartTask(Collect());
    // The handlers of an earlier `Activate` go first, or every amount would be added twice.
    StopMeasuring();
    StartMeasuring();
}

void OrvikCollectorPeople::Deactivate() {
    StopMeasuring();
    task.reset();
    timerPause.Cancel();
    Resume();
}

void OrvikCollectorPeople::StartMeasuring() {
    counter->Counter.onIncrease.Add(*this, [this](float amount) { TotalCollectPeople += amount; });
    if (side != Side::First)
        return;
    // `People` clears `onTake` after each appearance, so the handler is added anew with every
    // registration.
    The<ObjectCollect>().onRegistry.Add(*this, [this](Tracked& object) {
        if (auto* item = As<People>(&object); item && item->side == side)
            item->onTake.Add(*this, [this] { ++TotalTakedResource; });
    });
}

void OrvikCollectorPeople::StopMeasuring() {
    The<ObjectCollect>().onRegistry.RemoveAllOf(*this);
    counter->Counter.onIncrease.RemoveAllOf(*this);
}

void OrvikCollectorPeople::Pause(float duration) {
    Pause();
    // The newest pause wins: one of 4 seconds, followed at once by one of 1, ends after 1.
    timerPause.Cancel();
    timerPause = Timer::In(*this, duration, [this] { Resume(); });
}

void OrvikCollectorPeople::UpTotalCanCollect(const Tracked& object) {
    if (const auto* item = As<People>(&object); item && item->side == side)
        TotalCanCollectPeople += item->Amount + item->ExtAmount;
}

Routine OrvikCollectorPeople::Collect() {
    for (;;) {
        if (counter->Amount() > plentyOfPeople || timeLazy > workBeforeRest) {
            co_await GameSeconds(The<Random>().Range(shortestRest, longestRest));
            timeLazy = 0;
        } else {
            // Without this wait the loop would spin forever within one frame when nobody is there
            // to look at.
            co_await NextFrame();
        }
        for (int look = 0; look < data.CountCanTakeResourceItemInInterval; ++look) {
            const auto items = People::Waiting(side);
            if (items.empty())
                break;
            co_await GameSeconds(LookAt(*items.front()));
        }
    }
}

float OrvikCollectorPeople::LookAt(People& item) {
    // It has to have seen more than it has taken, so its very first look takes nothing.
    if (!statePause && totalCollectedResourceItems < totalCanCollectResourceItems) {
        item.Take();
        ++totalCollectedResourceItems;
    }
    ++totalCanCollectResourceItems;
    UpTotalCanCollect(item);

    const float effort = data.IntervalTakeResource * PrecentCollectPeople * shareOfInterval;
    // With the default values a look adds 0.165, so 19 looks pass the limit of 3. As the limit is
    // checked between rounds, the rest follows four full rounds of five.
    if (!statePause)
        timeLazy += 2 * effort;
    // The default effort is 0.0825, so the answer is 0.4.
    return std::max(effort, quickestLook);
}
