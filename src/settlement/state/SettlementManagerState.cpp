#include "settlement/state/SettlementManagerState.h"

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"

double UnixNow() {
    return static_cast<double>(The<Clock>().UtcNow().ToUnixSeconds());
}
