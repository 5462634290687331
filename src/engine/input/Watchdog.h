#pragma once

#include "engine/time/Timer.h"

#include <string>

/// Why a run may not get on: what could be pressed, and what each running routine waits for.
std::string DescribeStall();

/// Ends a run that plays itself once it has stalled, with an error that says why.
class Watchdog : public Tracked {
public:
    explicit Watchdog(double unscaledSecondsOfPatience = 60);

    /// The run has got on; `step` is what it has done or is about to do.
    void Feed(std::string step);

private:
    double patience;
    Timer alarm;
};
