#pragma once

#include "naval/debug/ships/OpenSea.h"

namespace Tessaron {

/// Watches one life of a ship of `First`, and notes what it does.
class ShipWitness final : public Tracked {
public:
    /// The ship may mend `companion`, and hurt or take `enemy`; it may also strike at the far shore.
    ShipWitness(const OpenSea& sea, Ref<BaseShip> ship, Ref<BaseShip> enemy, Ref<BaseShip> companion);

    /// From now on it notes only the sinking, so that what the scene does to the enemy is not put down to the
    /// ship.
    void LookAway() { watching.reset(); }

    bool Sailed() const { return sailed; }
    bool Fought() const { return fought; }
    bool Sank() const { return sank; }
    /// Whether one of its cannons has fired twice; true for a ship without any.
    bool Reloaded() const;

private:
    Routine Watch();
    void CountShots();

    Ref<BaseShip> ship, enemy, companion;
    bool sailed = false, fought = false, sank = false;
    bool struckLast = false; ///< The last hit on the enemy was this ship's.
    std::vector<int> shots;
    Task watching;
};

} // namespace Tessaron
