#pragma once

#include "engine/tweens/TweenAnimation.h"

enum class EventAnimationTween { Show, Hide };

/// A tween that says whether it belongs to showing or to hiding.
class ITweenAnimation {
public:
    virtual EventAnimationTween Call() const = 0;
    virtual void SetCall(EventAnimationTween call) = 0;

protected:
    ~ITweenAnimation() = default;
};

/// The tweens that a `VisibleStateTween` plays; they wait for it unless they are told to `autoplay`.
class TweenAnimationCustom : public TweenAnimation, public ITweenAnimation {
public:
    EventAnimationTween callEvent = EventAnimationTween::Show;

    TweenAnimationCustom() { autoplay = false; }

    void Fields(FieldVisitor& v) override;
    EventAnimationTween Call() const override { return callEvent; }
    void SetCall(EventAnimationTween call) override { callEvent = call; }
};
