/*
 * Writes times as text and reads them back, by pattern or as ISO text. Both directions share one
 * table of symbols, and `Parts` holds the numbers in the order of that table, which is also the
 * order `FromParts` takes them in. `ParseIso` tries its optional pieces one after another, relying
 * on a failed `Scanner` step to leave the text alone. `Assemble` then turns a date that does not
 * exist into an empty result.
 */
#include <array>
#include <stdexcept>

#include <fmt/format.h>

#include "platform/time/DateTime.h"

namespace {

// Case matters: `MM` is the month and `mm` the minute. Reordering these breaks `Format`, `Parse`
// and `Assemble`.
constexpr std::array<std::string_view, 6> symbols{"yyyy", "MM", "dd", "HH", "mm", "ss"};
using Parts = std::array<int, symbols.size()>;

std::optional<size_t> SymbolAtStart(std::string_view pattern) {
    for (size_t index = 0; index < symbols.size(); ++index)
        if (pattern.starts_with(symbols[index]))
            return index;
    return std::nullopt;
}

/// Eats a text from the front. A step that fails eats nothing.
struct Scanner {
    std::string_view rest;

    bool Take(char wanted) {
        const bool found = rest.starts_with(wanted);
        // `found` counts as 0 or 1 characters.
        rest.remove_prefix(found);
        return found;
    }

    bool TakeDigits(size_t count, int& value) {
        // If the rest is all digits the search gives `npos`, which is not below `count`.
        if (rest.size() < count || rest.find_first_not_of("0123456789") < count)
            return false;
        value = 0;
        for (char digit : rest.substr(0, count))
            value = value * 10 + (digit - '0');
        rest.remove_prefix(count);
        return true;
    }

    bool TakePattern(std::string_view pattern, Parts& parts) {
        // Works on a copy, so a mismatch halfway leaves the text where it was. Numbers read before
        // the mismatch do stay in `parts`.
        Scanner ahead = *this;
        while (!pattern.empty()) {
            const auto symbol = SymbolAtStart(pattern);
            const size_t length = symbol ? symbols[*symbol].size() : 1;
            if (!(symbol ? ahead.TakeDigits(length, parts[*symbol]) : ahead.Take(pattern.front())))
                return false;
            pattern.remove_prefix(length);
        }
        *this = ahead;
        return true;
    }

    TimeSpan TakeFraction() {
        TimeSpan fraction;
        int64_t worth = TimeSpan::ticksPerSecond;
        // The first digit is worth 1,000,000 ticks and the seventh 1; after that `worth` is 0, so
        // more digits are eaten but add nothing. "12" gives 1,200,000 ticks.
        for (int digit = 0; TakeDigits(1, digit);)
            fraction.ticks += digit * (worth /= 10);
        return fraction;
    }
};

std::optional<DateTime> Assemble(const Parts& parts) {
    try {
        return DateTime::FromParts(parts[0], parts[1], parts[2], parts[3], parts[4], parts[5]);
    } catch (const std::out_of_range&) {
        return std::nullopt;
    }
}

// Takes "+02", "+0230" and "+02:30". The scanner is a copy, so the caller's does not move.
std::optional<TimeSpan> ParseOffset(Scanner text) {
    const int sign = text.Take('+') ? 1 : text.Take('-') ? -1 : 0;
    int hours = 0, minutes = 0;
    if (!sign || !text.TakeDigits(2, hours))
        return std::nullopt;
    // After a colon the minutes are required, so "+02:" is refused.
    if ((text.Take(':') || !text.rest.empty()) && !text.TakeDigits(2, minutes))
        return std::nullopt;
    if (!text.rest.empty() || hours > 14 || minutes > 59)
        return std::nullopt;
    return TimeSpan::FromMinutes(sign * (hours * 60 + minutes));
}

std::string Zone(DateTime::Kind kind, TimeSpan offset) {
    if (kind != DateTime::Kind::Local)
        return kind == DateTime::Kind::Utc ? "Z" : "";
    // Hours and minutes each carry the sign of the span, so it is written once and then dropped:
    // -3.5 hours has the parts -3 and -30 and gives "-03:30".
    return fmt::format("{}{:02}:{:02}", offset.ticks < 0 ? '-' : '+', std::abs(offset.Hours()),
                       std::abs(offset.Minutes()));
}

std::string WithFraction(DateTime time) {
    return fmt::format("{}.{:07}", time.Format("yyyy-MM-ddTHH:mm:ss"), time.ticks % TimeSpan::ticksPerSecond);
}

} // namespace

std::string DateTime::Format(std::string_view pattern) const {
    const Parts parts{Year(), Month(), Day(), Hour(), Minute(), Second()};
    std::string text;
    while (!pattern.empty()) {
        const auto symbol = SymbolAtStart(pattern);
        const size_t length = symbol ? symbols[*symbol].size() : 1;
        // A number is padded to the length of its symbol, so month 2 becomes "02" for `MM`.
        text += symbol ? fmt::format("{:0{}}", parts[*symbol], length) : std::string(1, pattern.front());
        pattern.remove_prefix(length);
    }
    return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view pattern) {
    Scanner scanner{text};
    // What the pattern leaves out counts as the first of January of the year 1, at midnight: zeros
    // would be no valid date.
    Parts parts{1, 1, 1};
    return scanner.TakePattern(pattern, parts) && scanner.rest.empty() ? Assemble(parts) : std::nullopt;
}

std::string DateTime::ToFullIso(TimeSpan utcOffset) const {
    return WithFraction(*this) + Zone(kind, utcOffset);
}

std::string DateTime::ToIso(TimeSpan utcOffset) const {
    std::string text = WithFraction(*this);
    // The fraction is still there with its point, so this cannot eat zeros of the seconds:
    // "30.1200000" becomes "30.12" and "30.0000000" becomes "30.", which then loses the point.
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.'))
        text.pop_back();
    return text + Zone(kind, utcOffset);
}

std::optional<DateTime> DateTime::ParseIso(std::string_view text, TimeSpan utcOffset) {
    Scanner scanner{text};
    Parts parts{};
    if (!scanner.TakePattern("yyyy-MM-dd", parts))
        return std::nullopt;
    // The time is optional. If a "T" starts no valid time it stays in the scanner, and
    // `ParseOffset` refuses it at the end.
    const bool hasTime = scanner.TakePattern("THH:mm", parts) || scanner.TakePattern(" HH:mm", parts);
    const bool hasFraction = hasTime && scanner.TakePattern(":ss", parts) && scanner.Take('.');
    auto time = Assemble(parts);
    if (time && hasFraction)
        *time += scanner.TakeFraction();
    if (!time || scanner.rest.empty())
        return time;
    if (scanner.rest == "Z")
        return DateTime{time->ticks, Kind::Utc};
    const auto offset = ParseOffset(scanner);
    if (!offset)
        return std::nullopt;
    // Goes from the text's zone to the caller's in one shift: 10:00+03:00 read with an offset of
    // one hour moves by -2 hours, to 08:00 local.
    return DateTime{time->ticks, Kind::Local} + (utcOffset - *offset);
}
