/*
 * Grows and shrinks the bubble in a routine stepped once a frame. Showing and hiding each stop the
 * routine before them, so that two never fight over the scale.
 */
#include "screens/tips/TapHintBubble.h"

COMPONENT(TapHintBubble, showSpeed, hideSpeed, hintText)

void TapHintBubble::SetText(std::string text) {
    if (hintText)
        hintText->SetText(std::move(text));
}

void TapHintBubble::ShowBubble() {
    StopRoutines();
    Run(Scale(0, 1, showSpeed, {}));
}

void TapHintBubble::HideBubble(std::function<void()> onHideComplete) {
    // The first hide goes on undisturbed, and the callback of a later call is dropped unrun.
    if (std::exchange(isHiding, true))
        return;
    StopRoutines();
    Run(Scale(1, 0, hideSpeed, std::move(onHideComplete)));
}

Routine TapHintBubble::Scale(float from, float to, float speed, std::function<void()> onComplete) {
    // At a speed of 0.25 and frames of 0.1 seconds, `t` grows by 0.025 a frame and reaches 1 after
    // about four seconds.
    for (float t = 0; (t += The<Clock>().Delta() * speed) < 1;) {
        GetNode().SetLocalScale(Vec3(glm::mix(from, to, t)));
        co_await NextFrame();
    }
    // The loop ends before it draws the last step, so the exact end size is set here.
    GetNode().SetLocalScale(Vec3(to));
    if (onComplete)
        onComplete();
}
