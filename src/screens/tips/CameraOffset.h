#pragma once

#include "engine/scene/Node.h"

/// Eases its node to an offset from the place where it started.
class CameraOffset : public Component {
public:
    float smoothSpeed = 5;

    void Fields(FieldVisitor& v) override;
    void Start() override { initialPosition = GetNode().Position(); }
    void Update() override;

    void ApplyOffset(Vec3 offset) { targetOffset = offset; }

private:
    Vec3 initialPosition{0}, targetOffset{0}, currentOffset{0};
};
