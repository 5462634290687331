#pragma once

#include <utility>
#include <vector>

/// Keeps a battle close: an enemy that is ahead gathers its people more slowly, one that is behind faster. It
/// also gives the battle a calm start and a calmer end.
class Waves {
public:
    struct Colony {
        int standingWalls = 0; ///< At sea, its cannons.
        int lostHouses = 0;
    };

    /// What differs between the kinds of battle.
    struct Rules {
        float endingShare; ///< Of the people that a colony made at the start.
        /// In a deadlock the factor swings to and fro, so that one side gets through: until that second it
        /// is that share of its minimum.
        std::vector<std::pair<float, float>> swings;
        float lastSwing;
        bool (*isDeadlock)(Colony first, Colony second);
    };

    static Rules OnLand();

    /// `top` is the slowest factor of gathering, `startRate` the people a second that a colony makes.
    Waves(float top, float startRate, Rules rules = OnLand());

    /// Each is asked once a second, with the value in force and the seconds since the battle began.
    float NextRate(float rate, float elapsed) const;
    float NextFactor(float factor, float elapsed, Colony first, Colony second) const;

private:
    float DeadlockShare(float elapsed) const;

    Rules rules;
    float top, minimal;
    float startRate;
};
