/*
 * Passes the clock's latest delta to each registered settlement, in order of registration, at
 * every `Update`.
 */
#include "lobby/hexmap/SettlementManager.h"

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"

namespace Orvik::Hexmap {

REGISTER_COMPONENT(SettlementManager);

void SettlementManager::Update() {
    for (size_t i = 0; i < settlements.size(); ++i)
        settlements[i]->Tick(The<Clock>().Delta());
}

} // namespace Orvik::Hexmap
