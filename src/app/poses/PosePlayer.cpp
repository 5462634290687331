/*
 * Runs through poses that a derived class counts and shows. StartInterpolation launches Playback,
 * which awaits one Segment for each pair of neighbours, then turns the direction round and, in a
 * loop, starts again. The flag isInterpolating refuses a second start in the meantime.
 */
#include "app/poses/PosePlayer.h"

#include "engine/sound/Sounds.h"
#include "engine/time/Waits.h"
#include "platform/Console.h"

void PosePlayer::Fields(FieldVisitor& v) {
    v.All("autoplay, playbackSpeed, loop, nameAuioIDForward, nameAuioIDBackward", autoplay, playbackSpeed,
          loop, nameAuioIDForward, nameAuioIDBackward);
}

void PosePlayer::OnEnable() {
    if (autoplay)
        StartInterpolation();
}

void PosePlayer::StartInterpolation() {
    if (PoseCount() < 2)
        return Console::Warning("Interpolation requires at least 2 saved states.");
    if (isInterpolating)
        return Console::Warning("Interpolation is already in progress.");
    if (!nameAuioIDForward.empty())
        The<Sounds>().Play(isForward ? nameAuioIDForward : nameAuioIDBackward);
    StopRoutines();
    Run(Playback());
}

bool PosePlayer::StopFacing(bool forward) {
    if (PoseCount() == 0) {
        Console::Warning("No saved states available for reset.");
        return false;
    }
    isForward = forward;
    // The stopped routine no longer gets to clear this itself.
    isInterpolating = false;
    StopRoutines();
    return true;
}

Routine PosePlayer::Playback() {
    isInterpolating = true;
    const int64_t firstFrame = The<Clock>().Frame();
    // At least two poses are certain here, as StartInterpolation checked; with none the
    // subtraction would wrap round.
    const size_t last = PoseCount() - 1;
    // With three poses, forward goes 0 to 1, 1 to 2, and backward 2 to 1, 1 to 0.
    for (size_t step = 0; step < last; ++step)
        co_await (isForward ? Segment(step, step + 1) : Segment(last - step, last - step - 1));
    // A loop that takes no time would never let the frame end.
    if (loop && The<Clock>().Frame() == firstFrame)
        co_await NextFrame();

    // Must come before the restart below, which would otherwise be refused.
    isInterpolating = false;
    isForward = !isForward;
    if (loop)
        StartInterpolation();
}

Routine PosePlayer::Segment(size_t from, size_t to) {
    const auto& clock = The<Clock>();
    const double start = clock.Now(Clock::Kind::Game), seconds = playbackSpeed;
    while (!clock.Reached(Clock::Kind::Game, start + seconds)) {
        ShowBetween(from, to, static_cast<float>((clock.Now(Clock::Kind::Game) - start) / seconds));
        co_await NextFrame();
    }
}
