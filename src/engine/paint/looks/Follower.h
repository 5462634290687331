#pragma once

#include "engine/tweens/Easing.h"

/// A number that eases after the goal it is asked with, in unscaled time. Where it was not asked for a while,
/// as when its control was hidden, it is at the goal at once.
class Follower {
public:
    float Follow(float nextGoal, float seconds, Easing easing = Ease::QuadOut);

private:
    float value = 0, from = 0, goal = 0;
    double since = 0;
    int64_t lastFrame = -100;
};

/// How far something that happened has played out, in unscaled time.
class Moment {
public:
    void Happen();
    /// 0…1; 1 also before it first happened.
    float Progress(float seconds) const;
    /// How far aside stands what has shaken its head since then, in pixels.
    float HeadShake() const;

private:
    double at = -1e9;
};
