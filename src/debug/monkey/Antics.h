#pragma once

#include "engine/core/Globals.h"
#include "engine/core/Random.h"
#include "engine/time/Routine.h"
#include "platform/window/InputEvent.h"

#include <map>

/// What a monkey does to a game that it knows nothing about. All of it is what a player, his window or his
/// clock could do.
class Antics : public Tracked {
public:
    Antics();

    /// One of them, by chance, and the pause after it.
    Routine Any();
    /// On a control in reach.
    Routine TapControl();

    /// The path of the control that he aimed at last.
    std::string aim;

private:
    Routine TapTwice();
    Routine TapThing();
    Routine DragThing();
    Routine Swipe();
    Routine Type();
    Routine LookAway();
    /// Seconds or a day later, by the calendar.
    void EndRest();
    Routine MoveCalendar();
    Routine Idle();

    Vec2 AnyPixel();
    /// Of a control in reach; those that have been pressed less often are more likely.
    Vec2 PixelOfAControl();
    /// Of something that takes a press and is no control: a cell, a building, a card.
    Vec2 PixelOfAThing();

    Random chance = The<Random>().Fork(2);
    /// By the control's path.
    std::map<std::string, int> presses;
};
