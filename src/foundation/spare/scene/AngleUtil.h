#pragma once

#include <cmath>

/// For angles of 0…360 degrees.
namespace AngleUtil {

inline float GetAnglesAbsDiff(float a1, float a2) {
    const float difference = std::abs(a1 - a2);
    return difference > 180 ? 360 - difference : difference;
}

/// The shortest turn from `a1` to `a2`; half a turn is positive.
inline float GetAnglesDiff(float a1, float a2) {
    const float difference = a1 - a2;
    const bool backwards = difference < -180 || (difference > 0 && difference < 180);
    return backwards ? -GetAnglesAbsDiff(a1, a2) : GetAnglesAbsDiff(a1, a2);
}

} // namespace AngleUtil
