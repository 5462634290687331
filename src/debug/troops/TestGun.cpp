/*
 * Makes a ship's cannon on its node and activates it against the opponents of `side`.
 */
#include "debug/troops/TestGun.h"

#include "foundation/info/GameInfo.h"

COMPONENT(TestGun, side, data)

void TestGun::Start() {
    gun = Make<ShipCannon>(GameInfo::GetUniqueID(), GetNode(), data);
    gun->Activate(OpponentsOf(side), side);
}
