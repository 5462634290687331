#pragma once

#include "engine/scene/Component.h"

/// Turns its node about x as far as a wheel would roll when its parent moves ahead.
class Wheel : public Component {
public:
    float radius = .15f;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { lastPosition.reset(); }
    void LateUpdate() override;

private:
    std::optional<Vec3> lastPosition;
    float degrees = 0;
};
