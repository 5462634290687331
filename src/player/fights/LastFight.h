#pragma once

#include "player/fights/ResultBattle.h"

#include <optional>

/// The last fight, kept in the settings from its beginning until a lobby has settled it, so that it outlasts
/// a quit. Its verdict comes with its end. `User::lastFight` is what the screens of this run tell of it.
namespace LastFight {

void Store(const ResultBattle& fight);
std::optional<ResultBattle> Stored();
void Forget();

/// The flags of the last fight that was won or drawn. They are never forgotten.
void StoreFlags(int count);
int StoredFlags(int whereAbsent);

} // namespace LastFight
