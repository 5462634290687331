#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "platform/time/TimeSpan.h"

/// A reading of a wall clock, in ticks of 100 ns since the year 1 began, and which clock it was.
/// Comparing and subtracting look at the readings only: bring both sides to one kind first.
struct DateTime {
    enum class Kind : uint8_t { None, Utc, Local };

    int64_t ticks = 0;
    Kind kind = Kind::None;

    static constexpr DateTime Min() { return {}; }
    /// The last tick of the year 9999. Sums stop here and at `Min`.
    static constexpr DateTime Max() { return {3'652'059 * TimeSpan::ticksPerDay - 1}; }

    /// Throws `std::out_of_range` for a day or a time of day that does not exist.
    static DateTime FromParts(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                              Kind kind = Kind::None);

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    int Millisecond() const { return TimeOfDay().Milliseconds(); }
    TimeSpan TimeOfDay() const { return {ticks % TimeSpan::ticksPerDay}; }
    /// The midnight that began this day.
    DateTime Date() const { return *this - TimeOfDay(); }

    /// A time without a kind is taken to be of the other kind.
    DateTime ToLocal(TimeSpan utcOffset) const;
    DateTime ToUtc(TimeSpan utcOffset) const;

    /// "2026-03-01T09:15:30.12Z": the fraction without trailing zeros, then "Z", the offset or nothing, by
    /// kind.
    std::string ToIso(TimeSpan utcOffset) const;
    /// The same with all seven digits of the fraction.
    std::string ToFullIso(TimeSpan utcOffset) const;
    /// "Z" gives a UTC time, an offset the local time of that moment, neither a time without a kind.
    static std::optional<DateTime> ParseIso(std::string_view text, TimeSpan utcOffset);

    /// In a pattern `yyyy MM dd HH mm ss` stand for digits, and everything else for itself.
    std::string Format(std::string_view pattern) const;
    static std::optional<DateTime> Parse(std::string_view text, std::string_view pattern);

    /// The ticks with bit 62 set for UTC or bit 63 for local. A local time is stored as its UTC moment.
    int64_t ToBinary(TimeSpan utcOffset = {}) const;
    static std::optional<DateTime> FromBinary(int64_t binary, TimeSpan utcOffset = {});

    /// Ticks since 1601, and time since 1970. These count from the reading: use them with UTC times.
    int64_t ToFileTime() const;
    int64_t ToUnixMilliseconds() const;
    int64_t ToUnixSeconds() const;
    static DateTime FromFileTime(int64_t fileTime);
    static DateTime FromUnixMilliseconds(int64_t milliseconds);
    static DateTime FromUnixSeconds(double seconds);

    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
    TimeSpan operator-(DateTime other) const { return {ticks - other.ticks}; }
    bool operator==(const DateTime& other) const { return ticks == other.ticks; }
    auto operator<=>(const DateTime& other) const { return ticks <=> other.ticks; }
};
