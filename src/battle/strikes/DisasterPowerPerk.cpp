/*
 * Keeps a deadline in real time: until it passes GetDamage returns the source unchanged,
 * afterwards amountMult times it.
 */
#include "battle/strikes/DisasterPowerPerk.h"

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"

void DisasterPowerPerk::Restart() {
    startTime = The<Clock>().RealTime() + data.duration;
}

float DisasterPowerPerk::GetDamage(float source) const {
    return startTime < The<Clock>().RealTime() ? data.amountMult * source : source;
}
