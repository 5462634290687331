#pragma once

#include "engine/time/RoutineTask.h"

#include <deque>

/// Presses controls by their captions, one after the other, each as soon as a player could.
class PressScript : public Tracked {
public:
    explicit PressScript(const std::vector<std::string>& captions);

    /// The captions that have not been pressed yet.
    const std::deque<std::string>& Remaining() const { return remaining; }

private:
    Routine PressAll();

    std::deque<std::string> remaining;
    Task task;
};
