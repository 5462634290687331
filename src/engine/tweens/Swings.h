#pragma once

#include "engine/tweens/Tween.h"

/// How far a punch has swung out after the share `way` of its time: 1 at most, 0 at both ends.
float PunchAt(float way, float seconds, int vibrato, float elasticity);

/// The jolts of one shake. They come from a generator of their own.
class ShakePath {
public:
    ShakePath(float seconds, const ShakeStyle& style, int seed);

    /// The offset after that share of the time; zero at both ends.
    Vec3 At(float way) const;

private:
    std::vector<Vec3> points;
};
