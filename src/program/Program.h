#pragma once

#include "engine/Engine.h"
#include "platform/device/StopSignal.h"
#include "program/Arguments.h"

/// The game as a process: the engine, the devices that the arguments ask for, and frames until it is time to
/// end.
class Program {
public:
    explicit Program(Arguments arguments);

    /// Throws `DataError` when the scene cannot be put up.
    void Run();

private:
    bool TimeIsUp(double pressedUntil) const;
    double SecondsOfNextFrame();

    Arguments arguments;
    StopSignal stopSignal; ///< Outlasts the engine, which saves as it goes.
    Engine engine;
    double lastFrameAt = 0;
};
