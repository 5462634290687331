/*
 * Checks that a calendar put an hour ahead of the machine's keeps that lead after the next
 * `Advance`.
 */
#include "platform/time/Clock.h"

#include "platform/time/SystemTime.h"

#include <doctest/doctest.h>

TEST_CASE("a calendar that follows the machine's stays ahead of it once it was put forward") {
    Clock clock;
    clock.FollowSystem();
    clock.SetUtc(clock.UtcNow() + TimeSpan::FromMinutes(60));
    clock.Advance(0.01);
    const TimeSpan ahead = clock.UtcNow() - SystemTime::UtcNow();
    // The wide bounds allow for time passing between the readings.
    CHECK(ahead > TimeSpan::FromMinutes(50));
    CHECK(ahead < TimeSpan::FromMinutes(70));
}
