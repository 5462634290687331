#pragma once

#include "engine/core/Random.h"
#include "engine/scene/Node.h"

namespace Tessaron {

/// Lets rays of light swell and fade over a screen. Only a ray that is switched off can be taken.
class EffectGodRay2D : public Component {
public:
    float minIntervalSpawn = 1, maxIntervalSpawn = 1;
    /// The range of a ray's height on the screen.
    float minPosX = 0, maxPosX = 0;
    float minScaleX = 1, maxScaleX = 1, minScaleY = 1, maxScaleY = 1;
    float minTimeShow = 1, maxTimeShow = 1;
    std::vector<Ref<Node>> rays;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Routine Spawn();
    Routine ShowRay();
    void ScaleTo(const Ref<Node>& ray, Vec2 scale, float seconds);

    Random random;
    /// The ones that this has switched on.
    std::vector<Ref<Node>> shining;
};

} // namespace Tessaron
