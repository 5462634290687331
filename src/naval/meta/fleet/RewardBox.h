#pragma once

#include "player/profile/PartShipData.h"

#include <vector>

namespace Tessaron {

/// A handful of ship parts, drawn when the box is made. Boxes made in the same second draw alike.
class RewardBox {
public:
    /// A `RankSplit` box holds as many parts as its rank says, half of them rare.
    enum Type : int { Wooden = 0, Metal = 1, RankSplit = 3, Turret = 4 };

    /// One stack for each kind drawn, in the order of the first draws.
    std::vector<PartShipData> parts;

    /// A box of an unknown type is empty, and a rank without a row takes the nearest row. A turret box holds
    /// `repeat` times what a metal one does.
    RewardBox(int type, int rank, int repeat = 0);

    static int GetRank(int fightWin);
};

} // namespace Tessaron
