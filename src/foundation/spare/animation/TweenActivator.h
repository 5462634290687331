#pragma once

#include "engine/tweens/TweenAnimation.h"

/// Plays a tween from its beginning while its own node is on.
class TweenActivator : public Component {
public:
    Ref<TweenAnimation> tweeen;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;
};
