#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

/// Turns its node towards the camera that draws the screen at the moment.
class LookAtMainCamera : public Component {
public:
    /// From the camera to the point that is looked at.
    Vec3 offset{0};

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void LateUpdate() override;
};
