/*
 * Gives callers a light handle to a running tween. The handle holds only a weak reference, and the
 * run itself is handed to the shared Tweens when the handle is made from it. Changes go through
 * With, which skips a run that is gone or no longer active and returns a handle, so calls can be
 * chained without asking first.
 */
#include "engine/tweens/Tween.h"

#include "engine/core/Globals.h"
#include "engine/tweens/TweenSequence.h"
#include "engine/tweens/Tweens.h"

Tween::Tween(std::shared_ptr<TweenRun> started) : run(started) {
    The<Tweens>().Add(std::move(started));
}

template <class Change> Tween Tween::With(Change change) const {
    const Tween handle = *this; // A callback may overwrite the one that was called.
    // The lock keeps the run alive until the change is done, even if the change kills it.
    if (const auto held = run.lock(); held && held->IsActive())
        change(*held);
    return handle;
}

Tween Tween::Sequence(const Tracked& owner) {
    return Tween(std::make_shared<TweenSequence>(owner));
}

Tween Tween::Insert(const Tween& part, bool beside) const {
    return With([&](TweenRun& sequence) {
        if (auto held = part.run.lock())
            dynamic_cast<TweenSequence&>(sequence).Add(std::move(held), beside);
    });
}

Tween Tween::Append(const Tween& next) const {
    return Insert(next, false);
}

Tween Tween::Join(const Tween& beside) const {
    return Insert(beside, true);
}

Tween Tween::AppendCall(std::function<void()> call) const {
    return With([&](TweenRun& tween) {
        const Tracked& owner = *tween.owner.Target();
        // The call hangs on the completion of an empty sequence, which takes its turn like any
        // other part.
        Append(Sequence(owner).OnComplete(owner, std::move(call)));
    });
}

Tween Tween::Eased(Easing easing) const {
    return With([&](TweenRun& tween) { tween.easing = easing; });
}

Tween Tween::Delay(float seconds) const {
    return With([&](TweenRun& tween) { tween.delay = std::max(seconds, 0.f); });
}

Tween Tween::Loops(int count, bool yoyo) const {
    return With([&](TweenRun& tween) {
        // A count of 0 would mean no run at all, so it becomes 1; other counts, negative ones
        // included, are kept as given.
        tween.loops = count == 0 ? 1 : count;
        tween.yoyo = yoyo;
    });
}

Tween Tween::Snapping(bool on) const {
    return With([&](TweenRun& tween) { tween.snapping = on; });
}

Tween Tween::Unscaled(bool on) const {
    return With([&](TweenRun& tween) { tween.unscaled = on; });
}

Tween Tween::TimeScale(float scale) const {
    return With([&](TweenRun& tween) { tween.timeScale = std::max(scale, 0.f); });
}

Tween Tween::Kept() const {
    return With([](TweenRun& tween) { tween.kept = true; });
}

Tween Tween::OnComplete(const Tracked& owner, std::function<void()> call) const {
    return With([&](TweenRun& tween) {
        // The listener may be another object than the tween's owner. There is room for one call,
        // so a later one replaces it.
        tween.listener = Watch(&owner);
        tween.onComplete = std::move(call);
    });
}

void Tween::Pause() const {
    With([](TweenRun& tween) { tween.paused = true; });
}

void Tween::Play() const {
    With([](TweenRun& tween) { tween.paused = false; });
}

void Tween::Rewind() const {
    With([](TweenRun& tween) {
        tween.paused = true;
        tween.Rewind();
    });
}

void Tween::Restart(bool withDelay) const {
    With([&](TweenRun& tween) {
        // A restart also undoes a pause, whereas Rewind above leaves the tween paused at its
        // start.
        tween.paused = false;
        tween.Rewind(withDelay);
    });
}

void Tween::Complete() const {
    With([](TweenRun& tween) { tween.Complete(); });
}

void Tween::Kill(bool complete) const {
    With([&](TweenRun& tween) { tween.Kill(complete); });
}

void Tween::KillAllOf(const Tracked& owner, bool complete) {
    for (const auto& run : The<Tweens>().Of(owner))
        run->Kill(complete);
}

bool Tween::IsActive() const {
    const auto held = run.lock();
    return held && held->IsActive();
}

bool Tween::IsPlaying() const {
    // A tween that is not complete is active, so the lock cannot come back empty here.
    return !IsComplete() && !run.lock()->paused;
}

bool Tween::IsComplete() const {
    // A tween that is gone counts as complete, and asking that first keeps the lock on the right
    // from being empty.
    return !IsActive() || run.lock()->IsComplete();
}
