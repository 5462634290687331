/*
 * Takes a thing through hidden, showing, shown and hiding. The flags `show` and `hide` hold
 * requests, and `Update` turns one into a motion once the state allows it. The motion's end, told
 * by a clip's text or found by asking the tweens, moves the state on and raises the event. The two
 * kinds share these steps and differ in how they start a motion and learn of its end.
 */
#include "foundation/animation/VisibleState.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Node.h"
#include "foundation/animation/AnimationEventReciever.h"
#include "foundation/animation/TweenAnimationCustom.h"

COMPONENT(VisibleState, show, hide, state)
REGISTER_COMPONENT(VisibleStateAnimator);
REGISTER_COMPONENT(VisibleStateTween);

namespace {

void RestartAll(const std::vector<Ref<TweenAnimation>>& animations) {
    for (const auto& animation : animations)
        if (animation)
            animation->Restart();
}

// A tween that is gone counts as complete, so that the state does not wait for it for ever.
bool AllComplete(const std::vector<Ref<TweenAnimation>>& animations) {
    return std::ranges::all_of(animations,
                               [](auto& animation) { return !animation || animation->IsComplete(); });
}

} // namespace

bool VisibleState::BeginShowing() {
    // The state is tested first, so a request that comes too early keeps its flag; `exchange`
    // clears it only when it is taken up.
    if (state != Visibility::Hidden || !std::exchange(show, false))
        return false;
    state = Visibility::Showing;
    return true;
}

bool VisibleState::BeginHiding() {
    if (state != Visibility::Shown || !std::exchange(hide, false))
        return false;
    state = Visibility::Hiding;
    return true;
}

void VisibleState::BecomeShown() {
    // Changed before the event, so that handlers see the new state.
    state = Visibility::Shown;
    OnShown.Raise();
}

void VisibleState::BecomeHidden() {
    state = Visibility::Hidden;
    OnHidden.Raise();
}

void VisibleStateAnimator::Start() {
    animator = GetNode().Get<Animator>();
    GetNode().GetOrAdd<AnimationEventReciever>()->events.Set(*this, [this](const std::string& text) {
        if (text == "opened")
            BecomeShown();
        else if (text == "closed")
            BecomeHidden();
    });
}

void VisibleStateAnimator::Update() {
    // The animator is tested first: without one, the request is not used up.
    if (animator && BeginShowing())
        animator->SetTrigger("Open");
    if (animator && BeginHiding())
        animator->SetTrigger("Close");
}

void VisibleStateTween::Start() {
    // The search also finds plain tweens; those without the interface are left alone.
    for (const auto& animation : GetNode().GetAllInChildren<TweenAnimation>())
        if (const auto tagged = animation.As<ITweenAnimation>())
            (tagged->Call() == EventAnimationTween::Show ? tweensShow : tweensHide).push_back(animation);
    for (const auto& animation : tweensHide)
        JumpToHiddenPose(*animation);
}

// Plays the hiding tween at 100 times its speed while the node is off, so 0.5 s shrink to 5 ms and
// nothing is seen. On completion the node comes back on, and the tween gets its normal speed for
// the real hiding.
void VisibleStateTween::JumpToHiddenPose(TweenAnimation& animation) {
    const auto tween = animation.GetTween().TimeScale(100);
    GetNode().SetActive(false);
    tween.OnComplete(*this, [this, tween] {
        GetNode().SetActive(true);
        tween.TimeScale(1);
    });
    tween.Restart(false);
}

void VisibleStateTween::Update() {
    if (BeginShowing())
        RestartAll(tweensShow);
    if (BeginHiding())
        RestartAll(tweensHide);
    // Asked in the same pass as the start above, so that a list without tweens is done at once.
    if (state == Visibility::Showing && AllComplete(tweensShow))
        BecomeShown();
    if (state == Visibility::Hiding && AllComplete(tweensHide))
        BecomeHidden();
}
