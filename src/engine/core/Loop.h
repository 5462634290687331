#pragma once

#include "engine/core/Event.h"

#include <array>

/// The steps of a frame, in their order.
enum class Phase {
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
    /// The window was minimised, or is back. Frames go on meanwhile.
    Event<bool> onPause;
    Event<> onQuit;

    Event<>& On(Phase phase) { return phases[static_cast<size_t>(phase)]; }

    /// Moves the clock on by that many real seconds and runs all phases.
    void Frame(double seconds);

    /// Asks the program to end after this frame.
    void Quit() { quitting = true; }
    bool Quitting() const { return quitting; }

private:
    std::array<Event<>, static_cast<size_t>(Phase::Save) + 1> phases;
    bool quitting = false;
};
