/*
 * Converts tick counts to calendar dates, other zones and other time scales, and back. The
 * calendar work is done by `std::chrono`, which counts days from 1970, so `daysBefore1970` shifts
 * between its count and this one. Zone shifts and the conversions from other epochs go through
 * `operator+`, which keeps them between `Min` and `Max`.
 */
#include "platform/time/DateTime.h"

#include <algorithm>
#include <chrono>
#include <stdexcept>

#include <fmt/format.h>

namespace {

constexpr int daysBefore1970 = 719'162;
constexpr DateTime unixEpoch{daysBefore1970 * TimeSpan::ticksPerDay, DateTime::Kind::Utc};
constexpr DateTime fileTimeEpoch{584'388 * TimeSpan::ticksPerDay, DateTime::Kind::Utc};
// `Max()` is about 3.16e18 ticks and 2^62 about 4.61e18, so the two top bits are free to carry the
// kind.
constexpr uint64_t utcBit = 1ull << 62;
constexpr uint64_t localBit = 1ull << 63;

std::chrono::year_month_day Calendar(DateTime time) {
    return std::chrono::sys_days(std::chrono::days(TimeSpan{time.ticks}.Days() - daysBefore1970));
}

bool Within(int value, int low, int high) {
    return value >= low && value <= high;
}

} // namespace

DateTime DateTime::FromParts(int year, int month, int day, int hour, int minute, int second, Kind kind) {
    const auto date = std::chrono::year(year) / month / day;
    // The raw numbers are checked besides the date, because chrono's month and day need not hold
    // more than 0 to 255, and 257 could come out as 1. `ok()` adds the length of the month.
    if (!Within(year, 1, 9999) || !Within(month, 1, 12) || !Within(day, 1, 31) || !date.ok() ||
        !Within(hour, 0, 23) || !Within(minute, 0, 59) || !Within(second, 0, 59))
        throw std::out_of_range(
            fmt::format("There is no {}-{}-{} {}:{}:{}", year, month, day, hour, minute, second));
    const int64_t days = std::chrono::sys_days(date).time_since_epoch().count() + daysBefore1970;
    return {(((days * 24 + hour) * 60 + minute) * 60 + second) * TimeSpan::ticksPerSecond, kind};
}

int DateTime::Year() const {
    return int(Calendar(*this).year());
}

int DateTime::Month() const {
    return int(unsigned(Calendar(*this).month()));
}

int DateTime::Day() const {
    return int(unsigned(Calendar(*this).day()));
}

DateTime DateTime::ToLocal(TimeSpan utcOffset) const {
    return kind == Kind::Local ? *this : DateTime{ticks, Kind::Local} + utcOffset;
}

DateTime DateTime::ToUtc(TimeSpan utcOffset) const {
    return kind == Kind::Utc ? *this : DateTime{ticks, Kind::Utc} - utcOffset;
}

int64_t DateTime::ToBinary(TimeSpan utcOffset) const {
    if (kind == Kind::Local)
        return int64_t(uint64_t(ToUtc(utcOffset).ticks) | localBit);
    return int64_t(uint64_t(ticks) | (kind == Kind::Utc ? utcBit : 0));
}

std::optional<DateTime> DateTime::FromBinary(int64_t binary, TimeSpan utcOffset) {
    const auto bits = uint64_t(binary);
    // With only the local bit set the kind is None, which `ToLocal` below takes for UTC and
    // shifts.
    const DateTime time{int64_t(bits & (utcBit - 1)), bits & utcBit ? Kind::Utc : Kind::None};
    // The 62 bits can hold more than the year 9999, but never a negative count.
    if (time > Max())
        return std::nullopt;
    return bits & localBit ? time.ToLocal(utcOffset) : time;
}

int64_t DateTime::ToFileTime() const {
    return (*this - fileTimeEpoch).ticks;
}

// Both sides are divided before they are subtracted, which rounds down before 1970 too: half a
// millisecond before it gives -1, not 0.
int64_t DateTime::ToUnixMilliseconds() const {
    return ticks / TimeSpan::ticksPerMillisecond - unixEpoch.ticks / TimeSpan::ticksPerMillisecond;
}

int64_t DateTime::ToUnixSeconds() const {
    return ticks / TimeSpan::ticksPerSecond - unixEpoch.ticks / TimeSpan::ticksPerSecond;
}

DateTime DateTime::FromFileTime(int64_t fileTime) {
    return fileTimeEpoch + TimeSpan{fileTime};
}

DateTime DateTime::FromUnixMilliseconds(int64_t milliseconds) {
    constexpr int64_t limit = Max().ticks / TimeSpan::ticksPerMillisecond;
    // Limiting the count first keeps the multiplication from overflowing.
    return unixEpoch + TimeSpan{std::clamp(milliseconds, -limit, limit) * TimeSpan::ticksPerMillisecond};
}

DateTime DateTime::FromUnixSeconds(double seconds) {
    return unixEpoch + TimeSpan::FromSeconds(seconds);
}

DateTime DateTime::operator+(TimeSpan span) const {
    // The span is limited, not the sum, so the addition cannot overflow: at worst it takes away
    // all the ticks or adds just those left up to `Max`.
    return {ticks + std::clamp(span.ticks, -ticks, Max().ticks - ticks), kind};
}
