#pragma once

#include "engine/scene/Node.h"

/// Gives its node one of three scales, by the shape of the screen.
class ResizeBasedOnAspectRatio : public Component {
public:
    Vec3 sizeFor9by16{1};
    Vec3 sizeFor16by9{1};
    Vec3 sizeFor4by3{1.5f, 1.5f, 1};

    void Fields(FieldVisitor& v) override;
    void Start() override;
};

/// Widens the reference of its canvas on a screen that is wider than `1 / baseRatio`, and narrows it
/// otherwise.
class ScaleCanvasAspectRatio : public Component {
public:
    float baseRatio = 1.33f;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
};
