#pragma once

#include "engine/core/Random.h"
#include "player/profile/PartShipData.h"

#include <vector>

/// The steps that every box of parts is filled by.
namespace BoxDraws {

/// 1 below the first of the rising numbers of wins, 2 below the second, and so on; 0 from the last one on.
int RankByWins(const std::vector<int>& ranks, int wins);

/// The chances in per cent that a box holds one part more than usual, and that it holds the usual number.
struct Odds {
    int oneMore = 33;
    int usual = 33;
};

/// The usual number, give or take one.
int DetermineCount(Random& random, int usual, Odds odds = {});

/// Puts one part on the stack of its kind. A new kind begins a stack at the end.
void AddOne(std::vector<PartShipData>& stacks, const std::string& kind);

} // namespace BoxDraws
