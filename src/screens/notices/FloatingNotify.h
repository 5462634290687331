#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

/// A notice that rises for a while, and then hands itself back.
class FloatingNotify : public Component {
public:
    using Release = std::function<void(FloatingNotify&)>;

    /// In units a second.
    float moveSpeed = 1;
    float lifeTime = 2;
    /// From the place that it is spawned at to where it starts.
    Vec3 offset{0, 2, 0};

    void Fields(FieldVisitor& v) override;
    void Update() override;

    void Init(Vec3 spawnPos, Release release);

private:
    float timer = 0;
    Release releaseToPool;
};
