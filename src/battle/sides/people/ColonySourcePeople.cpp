#include "battle/sides/people/ColonySourcePeople.h"

#include "battle/sides/buildings/Building.h"
#include "engine/time/Waits.h"
#include "foundation/registry/ObjectCollect.h"

namespace {

/// With fewer, a colony produces for one frame only after every slump: next to nothing.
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
    while (true) {
        source->Spawn(side, The<Clock>().Delta());
        if (source->CountSource() < buildingsOfAThrivingColony)
            co_await GameSeconds(secondsOfSlump);
        co_await NextFrame();
    }
}

void ColonySourcePeople::Destroy() {
    StopSpawnGenerator();
    source->Destroy();
}
