/*
 * Turns a player's rank into a percentage, the band, and draws a bot's habits with it. The braces
 * evaluate in order, so moving or adding a draw changes the bots that a seed gives.
 */
#include "naval/combat/bot/Temperament.h"

namespace Tessaron {

int Temperament::BandOf(int rank) {
    constexpr std::pair<int, int> bandBelow[] = {{2000, 40}, {4000, 35}, {8000, 25}, {20'000, 12}};
    constexpr int bandAtABorder = 10;
    // A rank of 3999 gets 35, 4000 itself gets 10, and 4001 gets 25.
    for (const auto& [border, band] : bandBelow)
        if (rank <= border)
            return rank == border ? bandAtABorder : band;
    return rank <= 40'000 ? 4 : 2;
}

Temperament Temperament::Draw(int rank, Random& random) {
    const int band = BandOf(rank);
    const auto base = [&](float spread, float leastShare, float mostShare) {
        return BaseConditionBot{{-spread, spread}, random.Range(leastShare, mostShare)};
    };
    const auto careless = [&] { return band > random.Range(0, 100); };
    // A band of 40 draws from 0 to 14 and a band of 2 from 0 to 299, so the special values 0 and 2
    // are rarer with a low band.
    return {.tacticShips = random.Range(0, 600 / band),
            .kamikazeCondition = {base(0.25f, 0.8f, 1), random.Range(1, 2)},
            .pyroCondition = {base(2, 0.8f, 1), random.Range(1, 2)},
            .repaierCondition = {base(0.1f, 0.8f, 1), random.Range(1, 3)},
            .frigCondition = {base(2, 0.1f, 0.4f), careless()},
            .linkorCondition = {base(0.1f, 0.1f, 0.4f), careless()},
            .ramCondition = {base(0.1f, 0.4f, 0.6f), careless()},
            .occupierCondition = {base(0.1f, 0.6f, 1), careless()},
            .shunCondition = {base(0.2f, 0.8f, 1), careless()}};
}

} // namespace Tessaron
