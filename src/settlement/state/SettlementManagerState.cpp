/*
 * Sums up how far a village has come in a single number, and gives the present time in the whole
 * seconds that the save uses.
 */
#include "settlement/state/SettlementManagerState.h"

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"

int SettlementManagerState::Growth() const {
    int growth = 0;
    // No level of a sound save is higher, and the sum of a damaged one must not overflow.
    const auto count = [&](int level) { growth += std::clamp(level, 1, 200) - 1; };
    // A missing building counts as level 1, which adds nothing; a house at level 4 adds 3, and a
    // level of 5000 adds 199.
    const auto countBuilding = [&](const auto& building) { count(building ? building->currentLevel : 1); };
    const auto countSlots = [&](const auto& workshop) {
        if (!workshop || !workshop->slots)
            return;
        count(workshop->slots->Tool.Level);
        for (const auto& worker : workshop->slots->Workers)
            count(worker.Level);
    };
    count(stageTutorialComplete);
    std::ranges::for_each(houses, countBuilding);
    countBuilding(breadStorage);
    countBuilding(woodStorage);
    countSlots(field);
    countSlots(mill);
    countSlots(cutblock);
    return growth;
}

double UnixNow() {
    return static_cast<double>(The<Clock>().UtcNow().ToUnixSeconds());
}
