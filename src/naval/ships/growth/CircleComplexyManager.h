#pragma once

#include "player/profile/GroupUnitInfo.h"
#include "progression/difficulty/CircleCounter.h"

namespace Tessaron {

/// Balances the opponent's ships against the player's, and counts the battles of shun, frig and kamikaze.
class CircleComplexyManager : public CircleCounter {
public:
    using Units = std::vector<GroupUnitInfo::Unit>;

    CircleComplexyManager();
    static CircleComplexyManager& My();

    /// The player has raised that slot, so its count starts anew.
    void UpgradeSlot(std::string_view typeSlot, const std::string& kindShip);

    /// A count of 2 raises a rank, and one of 0 lowers it.
    void UpRank(GroupUnitInfo::Unit* unit, const std::string& kindShip) const;
    void UpgradeUnits(Units& units) const;

    /// Rewrites the ranks of the opponent's ships, `unitsP2`, from the best of the player's.
    void EqualShips(const Units& unitsP1, Units& unitsP2, int sequenceDefeat,
                    int numStepCircleOfBattle) const;
};

} // namespace Tessaron
