/*
 * Counts a build down against a fixed end on the real clock, so a late frame delays a tick but
 * never the end. Each pass updates the time left and the boost's price before it tells the
 * listeners, who read both through `State`.
 */
#include "settlement/construction/BuildCountdown.h"

#include "engine/core/Loop.h"
#include "engine/core/Math.h"
#include "engine/core/Strings.h"
#include "settlement/construction/UpgradeInfoData.h"

namespace {

double RealNow() {
    return The<Clock>().Now(Clock::Kind::Real);
}

} // namespace

BuildCountdown::BuildCountdown(UpgradeState given, const UpgradeInfoData* level)
    : state(std::move(given)), total(state.timeLeft), end(RealNow() + total), counting(StartTask(Count())) {
    // Time spent away brings the end nearer.
    The<Loop>().onAbsence.Add(*this, [this](double seconds) { end -= seconds; });
    if (level) {
        timeSec = level->timeSec;
        state.costBoost = fullPrice = level->costBoost;
    }
}

int BuildCountdown::BoostPrice(float secondsLeft, int timeSec, int costBoost) {
    // With 150 of 300 seconds left, a price of 10 falls to 5; with 151 left it is still 6.
    return Math::CeilToInt(secondsLeft / static_cast<float>(timeSec) * static_cast<float>(costBoost));
}

TimeSpan BuildCountdown::WholeSeconds(float secondsLeft) {
    return TimeSpan::FromSeconds(std::ceil(std::max(secondsLeft, 0.f)));
}

std::string BuildCountdown::TimeText(float secondsLeft) {
    const auto left = WholeSeconds(secondsLeft);
    const char* pattern = left.TotalHours() >= 1 ? "{0:D2}:{1:D2}:{2:D2}" : "{1:D2}:{2:D2}";
    return Strings::Format(pattern, left.Hours(), left.Minutes(), left.Seconds());
}

Routine BuildCountdown::Count() {
    constexpr float over = 0.01f;
    // With 9.97 seconds left, the wait below is 0.97, so the next tick falls close to 9.
    while ((state.timeLeft = static_cast<float>(end - RealNow())) > over) {
        if (timeSec > 0)
            state.costBoost = BoostPrice(state.timeLeft, timeSec, fullPrice);
        onTick.Raise();
        // Until the next one begins. Whole waits would fall behind by a part of a frame each, and skip one.
        co_await GameSeconds(state.timeLeft - std::ceil(state.timeLeft) + 1);
    }
    onFinished.Raise();
}
