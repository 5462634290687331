/*
 * Holds a length of time as one signed count, so sums and comparisons are exact. The `From`
 * functions share `Of`, which scales, rounds and limits; the `Total` functions give the whole
 * length in one unit, and `Days` to `Milliseconds` split it into parts.
 */
#pragma once

#include <compare>
#include <cstdint>

/// A length of time in ticks of 100 ns.
struct TimeSpan {
    static constexpr int64_t ticksPerMillisecond = 10'000;
    static constexpr int64_t ticksPerSecond = 1000 * ticksPerMillisecond;
    static constexpr int64_t ticksPerMinute = 60 * ticksPerSecond;
    static constexpr int64_t ticksPerHour = 60 * ticksPerMinute;
    static constexpr int64_t ticksPerDay = 24 * ticksPerHour;

    int64_t ticks = 0;

    /// Spans made from a number round to the nearest tick, and stop at about 10,000 years either way.
    static constexpr TimeSpan FromSeconds(double count) { return Of(count, ticksPerSecond); }
    static constexpr TimeSpan FromMinutes(double count) { return Of(count, ticksPerMinute); }
    static constexpr TimeSpan FromHours(double count) { return Of(count, ticksPerHour); }
    static constexpr TimeSpan FromDays(double count) { return Of(count, ticksPerDay); }

    constexpr double TotalSeconds() const { return double(ticks) / ticksPerSecond; }
    constexpr double TotalMinutes() const { return double(ticks) / ticksPerMinute; }
    // 90 minutes are 1.5 here, while `Hours()` gives 1 and `Minutes()` 30.
    constexpr double TotalHours() const { return double(ticks) / ticksPerHour; }
    constexpr double TotalDays() const { return double(ticks) / ticksPerDay; }

    /// The parts as a clock shows them; each has the sign of the whole.
    constexpr int Days() const { return int(ticks / ticksPerDay); }
    constexpr int Hours() const { return int(ticks / ticksPerHour % 24); }
    constexpr int Minutes() const { return int(ticks / ticksPerMinute % 60); }
    constexpr int Seconds() const { return int(ticks / ticksPerSecond % 60); }
    constexpr int Milliseconds() const { return int(ticks / ticksPerMillisecond % 1000); }

    constexpr TimeSpan operator-() const { return {-ticks}; }
    // Sums are not limited. Two spans at the bound of `Of` still fit in 64 bits, three do not.
    constexpr TimeSpan operator+(TimeSpan other) const { return {ticks + other.ticks}; }
    constexpr TimeSpan operator-(TimeSpan other) const { return {ticks - other.ticks}; }
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    static constexpr TimeSpan Of(double count, int64_t unit) {
        // A little more than the 3,652,059 days that `DateTime` covers, so a limited span still
        // reaches from one end of it to the other.
        constexpr int64_t limit = 3'660'000 * ticksPerDay;
        const double exact = count * double(unit);
        // Compared as a double first, because casting a value that does not fit is undefined. The
        // cast cuts towards zero, so the half goes away from zero: -2.6 becomes -3.1 and then -3.
        if (exact > -double(limit) && exact < double(limit))
            return {int64_t(exact + (exact < 0 ? -0.5 : 0.5))};
        // NaN fails both comparisons above and ends here as 0.
        return {exact > 0 ? limit : exact < 0 ? -limit : 0};
    }
};
