/*
 * Scales a node along a curve in two phases with a pause between them, all in one routine that
 * OnEnable or PlayTween starts.
 */
#include "lobby/hexmap/views/TweenScale.h"

#include "engine/time/Waits.h"
#include "lobby/hexmap/views/OverTime.h"

namespace Orvik::Hexmap {

COMPONENT(TweenScale, onEnable, target, showFrom, showTo, hideFrom, hideTo, duration, delay, curve)

void TweenScale::OnEnable() {
    if (onEnable)
        PlayTween();
}

Routine TweenScale::Play() {
    co_await Phase(showFrom, showTo);
    co_await GameSeconds(delay);
    co_await Phase(hideFrom, hideTo);
}

Routine TweenScale::Phase(Vec3 from, Vec3 to) {
    // Filled in by the first phase and kept for later plays.
    if (!target)
        target = GetNode();
    co_await OverTime(duration,
                      [&](float t) { target->SetLocalScale(from + (to - from) * curve.Evaluate(t)); });
    // The curve need not end at 1, so the exact end size is set here.
    target->SetLocalScale(to);
}

} // namespace Orvik::Hexmap
