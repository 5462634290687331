/*
 * Moves four clocks and a calendar on by the length of one frame. The calendar gets the full
 * length, or asks the machine if it follows that.
 */
#include "platform/time/Clock.h"

#include "platform/time/SystemTime.h"

#include <algorithm>
#include <cmath>
#include <utility>

void Clock::Advance(double realSeconds) {
    const double unscaled = std::min(realSeconds, longestStep);
    // `Frame()` does not count this frame yet, so 0 means there is nothing to average. Later steps
    // pull by a fifth: 0.010 and then 0.020 give 0.012.
    smoothStep = Frame() == 0 ? unscaled : std::lerp(smoothStep, unscaled, 0.2);
    // In the order of `Kind`: a hitch of 0.5 s at `timeScale` 2 gives 0.2, 0.1, 0.5 and 1.
    step = {unscaled * timeScale, unscaled, realSeconds, 1};
    for (size_t i = 0; i < kinds; ++i)
        now[i] += step[i];
    AdvanceCalendar(realSeconds);
}

void Clock::AdvanceCalendar(double realSeconds) {
    if (followsSystem)
        FollowSystem();
    else
        utc += TimeSpan::FromSeconds(realSeconds);
}

void Clock::SetUtc(DateTime time) {
    const auto before = std::exchange(utc, time.ToUtc(utcOffset));
    if (followsSystem)
        aheadOfSystem = aheadOfSystem + (utc - before);
}

TimeSpan Clock::OffsetAt(DateTime moment) const {
    return followsSystem ? SystemTime::UtcOffset(moment.ToUtc(utcOffset)) : utcOffset;
}

void Clock::FollowSystem() {
    followsSystem = true;
    utc = SystemTime::UtcNow() + aheadOfSystem;
    utcOffset = SystemTime::UtcOffset(utc);
}
