/*
 * Turns elapsed time into rounds and a share of the way, which the kinds then show. `Seek` does
 * the work, `Complete` is a seek to the end, and `Rewind` resets the state without reading the
 * start anew. Setters and callbacks may call back into the run, so flags are checked again after
 * each of them.
 */
#include "engine/tweens/TweenRun.h"

#include "engine/core/Guarded.h"
#include "engine/core/Math.h"

namespace {

/// Forgives the rounding that sums of steps collect.
constexpr double slack = 1e-6;

} // namespace

double TweenRun::Length() const {
    return loops < 0 ? INFINITY : delay + static_cast<double>(seconds) * loops;
}

void TweenRun::Seek(double time) {
    elapsed = time;
    if (time < delay - slack || complete)
        return;
    if (!std::exchange(begun, true))
        Begin();

    const bool over = time >= Length() - slack;
    const double rounds = over ? loops : seconds > 0 ? std::max(time - delay, 0.0) / seconds : 0;
    // With a delay of 1, 2 seconds a round and 3 loops, time 6 gives 2.5 rounds: round 2, half
    // done. At the end it stays in the last round with a share of 1.
    const int now = over ? loops - 1 : loops == 1 ? 0 : Math::FloorToInt(rounds);
    // Finishes the old round before starting over, so that a sequence still plays its last parts.
    if (std::exchange(round, now) < now && !yoyo) {
        Show(1);
        ShowStart();
    }
    const auto part = static_cast<float>(rounds - now);
    // If the setter rewinds the run, the count differs and this pass must not finish it.
    const int rewindsBefore = rewinds;
    if (IsActive())
        Show(easing(yoyo && now % 2 ? 1 - part : part));
    if (over && !complete && IsActive() && rewinds == rewindsBefore)
        Finish();
}

void TweenRun::Finish() {
    complete = true;
    if (onComplete && listener.Target())
        Guarded(Watch(listener), [call = onComplete] { call(); });
    // Only now, so that the callback can restart it.
    killed |= complete && !kept && !inSequence;
}

void TweenRun::Rewind(bool withDelay) {
    elapsed = withDelay ? 0 : delay;
    round = 0;
    complete = completing = false;
    ++rewinds;
    if (begun)
        ShowStart();
}

void TweenRun::Complete() {
    // The setter that shows the end may ask for the end again.
    if (loops < 0 || !IsActive() || std::exchange(completing, true))
        return;
    Seek(Length());
    completing = false;
}

void TweenRun::Kill(bool completeFirst) {
    if (completeFirst)
        Complete();
    killed = true;
}
