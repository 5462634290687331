/*
 * Drives a frame through its phases, freeing what has ended after each one; a resting game runs
 * three of them and moves only the calendar.
 */
#include "engine/core/Loop.h"

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"

namespace {

/// No frame takes longer. The machine slept, or somebody held the program up.
constexpr double longestHitch = 5;

} // namespace

void Loop::Frame(double seconds) {
    FreeEnded();
    auto& clock = The<Clock>();
    if (resting) {
        clock.AdvanceCalendar(seconds);
        Run(Phase::Machine);
        Run(Phase::EndOfFrame);
        Run(Phase::Save);
        return;
    }
    if (const double missed = seconds - clock.longestStep; missed > longestHitch) {
        clock.AdvanceCalendar(missed);
        onAbsence.Raise(missed);
        // With a `longestStep` of 0.25, a frame of 60 seconds moves the calendar by 59.75 and
        // plays on for 0.25.
        seconds -= missed;
    }
    clock.Advance(seconds);
    for (size_t phase = 0; phase < phases.size(); ++phase)
        Run(static_cast<Phase>(phase));
}

void Loop::Rest(bool now) {
    if (std::exchange(resting, now) == now)
        return;
    const DateTime time = The<Clock>().UtcNow();
    if (now)
        restsSince = time;
    onPause.Raise(now);
    // A calendar that was set back meanwhile counts as no absence.
    if (!now && time > restsSince)
        onAbsence.Raise((time - restsSince).TotalSeconds());
}

void Loop::Run(Phase phase) {
    On(phase).Raise();
    FreeEnded();
}
