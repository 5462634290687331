#include "engine/core/Loop.h"

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"

void Loop::Frame(double seconds) {
    FreeEnded();
    The<Clock>().Advance(seconds);
    RunPosted();
    for (const auto& phase : phases) {
        phase.Raise();
        FreeEnded();
    }
}

void Loop::Post(std::function<void()> call) {
    const std::lock_guard lock(postedMutex);
    posted.push_back(std::move(call));
}

void Loop::RunPosted() {
    std::vector<std::function<void()>> due;
    {
        const std::lock_guard lock(postedMutex);
        due.swap(posted);
    }
    for (const auto& call : due)
        TakeTurn(Watch(), call);
}
