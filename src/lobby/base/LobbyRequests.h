#pragma once

#include "engine/core/Ref.h"
#include "engine/time/Routine.h"

#include <functional>

class Game;

/// What the pages of every lobby ask of the server.
namespace LobbyRequests {

/// Makes the server's answer the user's record, and tells its subscribers. A failure is only logged.
Routine ReloadProfile(Ref<Game> game);
/// Fills the user's list of all kinds of units, and reloads the profile.
Routine LoadUnits(Ref<Game> game);

/// Makes the user a new player, who has fought nobody yet and has a name of his own. `onAccepted` runs once
/// he has accepted the terms, and not after the owner's end.
void DeleteAccount(Game& game, const Tracked& owner, std::function<void()> onAccepted);

struct ShopListeners {
    /// The requests end with this owner.
    Ref<Tracked> owner;
    /// Something was bought, and the profile has been loaded again.
    std::function<void()> onBought;
    std::function<void()> onGold;
};

/// Gives the shop its products, and new ones whenever its deals run out.
Routine LoadShop(Ref<Game> game, ShopListeners listeners);

} // namespace LobbyRequests
