/*
 * Works out bread, wood and new settlers from the seconds away; Bread and Wood share one formula,
 * rounded down and never below 0.
 */
#include "settlement/state/OfflineGains.h"

#include "engine/core/Math.h"

#include <algorithm>

namespace OfflineGains {

namespace {

constexpr int loavesPerMinute = 4, logsPerMinute = 3;
constexpr int citizensAfterAbsence = 12;
constexpr float leastSecondsForSettlers = 80;

int Made(double seconds, int perMinute, float speed) {
    const auto minutes = static_cast<float>(seconds / 60);
    return std::max(0, Math::FloorToInt(speed * (static_cast<float>(perMinute) * minutes)));
}

} // namespace

int Bread(double secondsAway, int farmers, int bakers, float fieldSpeed, float millSpeed) {
    // The scarcer trade sets the rate: 3 farmers and 2 bakers make 8 a minute, so 10 minutes at
    // speed 1.5 give 120.
    return Made(secondsAway, std::min(farmers, bakers) * loavesPerMinute, fieldSpeed * millSpeed);
}

int Wood(double secondsAway, int woodcutters, float campSpeed) {
    return Made(secondsAway, woodcutters * logsPerMinute, campSpeed);
}

int Settlers(double secondsAway, int citizens) {
    // Exactly 80 seconds bring nobody; after a longer absence 9 citizens are joined by 3.
    return secondsAway > leastSecondsForSettlers ? std::max(0, citizensAfterAbsence - citizens) : 0;
}

} // namespace OfflineGains
