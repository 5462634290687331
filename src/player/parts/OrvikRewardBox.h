#pragma once

#include "player/profile/PartShipData.h"

class Random;

/// A handful of upgrade parts, drawn when the box is made. Boxes made in the same millisecond draw alike.
class OrvikRewardBox {
public:
    /// A lost fight has the smaller boxes; all others are of one size.
    enum Type : int { Loss = 0, Win = 1, Bought = 3, QuestChest = 4 };

    /// One stack for each kind drawn, in the order of the first draws.
    std::vector<PartShipData> parts;

    /// Throws `std::out_of_range` for a rank that no box has. `repeat` has no effect.
    OrvikRewardBox(int type, int rank, int repeat = 0);
    /// A box of exactly that many parts.
    static OrvikRewardBox WithCount(int count);

    static int GetRank(int fightWin);
    /// Three or four of the stacks, shuffled.
    static std::vector<PartShipData> RandomizeParts(std::vector<PartShipData> parts);

private:
    OrvikRewardBox() = default;
    void AddRandomParts(int count, Random& random);
};
