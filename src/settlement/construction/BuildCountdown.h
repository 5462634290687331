#pragma once

#include "engine/time/RoutineTask.h"
#include "settlement/construction/UpgradeState.h"

struct UpgradeInfoData;

/// Counts a running build down in real time, once a second from the next frame on, and lowers the price of
/// its boost. Builders work on while the game stands still. It only shows what the server has on record:
/// letting go of it ends nothing but the counting.
class BuildCountdown : public Tracked {
public:
    Event<> onTick;
    /// Once. For a build that has no time left, it is the only event.
    Event<> onFinished;

    /// Without a level the price stays as it is.
    BuildCountdown(UpgradeState state, const UpgradeInfoData* level);

    /// As of the last tick.
    const UpgradeState& State() const { return state; }
    /// The share of the time with which the countdown began that has passed.
    float Progress() const { return total > 0 ? 1 - state.timeLeft / total : 1; }

    /// The share of the full price that is left of the time, rounded up.
    static int BoostPrice(float secondsLeft, int timeSec, int costBoost);
    /// As it is shown: a second that has begun counts.
    static TimeSpan WholeSeconds(float secondsLeft);
    /// Such as "02:58", with the hours before it from one hour on.
    static std::string TimeText(float secondsLeft);

private:
    Routine Count();

    UpgradeState state;
    float total;
    int timeSec = 0, fullPrice = 0;
    double end; ///< In real time.
    Task counting;
};
