/*
 * Stores the last fight as JSON text and its flags as a number under separate keys, so `Forget`
 * leaves the flags in place.
 */
#include "player/fights/LastFight.h"

#include "platform/storage/Settings.h"

namespace LastFight {

namespace {
// Renaming a key would lose what players have stored under it.
constexpr auto storedFightKey = "LastFightForRaceTrack", flagsKey = "RewardExpForFight";
}

void Store(const ResultBattle& fight) {
    The<Settings>().SetText(storedFightKey, ToSmallJson(fight));
}

std::optional<ResultBattle> Stored() {
    return FromSmallJson<ResultBattle>(The<Settings>().GetText(storedFightKey));
}

void Forget() {
    The<Settings>().Delete(storedFightKey);
}

void StoreFlags(int count) {
    The<Settings>().SetInt(flagsKey, count);
}

int StoredFlags(int whereAbsent) {
    return The<Settings>().GetInt(flagsKey, whereAbsent);
}

} // namespace LastFight
