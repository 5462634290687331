/*
 * Splits a length among claims in one of three bands. From the sum of the wishes upwards, the
 * growing claims take the surplus; below that, the claims move together between wish and least,
 * and further down between least and min. The fields are passed as member pointers, so that one
 * routine serves both lower bands.
 */
#include "engine/ui/layout/Share.h"

#include "engine/core/Math.h"

namespace {

using Length = float Claim::*;

float Sum(std::span<const Claim> claims, Length length) {
    float sum = 0;
    for (const auto& claim : claims)
        sum += claim.*length;
    return sum;
}

std::vector<float> Between(std::span<const Claim> claims, Length low, Length high, float room) {
    // One fraction serves all claims: lows 20 and 40, highs 40 and 60 and a room of 80 give (80 -
    // 60) / (100 - 60) = 0.5, thus 30 and 50.
    const float share = Math::InverseLerp(Sum(claims, low), Sum(claims, high), room);
    std::vector<float> lengths;
    for (const auto& claim : claims)
        lengths.push_back(Math::Lerp(claim.*low, claim.*high, share));
    return lengths;
}

// One whose share would be less than its wish keeps the wish, and the others share again.
std::vector<float> Grown(std::vector<Claim> claims, float room) {
    // Each further pass follows one in which a claim stopped growing, so the loop ends. Room 100,
    // wishes 60 and 20, min 0 and equal growth: 50 is too little for the first, which keeps 60,
    // and the second gets 40.
    for (;;) {
        float rest = room;
        for (const auto& claim : claims)
            rest -= claim.grow > 0 ? claim.min : claim.wished;
        // This is 0 when no claim grows, and then nothing is divided by it.
        const float shares = Sum(claims, &Claim::grow);

        std::vector<float> lengths;
        bool fits = true;
        for (auto& claim : claims) {
            lengths.push_back(claim.grow > 0 ? claim.min + rest * claim.grow / shares : claim.wished);
            if (lengths.back() < claim.wished) {
                claim.grow = 0;
                fits = false;
            }
        }
        if (fits)
            return lengths;
    }
}

} // namespace

std::vector<float> Share(std::span<const Claim> claims, float room) {
    if (room >= Sum(claims, &Claim::wished))
        return Grown({claims.begin(), claims.end()}, room);
    if (room >= Sum(claims, &Claim::least))
        return Between(claims, &Claim::least, &Claim::wished, room);
    return Between(claims, &Claim::min, &Claim::least, room);
}
