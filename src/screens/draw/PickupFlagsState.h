#pragma once

#include "engine/core/Event.h"
#include "engine/time/Routine.h"

/// An award of flags that is paid out in pieces, which fly to the player's magnet.
class PickupFlagsState : public Tracked {
public:
    int amount;
    int amountOneCoin; ///< Flags in a piece.
    /// The server has put these flags into the record already: the pieces fly, but carry none.
    bool booked = false;
    /// Every piece has arrived, or there was nobody to pay.
    bool picked = false;

    /// The pieces have set off.
    Event<> onPicking;

    PickupFlagsState(int amount, int amountOneCoin) : amount(amount), amountOneCoin(amountOneCoin) {}

    /// The full pieces, and then one with the rest, which may be 0.
    std::vector<int> Pieces() const;
    Routine Picking();
};
