/*
 * Sets up the counter for three troop kinds and gives access to its one shared instance.
 */
#include "progression/difficulty/CircleComplexyManager.h"

#include "engine/core/Globals.h"
#include "player/TroopKind.h"

CircleComplexyManager::CircleComplexyManager()
    : CircleCounter({TroopKind::TROOP1, TroopKind::TROOP2, TroopKind::TROOP3}, slowestSpeed) {}

CircleComplexyManager& CircleComplexyManager::My() {
    return The<CircleComplexyManager>();
}
