/*
 * Asks the operating system for the wall clock, the zone, a steady clock and random bits, and
 * gives times in the engine's own ticks.
 */
#include "platform/time/SystemTime.h"

#include <chrono>
#include <ctime>
#include <random>
#include <thread>

DateTime SystemTime::UtcNow() {
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::ticksPerSecond>>;
    const auto since1970 = std::chrono::floor<Ticks>(std::chrono::system_clock::now().time_since_epoch());
    return DateTime::FromUnixSeconds(0) + TimeSpan{since1970.count()};
}

TimeSpan SystemTime::UtcOffset(DateTime utc) {
    const std::time_t moment = utc.ToUnixSeconds();
    std::tm local{};
    // `tm_gmtoff` is in seconds east of UTC and includes daylight saving at that moment.
    localtime_r(&moment, &local);
    return TimeSpan::FromSeconds(double(local.tm_gmtoff));
}

double SystemTime::SteadySeconds() {
    timespec now{};
    // On Linux `CLOCK_MONOTONIC` would stand still during suspend.
    clock_gettime(CLOCK_BOOTTIME, &now);
    return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

void SystemTime::Sleep(double seconds) {
    std::this_thread::sleep_for(std::chrono::duration<double>(seconds));
}

uint64_t SystemTime::Entropy() {
    std::random_device source;
    // Each draw gives 32 bits, so two fill the seed.
    return uint64_t(source()) << 32 | source();
}
