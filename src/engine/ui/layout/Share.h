#pragma once

#include <span>
#include <vector>

/// What one of several neighbours asks of the length that they share.
struct Claim {
    float wished = 0;
    float least = 0; ///< Below this it looks bad,
    float min = 0;   ///< and below this it never goes.
    float grow = 0;
};

/// Room to spare goes to those that grow, counted from their `min`. Where it lacks, all give way as they can.
std::vector<float> Share(std::span<const Claim> claims, float room);
