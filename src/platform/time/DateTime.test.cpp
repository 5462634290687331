/*
 * Pins down how `DateTime` converts to and from ticks, Unix and file time, ISO text, patterns and
 * the binary form, with the ends of the range and malformed text among the cases.
 */
#include "platform/time/DateTime.h"

#include <doctest/doctest.h>

namespace {
using Kind = DateTime::Kind;
// Negative and not a whole hour, so that both the sign and the minutes of an offset have to come
// out right.
constexpr auto offset = TimeSpan::FromHours(-3.5);
} // namespace

TEST_CASE("a date knows its parts and its place on the other scales") {
    const auto time = DateTime::FromParts(2024, 2, 29, 13, 5, 9, Kind::Utc);
    CHECK(time.ticks == 638'448'087'090'000'000);
    CHECK(time.Format("MM/dd/yyyy HH:mm:ss") == "02/29/2024 13:05:09");
    CHECK(time.ToUnixSeconds() == 1'709'211'909);
    CHECK(DateTime::FromUnixMilliseconds(1'709'211'909'000) == time);
    CHECK(DateTime::FromParts(1970, 1, 1).ToFileTime() == 116'444'736'000'000'000);
    CHECK((time.Date() + TimeSpan::FromDays(1)).Format("yyyy-MM-dd HH") == "2024-03-01 00");
    // Limited twice: the span stops at its own bound, then the sum at the last tick of the year
    // 9999.
    CHECK((time + TimeSpan::FromDays(1e30)).ToIso({}) == "9999-12-31T23:59:59.9999999Z");
}

TEST_CASE("ISO text keeps fraction and kind, and other zones become local time") {
    for (std::string text : {"0001-01-01T00:00:00", "2026-03-01T09:15:30Z", "2026-03-01T09:15:30.12-03:30"})
        CHECK(DateTime::ParseIso(text, offset).value().ToIso(offset) == text);
    // 01:00 at +02:00 is 23:00 UTC on the day before, and 19:30 at -03:30. The digits after the
    // seventh are dropped.
    CHECK(DateTime::ParseIso("2026-03-01T01:00:00.123456789+02:00", offset).value().ToFullIso(offset) ==
          "2026-02-28T19:30:00.1234567-03:30");
    CHECK(DateTime::ParseIso("2026-03-01", offset).value().ToFullIso(offset) ==
          "2026-03-01T00:00:00.0000000");
}

TEST_CASE("text that is no time is refused") {
    for (auto text : {"", "soon", "2025-02-29", "0000-01-01", "2026-03-01T24:00:00", "2026-03-01T09:15:30+1",
                      "2026-03-01T09:15:30Zz"})
        CHECK_MESSAGE(!DateTime::ParseIso(text, offset), text);
    CHECK(DateTime::Parse("2026-03-01 09:15:30", "yyyy-MM-dd HH:mm:ss") ==
          DateTime::FromParts(2026, 3, 1, 9, 15, 30));
    // A symbol wants exactly as many digits as it has letters.
    CHECK(!DateTime::Parse("2026-3-1 09:15:30", "yyyy-MM-dd HH:mm:ss"));
    // The pattern matches, but a space is left over.
    CHECK(!DateTime::Parse("2026-03-01 ", "yyyy-MM-dd"));
}

TEST_CASE("the binary form keeps the kind, and a local moment across a change of zone") {
    const auto utc = DateTime::FromParts(2026, 3, 1, 12, 0, 0, Kind::Utc);
    CHECK(utc.ToBinary() == utc.ticks + (1ll << 62));
    CHECK(DateTime::FromBinary(utc.ToBinary()).value().kind == Kind::Utc);
    // The local reading is 08:30, and what is stored is 12:00 UTC. Two hours ahead of UTC that
    // reads 14:00.
    const auto stored = utc.ToLocal(offset).ToBinary(offset);
    const auto abroad = TimeSpan::FromHours(2);
    CHECK(DateTime::FromBinary(stored, abroad).value().ToIso(abroad) == "2026-03-01T14:00:00+02:00");
    // All 62 bits for ticks are set, which lies beyond `Max()`.
    CHECK(!DateTime::FromBinary((1ll << 62) - 1));
}
