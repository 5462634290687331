/*
 * Moves citizens in and out of wall work through the UnitSpawner, with the place number as the
 * link between builders and wall.
 */
#include "settlement/walls/WallBuilders.h"

#include "settlement/people/CitizenController.h"
#include "settlement/people/CitizenResourceWorker.h"
#include "settlement/people/UnitSpawner.h"

int WallBuilders::CountFree() {
    return std::ssize(UnitSpawner::Instance()->FreeCitizens());
}

void WallBuilders::Send(int place, int count) {
    // The count falls only for citizens who are sent, since a working one fails the first test and
    // `count--` is not reached.
    for (const auto& citizen : UnitSpawner::Instance()->FreeCitizens())
        if (!citizen->Worker().IsWorking && count-- > 0)
            citizen->Worker().StartWallWork(place);
}

void WallBuilders::Restore(int place, const std::vector<CitizenState>& saved) {
    for (const auto& builder : saved)
        UnitSpawner::Instance()->GetCitizenFromPool(builder.position)->Worker().StartWallWork(place);
}

void WallBuilders::Release(int place) {
    for (const auto& builder : CitizenResourceWorker::WorkingOn(WaypointLayer::Wall(place)))
        builder->StopWork();
}
