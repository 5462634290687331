/*
 * Makes a source of people of each building that a side still holds, and drives the spawning frame
 * by frame. `Activate` registers the sources under the ids of their nodes, and `Generate` passes
 * the elapsed time to them.
 */
#include "battle/sides/people/ColonySourcePeople.h"

#include "battle/sides/buildings/Building.h"
#include "engine/time/Waits.h"
#include "foundation/registry/ObjectCollect.h"

namespace {

/// With fewer, people come only after every slump, and no more than one at a time.
constexpr int buildingsOfAThrivingColony = 3;
constexpr double secondsOfSlump = 3;

} // namespace

void ColonySourcePeople::Activate(Side side) {
    const auto isOwn = [side](const Building& building) {
        return building.BaseSide == side && building.Team.Side.Get() == side;
    };
    for (const auto& building : ObjectCollect::Gets<Building>(isOwn)) {
        const auto place = building->Transform();
        building->Team.Side.Subscribe(*this, [this, side, id = place->Id()](Side holder) {
            if (holder != side)
                RemoveSource(id);
        });
        AddSource(place->Id(), place, building->GetExtendAmountPeople());
    }
}

Routine ColonySourcePeople::Generate(Side side) {
    float slump = 0;
    while (true) {
        source->Spawn(side, The<Clock>().Delta() + slump);
        // The seconds slept are added to the next `Spawn`: with two sources it gets 3 seconds plus
        // the frame, with three just the frame.
        slump = source->CountSource() < buildingsOfAThrivingColony ? secondsOfSlump : 0;
        if (slump > 0)
            co_await GameSeconds(slump);
        co_await NextFrame();
    }
}
