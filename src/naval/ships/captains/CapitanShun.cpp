/*
 * Runs up to two watches over the ship, each in a task of its own. Side rays halt it beside an
 * enemy and let it sail on once both sides are clear, while a forward look waits for a colony wall
 * and then ends both watches.
 */
#include "naval/ships/captains/CapitanShun.h"

#include "battle/troops/sight/ViewRayArea.h"
#include "naval/ships/PartTag.h"

namespace Tessaron {

void CapitanShun::Activate(Side given, bool lookSide) {
    // Drops the watches of an earlier activation; without `lookSide` an old side watch would
    // otherwise go on giving orders.
    Deactivate();
    side = given;
    if (lookSide)
        lookEnemySideBort = StartTask(IsAboardAttack());
    else
        onStartEngine.Raise();
    if (WatchesForBeach())
        taskViewBaza = StartTask(ViewEnemyBeach());
}

void CapitanShun::Deactivate() {
    lookEnemySideBort.reset();
    taskViewBaza.reset();
}

bool CapitanShun::IsEnemy(Vec3 pos, Vec3 dir) const {
    return MeetsEnemyOf(side, pos, dir, data.distanceLook, data.ignoreLayer);
}

bool CapitanShun::SeesEnemy(float alongHull, float toTheRight) const {
    return IsEnemy(ship->Position() + ship->Forward() * (alongHull * data.sizeZShip),
                   ship->Right() * toTheRight);
}

// One ray a frame: stern, bow and middle to the right, then to the left.
Routine CapitanShun::IsAboardAttack() {
    constexpr double secondsWhileStanding = 0.7, secondsWhileSailing = 0.5;
    for (bool sailing = false;;) {
        bool alongside = false;
        for (const float toTheRight : {1.f, -1.f}) {
            const bool stern = SeesEnemy(-1, toTheRight);
            co_await NextFrame();
            const bool bow = SeesEnemy(1, toTheRight);
            co_await NextFrame();
            // Bow and middle hits without a stern hit give false, so the ship sails on until the
            // stern ray meets the enemy or the bow ray has passed it.
            alongside = IsStop(stern, bow, SeesEnemy(0, toTheRight));
            if (alongside || toTheRight < 0)
                break;
            co_await NextFrame();
        }
        // Orders go out only on a change. `sailing` begins false, so a clear first round starts
        // the engine, and an enemy alongside from the outset raises nothing.
        if (alongside && sailing)
            onStopEngine.Raise();
        if (!alongside && !sailing)
            onStartEngine.Raise();
        sailing = !alongside;
        co_await GameSeconds(alongside ? secondsWhileStanding : secondsWhileSailing);
    }
}

Routine CapitanShun::ViewEnemyBeach() {
    co_await GameSeconds(1);
    for (;;) {
        const auto part =
            ViewRayArea::GetLook<PartObject>(ship->Position() + MarchDirection(side) * data.sizeZShip,
                                             ship->Forward(), data.distanceLookBeach, data.layersBeach);
        if (part && part->tag == PartTag::colonywall) {
            // Has to end here, or the side watch could start the engine again after the last halt.
            lookEnemySideBort.reset();
            onStopEngine.Raise();
            co_return;
        }
        co_await GameSeconds(0.1);
    }
}

} // namespace Tessaron
