#pragma once

#include "engine/scene/Component.h"

/// Tells when the `Animator` on its node enters, plays and leaves a state.
class AnimationEventState : public Component {
public:
    std::string state; ///< Without one, every state.

    Event<> onStateEnter, onStateExit;
    /// In this order in every frame of the state, after the pose is set.
    Event<> onStateUpdate, onStateMove, onStateIK;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
};
