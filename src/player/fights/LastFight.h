#pragma once

#include "player/fights/ResultBattle.h"

#include <optional>

/// The last fight, kept in the settings from its beginning until a lobby has settled it, so that it outlasts
/// a quit. Its verdict comes with its end. `User::lastFight` is what the screens of this run tell of it.
namespace LastFight {

/// The setting that holds a won fight until the server has accepted it.
inline constexpr auto unacceptedKey = "DontSaveResultFight";
/// The setting that counts the gold videos watched since the last victory.
inline constexpr auto videosSinceKey = "countUnlocksItemFromLastFight";

void Store(const ResultBattle& fight);
std::optional<ResultBattle> Stored();
void Forget();

/// The flags of the last fight that was won or drawn. They are never forgotten.
void StoreFlags(int count);
int StoredFlags(int whereAbsent);

} // namespace LastFight
