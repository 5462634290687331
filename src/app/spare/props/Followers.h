#pragma once

#include "engine/scene/Node.h"

/// Turns the front of its node to the main camera.
class CameraFacingBillboardUpAxis : public Component {
public:
    Vec3 upAxis = Math::up;

    void Fields(FieldVisitor& v) override;
    void Update() override;

    void SetUpAxis(Vec3 v) { upAxis = v; }
};

/// Keeps its node as far from another as it was at the start.
class KeepRelativePosition : public Component {
public:
    Ref<Node> targetObject;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

private:
    Vec3 initialOffset{0};
};
