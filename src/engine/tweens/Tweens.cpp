/*
 * Owns the running tweens and advances them once in each turn of the loop's tween phase. Parts of
 * a sequence are passed over here, since the sequence seeks them. Whatever is over, or now belongs
 * to a sequence, leaves the list at the end of the step.
 */
#include "engine/tweens/Tweens.h"

#include "engine/core/Globals.h"
#include "engine/core/Loop.h"
#include "platform/time/Clock.h"

namespace {

bool RunsAlone(const TweenRun& run) {
    return run.IsActive() && !run.inSequence;
}

} // namespace

Tweens::Tweens() {
    The<Loop>().On(Phase::Tweens).Add(*this, [this] { Step(); });
}

std::vector<std::shared_ptr<TweenRun>> Tweens::Of(const Tracked& owner) const {
    std::vector<std::shared_ptr<TweenRun>> found;
    for (const auto& run : runs)
        if (run->owner.Target() == &owner && RunsAlone(*run))
            found.push_back(run);
    return found;
}

int Tweens::CountActive() const {
    return static_cast<int>(
        std::ranges::count_if(runs, [](const auto& run) { return run && RunsAlone(*run); }));
}

void Tweens::Step() {
    const double scaled = The<Clock>().Step(Clock::Kind::Game);
    const double unscaled = The<Clock>().Step(Clock::Kind::Unscaled);
    // What a callback starts waits for the next frame.
    for (size_t i = 0, count = runs.size(); i < count; ++i) {
        // Refers to the run and not to its slot, so it stays valid when a callback adds a tween
        // and the vector reallocates.
        auto& run = *runs[i];
        if (!RunsAlone(run) || run.paused || run.IsComplete())
            continue;
        bool threw = true;
        TakeTurn(run.owner, [&] {
            run.Seek(run.Elapsed() + (run.unscaled ? unscaled : scaled) * run.timeScale);
            threw = false;
        });
        // Still true if `Seek` did not return normally; such a tween is killed rather than tried
        // again every frame.
        run.killed |= threw;
    }

    // They die only once the list is whole again: what their callbacks hold may start tweens on its way out.
    std::vector<std::shared_ptr<TweenRun>> over;
    for (auto& run : runs)
        if (!RunsAlone(*run))
            over.push_back(std::move(run));
    if (!over.empty())
        std::erase(runs, nullptr);
}
