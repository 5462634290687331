/*
 * Reads the damage curve at the minutes since `startFight`: 90 seconds into the battle it is asked
 * at 1.5.
 */
#include "naval/weapons/cannons/DamageComplexy.h"

#include "engine/core/Globals.h"
#include "engine/time/Waits.h"

namespace Tessaron {

float DamageComplexy::DamageMult(Side side) const {
    const float factor = curveDamage.Evaluate((The<Clock>().Time() - startFight) / 60);
    return side == Side::First ? factor : -factor;
}

} // namespace Tessaron
