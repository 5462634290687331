#pragma once

/// While this lives, Ctrl-C, a kill or a closed terminal only ask the program to end, so that it can save.
/// When it goes, the signal that came takes its usual course.
class StopSignal {
public:
    StopSignal();
    StopSignal(const StopSignal&) = delete;
    StopSignal& operator=(const StopSignal&) = delete;
    ~StopSignal();

    static bool Came();
};
