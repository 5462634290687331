#pragma once

#include "engine/scene/Node.h"

/// The flash over what has just been raised. One serves a whole window, and moves to its latest target.
class UpgradeEffectPlayer : public Component {
public:
    void Awake() override { GetNode().SetActive(false); }

    /// Nothing happens without a target.
    void Play(const Ref<Node>& target);

private:
    Routine HideAfter(float seconds);
};
