/*
 * Holds one timer that each `Feed` cancels and starts afresh. If it runs out, the last step is
 * logged with what is in reach and what the routines wait for, and the loop is told to quit.
 */
#include "engine/input/Watchdog.h"

#include "engine/Display.h"
#include "engine/core/Loop.h"
#include "engine/input/Picking.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/time/RoutineTask.h"
#include "platform/Console.h"

namespace {

std::string NothingInReach() {
    // Looks at the middle of the screen, where a cover over the whole interface would be found.
    const auto cover = Picking::InterfaceAt(The<Display>().size / 2.f);
    return cover.empty() ? "nothing" : "nothing, under " + cover.front()->Path();
}

} // namespace

std::string DescribeStall() {
    const auto inReach = ScriptedFinger::InReach();
    return fmt::format("In reach: {}\nWaiting:\n{}",
                       inReach.empty() ? NothingInReach() : fmt::format("{}", fmt::join(inReach, ", ")),
                       RoutineTask::DescribeRunning());
}

Watchdog::Watchdog(double unscaledSecondsOfPatience) : patience(unscaledSecondsOfPatience) {
    Feed("the start");
}

void Watchdog::Feed(std::string step) {
    alarm.Cancel();
    // The alarm keeps its own copy of `step`, as the argument is gone when it goes off.
    alarm = Timer::InUnscaled(*this, patience, [this, step] {
        Console::Error("The run has stalled for {} s at \"{}\". {}", patience, step, DescribeStall());
        The<Loop>().Quit();
    });
}
