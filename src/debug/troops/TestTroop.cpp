/*
 * Builds troops from nodes of the scene. `TestTroop` makes its logic in `Start` and activates it
 * there or later in `Update`, once the flag is set; the wall's archers are activated at once.
 */
#include "debug/troops/TestTroop.h"

#include "battle/troops/SourceTroopsData.h"
#include "battle/troops/WallArchers.h"
#include "foundation/info/GameInfo.h"

COMPONENT(TestTroop, initFullTroopOnStart, side, kind, troop, cannonData, troopData)
COMPONENT(TestWallArchers, side)

void TestTroop::Start() {
    logic =
        Make<Troop>(kind, troop, troopData ? troopData : SourceTroopsData::Standard().GetData(kind), side);
    logic->Mobilize(side);
    // The troop is dropped when it is released, so `logic` can be null afterwards and `Update` has
    // to ask.
    logic->onRelease.Add(*this, [this] { logic.reset(); });
    if (cannonData)
        masterWarriors = Make<MasterWarriors>(GameInfo::GetUniqueID(), logic->Transform(), *cannonData);
    if (std::exchange(initFullTroopOnStart, false))
        logic->Activate();
}

void TestTroop::Update() {
    if (!initFullTroopOnStart || onceRun || !logic || logic->IsActive())
        return;
    initFullTroopOnStart = false;
    onceRun = true;
    logic->Activate();
}

void TestWallArchers::Start() {
    archers = Make<Troop>("troop3wall1", GetNode().Find("TroopArches"), WallArchersData(), side);
    archers->Station(side);
    archers->Activate();
}
