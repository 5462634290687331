#pragma once

/// Keeps a battle close: an enemy that is ahead gathers its people more slowly, one that is behind faster. It
/// also gives the battle a calm start and a calmer end.
class Waves {
public:
    struct Colony {
        int standingWalls = 0;
        int lostHouses = 0;
    };

    /// `top` is the slowest factor of gathering, `startRate` the people a second that a colony makes.
    Waves(float top, float startRate);

    /// Each is asked once a second, with the value in force and the seconds since the battle began.
    float NextRate(float rate, float elapsed) const;
    float NextFactor(float factor, float elapsed, Colony first, Colony second) const;

private:
    float top, minimal;
    float startRate;
};
