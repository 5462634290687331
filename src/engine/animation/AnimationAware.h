#pragma once

/// For a component that has to know when a clip or a tween has written one of its fields.
class AnimationAware {
public:
    virtual void OnAnimated() = 0;

protected:
    ~AnimationAware() = default;
};
