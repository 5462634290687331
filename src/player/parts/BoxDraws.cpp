/*
 * Turns wins into a rank, varies a box's size and stacks its parts.
 */
#include "player/parts/BoxDraws.h"

#include "engine/core/Find.h"

namespace BoxDraws {

// With ranks 20 and 50, 19 wins give 1, 20 give 2 and 50 give 0.
int RankByWins(const std::vector<int>& ranks, int wins) {
    const auto above = std::ranges::upper_bound(ranks, wins);
    return above == ranks.end() ? 0 : static_cast<int>(above - ranks.begin()) + 1;
}

int DetermineCount(Random& random, int usual, Odds odds) {
    const int draw = random.Range(0, 100);
    // By default 0 to 32 adds one, 33 to 65 keeps the number, and 66 to 99 takes one off.
    return draw < odds.oneMore ? usual + 1 : draw < odds.oneMore + odds.usual ? usual : usual - 1;
}

void AddOne(std::vector<PartShipData>& stacks, const std::string& kind) {
    if (auto* stack = FindBy(stacks, &PartShipData::ID, kind))
        ++stack->Count;
    else
        stacks.push_back({kind, 1});
}

} // namespace BoxDraws
