/*
 * Keeps one place in the settings, which each `Store` overwrites; until the first, `Stored`
 * answers `whereAbsent`.
 */
#include "player/leaderboard/LastPlace.h"

#include "engine/core/Globals.h"
#include "platform/storage/Settings.h"

namespace LastPlace {

namespace {
constexpr auto storedPlaceKey = "LastPosLeaderboad";
}

void Store(int place) {
    The<Settings>().SetInt(storedPlaceKey, place);
}

int Stored(int whereAbsent) {
    return The<Settings>().GetInt(storedPlaceKey, whereAbsent);
}

} // namespace LastPlace
