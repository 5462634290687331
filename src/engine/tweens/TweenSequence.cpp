/*
 * Plays tweens on a common time line by seeking each to its own share of the sequence's time.
 * `Add` fixes the start of a part, and later changes to its length do not move those after it.
 */
#include "engine/tweens/TweenSequence.h"

TweenSequence::TweenSequence(const Tracked& owner) : TweenRun(owner, 0) {
    easing = Ease::Linear;
}

void TweenSequence::Add(std::shared_ptr<TweenRun> run, bool besideLast) {
    if (run->loops < 0)
        throw std::logic_error("a tween that loops forever cannot be part of a sequence");
    // After a part of 1 s, a joined one starts at 0 and an appended one at 1.
    const float start = besideLast && !parts.empty() ? parts.back().start : seconds;
    seconds = std::max(seconds, start + static_cast<float>(run->Length()));
    run->inSequence = true;
    parts.push_back({start, std::move(run)});
}

void TweenSequence::Show(float way) {
    const double time = way * seconds;
    if (time < shown)
        RewindPartsAfter(time);
    shown = time;
    // By index and by copy: the callback of a part may append to this sequence, kill it or restart it.
    for (size_t i = 0; i < parts.size() && IsActive() && shown == time; ++i)
        if (const auto [start, run] = parts[i]; time >= start && run->IsActive())
            run->Seek(way >= 1 ? run->Length() : time - start);
}

void TweenSequence::RewindPartsAfter(double time) {
    shown = time;
    // Backwards, so that where parts move the same thing, the earliest one's start is shown last
    // and stays.
    for (size_t i = parts.size(); i-- > 0;)
        if (const auto [start, run] = parts[i]; start + run->Length() > time && run->IsActive())
            run->Rewind();
}
