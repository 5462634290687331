#pragma once

#include "engine/scene/Component.h"

/// Moves its node once, by a random offset.
class RandomLocalPosition : public Component {
public:
    Vec3 minOffset{0}, maxOffset{0};

    void Fields(FieldVisitor& v) override;
    void Start() override;
};

/// Turns its node once, by a random angle about an axis of its own.
class RandomRotate : public Component {
public:
    float maxAngle = 0;
    Vec3 axis{0};

    void Fields(FieldVisitor& v) override;
    void Start() override;
};

/// Keeps its node at an offset from where it started.
class RelativePosition : public Component {
public:
    Vec3 relativePos{0};

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

private:
    Vec3 startPos{0};
};
