#include "player/fights/LastFight.h"

#include "platform/storage/Settings.h"

namespace LastFight {

namespace {
constexpr auto storedFightKey = "LastFightForRaceTrack";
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

} // namespace LastFight
