#include "engine/input/Watchdog.h"

#include "engine/Display.h"
#include "engine/core/Loop.h"
#include "engine/input/Picking.h"
#include "engine/input/ScriptedFinger.h"
#include "platform/Console.h"

namespace {

std::string NothingInReach() {
    const auto cover = Picking::InterfaceAt(The<Display>().size / 2.f);
    return cover.empty() ? "nothing" : "nothing, under " + cover.front()->Path();
}

} // namespace

Watchdog::Watchdog(double unscaledSecondsOfPatience) : patience(unscaledSecondsOfPatience) {
    Feed("the start");
}

void Watchdog::Feed(std::string step) {
    alarm.Cancel();
    alarm = Timer::InUnscaled(*this, patience, [this, step] {
        const auto inReach = ScriptedFinger::InReach();
        Console::Error("The run has stalled for {} s at \"{}\". In reach: {}", patience, step,
                       inReach.empty() ? NothingInReach() : fmt::format("{}", fmt::join(inReach, ", ")));
        The<Loop>().Quit();
    });
}
