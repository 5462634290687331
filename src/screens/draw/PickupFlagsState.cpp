/*
 * Splits an award into pieces, hands them to the user and waits until they have arrived. Setting
 * `picked` at the end is the signal that `DrawState` and its window wait for.
 */
#include "screens/draw/PickupFlagsState.h"

#include "app/user/User.h"
#include "engine/sound/Sounds.h"
#include "platform/Console.h"
#include "player/GameData.h"
#include "screens/draw/FlyFlagState.h"

std::vector<int> PickupFlagsState::Pieces() const {
    // With 75 and 7 this is 10. A negative amount gives 0 and ends up whole in the rest.
    const int full = amountOneCoin > 0 ? std::max(amount / amountOneCoin, 0) : 0;
    std::vector<int> pieces(static_cast<size_t>(full), amountOneCoin);
    pieces.push_back(amount - amountOneCoin * full);
    return pieces;
}

Routine PickupFlagsState::Picking() {
    const auto user = The<GameData>().Objects.Get<User>();
    if (!user) {
        Console::Error("There is no user to take an award of {} flags", amount);
        picked = true;
        co_return;
    }
    The<Sounds>().Play("flagup");
    // The routine owns the pieces, so they live until the wait below is over.
    OwnedList<FlyFlagState> flying;
    for (const int flags : Pieces())
        user->Take(*flying.emplace_back(Make<FlyFlagState>(booked ? 0 : flags)));
    onPicking.Raise();

    const auto arrived = [](const Owned<FlyFlagState>& piece) { return piece->Progress >= 1; };
    // If the user goes away the wait must still end, or the window would stay open.
    co_await Until([&] { return !user || std::ranges::all_of(flying, arrived); });
    picked = true;
}
