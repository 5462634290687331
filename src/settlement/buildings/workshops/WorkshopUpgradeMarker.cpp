/*
 * Looks at the upgrade on its own node, first in the next frame and then every `checkInterval`
 * game seconds, and switches the marker to match.
 */
#include "settlement/buildings/workshops/WorkshopUpgradeMarker.h"

#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "progression/production/WorkshopUpgrade.h"

COMPONENT(WorkshopUpgradeMarker, marker, checkInterval)

Routine WorkshopUpgradeMarker::KeepCurrent() {
    co_await NextFrame();
    const auto upgrade = GetNode().Get<WorkshopUpgrade>();
    while (true) {
        marker->SetActive(upgrade->CanLevelUpGear());
        co_await GameSeconds(checkInterval);
    }
}
