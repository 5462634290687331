/*
 * Reads a racer's last battle from its stored text and shortens names for display.
 */
#include "naval/meta/race/Racer.h"

#include "engine/core/Strings.h"
#include "platform/Utf8.h"

namespace Tessaron {

DateTime Racer::Data::LastBattleDate() const {
    if (lastRaceStringDate.empty())
        return DateTime::Min();
    if (const auto date = FromTickDate(lastRaceStringDate))
        return *date;
    throw std::invalid_argument("the last battle of a racer is no date: " + lastRaceStringDate);
}

std::optional<DateTime> Racer::FromTickDate(std::string_view text) {
    // Text that is no number gives no date here, and `LastBattleDate` turns that into its
    // exception. It deals with an empty text before this call.
    const auto binary = Strings::ParseLong(text);
    return binary ? DateTime::FromBinary(*binary) : std::nullopt;
}

std::string Racer::ShortName(std::string_view name) {
    constexpr size_t mostLetters = 13;
    return Utf8::First(name, mostLetters);
}

} // namespace Tessaron
