#pragma once

#include "platform/time/DateTime.h"

#include <array>
#include <cstddef>

/// All the time there is. The loop moves it on, by the wall in a window and by a fixed step without one,
/// so "real" time too is as fast and as repeatable as the run.
class Clock {
public:
    enum class Kind { Game, Unscaled, Real, Frames };
    static constexpr size_t kinds = 4;

    /// How fast game time passes; 0 pauses.
    float timeScale = 1;
    /// After a longer hitch the game goes on from where it was, instead of jumping.
    double longestStep = 0.1;
    TimeSpan utcOffset;

    void Advance(double realSeconds);
    /// The same for the calendar alone, while the game stands still.
    void AdvanceCalendar(double realSeconds);

    double Now(Kind kind) const { return now[static_cast<size_t>(kind)]; }
    /// By how much that clock moved in this frame.
    double Step(Kind kind) const { return step[static_cast<size_t>(kind)]; }
    /// Forgives the rounding that sums of steps collect.
    bool Reached(Kind kind, double moment) const { return Now(kind) >= moment - 1e-6; }

    float Time() const { return static_cast<float>(Now(Kind::Game)); }
    float Delta() const { return static_cast<float>(Step(Kind::Game)); }
    float SmoothDelta() const { return static_cast<float>(smoothStep) * timeScale; }
    float UnscaledTime() const { return static_cast<float>(Now(Kind::Unscaled)); }
    float UnscaledDelta() const { return static_cast<float>(Step(Kind::Unscaled)); }
    /// Seconds since the start, hitches included, but not what passed while the game stood still.
    float RealTime() const { return static_cast<float>(Now(Kind::Real)); }
    int64_t Frame() const { return static_cast<int64_t>(Now(Kind::Frames)); }

    /// Unless set, the calendar starts at the same noon in every run.
    DateTime UtcNow() const { return utc; }
    DateTime LocalNow() const { return utc.ToLocal(utcOffset); }
    /// Local time minus UTC at another moment: clocks may have been put forward or back since.
    TimeSpan OffsetAt(DateTime moment) const;
    /// A calendar that follows the machine's keeps the difference from then on.
    void SetUtc(DateTime time);
    /// From now on the calendar is the machine's.
    void FollowSystem();

private:
    std::array<double, kinds> now{};
    std::array<double, kinds> step{};
    double smoothStep = 0;
    DateTime utc = DateTime::FromParts(2026, 5, 15, 12, 0, 0, DateTime::Kind::Utc);
    bool followsSystem = false;
    TimeSpan aheadOfSystem;
};
