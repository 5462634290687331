#pragma once

#include "engine/scene/Component.h"

/// Notes every frame whether the pointer is over a button. One in a scene is enough; "start/Stage" has it.
class UIBlockFlag : public Component {
public:
    /// While this holds, things in the world ignore a tap.
    static bool Block3DClick();

    void Update() override;
    void OnDisable() override;
};
