#pragma once

#include "engine/animation/Animator.h"

/// Has a figure change its idle pose now and then.
class RandomIdleAnimator : public Component {
public:
    Ref<Animator> animator;
    float minInterval = 2;
    float maxInterval = 5;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

    void SetRandomIdle();
    void SetNextChangeTime();

private:
    float secondsLeft = 0;
};
