#pragma once

#include "engine/core/Event.h"
#include "platform/time/DateTime.h"

#include <array>

/// The steps of a frame, in their order.
enum class Phase {
    Machine, ///< What window, network and calendar have to tell. With the last two, all that a resting game
             ///< does.
    Input,
    Update,
    Routines,
    Timers,
    Tweens,
    Clips,
    Effects,
    LateUpdate,
    Draw,
    EndOfFrame,
    Save
};

/// The one game loop. It knows no system: each adds itself to its phase when it is first used.
class Loop {
public:
    Event<bool> onFocus;
    /// The game was put aside, or is taken up again.
    Event<bool> onPause;
    /// The game goes on after it stood still for that many seconds of the calendar: it rested, or the whole
    /// machine slept. The player finds it as he left it, and what keeps to the calendar catches up.
    Event<double> onAbsence;
    Event<> onQuit;

    Event<>& On(Phase phase) { return phases[static_cast<size_t>(phase)]; }

    /// Moves the clock on by that many real seconds and runs all phases.
    void Frame(double seconds);

    /// Puts the game aside after this frame, or takes it up with the next. While it rests, its clock stands
    /// still.
    void Rest(bool now);
    bool IsResting() const { return resting; }

    /// Asks the program to end after this frame.
    void Quit() { quitting = true; }
    bool Quitting() const { return quitting; }

private:
    void Run(Phase phase);

    std::array<Event<>, static_cast<size_t>(Phase::Save) + 1> phases;
    bool quitting = false;
    bool resting = false;
    DateTime restsSince;
};
