#pragma once

#include "engine/scene/Component.h"

/// Sets the speed of all clips of the `ClipPlayer` on its node, and may loop them.
class AnimSpeed : public Component {
public:
    float speed = 0.35f;
    bool set_wrapmode_loop = true;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
};
