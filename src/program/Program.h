#pragma once

#include "engine/Engine.h"
#include "platform/device/StopSignal.h"
#include "platform/storage/MemoryFiles.h"
#include "platform/time/DateTime.h"
#include "program/Arguments.h"

#include <any>

/// The game as a process: the engine, the devices that the arguments ask for, and frames until it is time to
/// end.
class Program {
public:
    /// Runs the program, and again for as long as its scene asks for a `Relaunch`. Throws `DataError` when
    /// the scene cannot be put up.
    static void Launch(Arguments arguments);

private:
    /// What one start leaves to the next.
    struct Legacy {
        std::shared_ptr<MemoryFiles::Disk> disk = std::make_shared<MemoryFiles::Disk>();
        std::optional<DateTime> utc;
        std::any memory;
    };

    Program(Arguments arguments, const Legacy& legacy);

    void Run();
    bool TimeIsUp(double pressedUntil) const;
    double SecondsOfNextFrame();

    Arguments arguments;
    StopSignal stopSignal; ///< Outlasts the engine, which saves as it goes.
    Engine engine;
    double lastFrameAt = 0;
    double secondsAtRest = 0;
};
