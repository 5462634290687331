#pragma once

#include "engine/scene/Component.h"

class Animator;
class TweenAnimation;

enum class Visibility { Showing, Hiding, Shown, Hidden };

/// Something that shows and hides itself in motion. A request waits until the state allows it.
class VisibleState : public Component {
public:
    bool show = false;
    bool hide = false;
    Visibility state = Visibility::Hidden;
    Event<> OnShown, OnHidden;

    void Fields(FieldVisitor& v) override;
    virtual void Show() { show = true; }
    virtual void Hide() { hide = true; }

protected:
    /// Each beginning answers whether a request was due, and is now under way.
    bool BeginShowing();
    bool BeginHiding();
    void BecomeShown();
    void BecomeHidden();
};

/// Sets the triggers "Open" and "Close" of its animator, whose clips answer "opened" and "closed".
class VisibleStateAnimator : public VisibleState {
public:
    void Start() override;
    void Update() override;

private:
    Ref<Animator> animator;
};

/// Plays the `TweenAnimationCustom`s in and below its node.
class VisibleStateTween : public VisibleState {
public:
    void Start() override;
    void Update() override;

private:
    void JumpToHiddenPose(TweenAnimation& animation);

    std::vector<Ref<TweenAnimation>> tweensShow, tweensHide;
};
