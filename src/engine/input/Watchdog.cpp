#include "engine/input/Watchdog.h"

#include "engine/core/Loop.h"
#include "engine/input/ScriptedFinger.h"
#include "platform/Console.h"

Watchdog::Watchdog(double unscaledSecondsOfPatience) : patience(unscaledSecondsOfPatience) {
    Feed("the start");
}

void Watchdog::Feed(std::string step) {
    alarm.Cancel();
    alarm = Timer::InUnscaled(*this, patience, [this, step] {
        const auto inReach = ScriptedFinger::InReach();
        Console::Error("The run has stalled for {} s at \"{}\". In reach: {}", patience, step,
                       inReach.empty() ? "nothing" : fmt::format("{}", fmt::join(inReach, ", ")));
        The<Loop>().Quit();
    });
}
