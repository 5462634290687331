#pragma once

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"
#include "player/deals/DalyDeals.h"

/// Whether the last second of the day of a deal has begun. Days follow the whole hours of the local time
/// zone.
inline bool IsDayOver(const DalyDeals::ProductDeals& deal) {
    const auto& clock = The<Clock>();
    const auto local = [&](DateTime utc) { return utc + TimeSpan::FromHours(clock.OffsetAt(utc).Hours()); };
    return local(clock.UtcNow()) > local(deal.time).Date() + TimeSpan::FromDays(1) - TimeSpan::FromSeconds(1);
}
