/*
 * Measures all levels' renderers together once, then picks a level in each LateUpdate by the share
 * of the picture's height that this box takes up.
 */
#include "engine/render/drawables/LODGroup.h"

#include "engine/core/Find.h"
#include "engine/render/Camera.h"
#include "engine/scene/Node.h"

COMPONENT(LODGroup, levels)

void LODGroup::RecalculateBounds() {
    // Bounds are kept in the node's space, so the node can move, turn or grow without a new
    // measurement.
    const Mat4 toLocal = glm::inverse(GetNode().LocalToWorld());
    std::optional<Bounds> all;
    for (const Level& level : levels) {
        for (const auto& renderer : level.renderers) {
            if (!renderer)
                continue;
            const Bounds own = renderer->WorldBounds().Transformed(toLocal);
            all =
                all ? Bounds::Between(glm::min(all->Min(), own.Min()), glm::max(all->Max(), own.Max())) : own;
        }
    }
    bounds = all.value_or(Bounds());
}

void LODGroup::LateUpdate() {
    const auto camera = Camera::Main();
    if (!camera)
        return;
    // A mirrored node has a negative scale, which must not make the size negative.
    const Vec3 size = bounds.Size() * glm::abs(GetNode().LossyScale());
    const float share = camera->View().ShareOfHeight(GetNode().TransformPoint(bounds.center),
                                                     std::max({size.x, size.y, size.z}));
    // With heights .5 and .1, a share of .3 picks the second level and .05 picks none.
    const auto shown =
        std::ranges::find_if(levels, [&](const Level& level) { return share >= level.height; });
    for (const Level& level : levels)
        for (const auto& renderer : level.renderers)
            if (renderer)
                renderer->SetEnabled(shown != levels.end() && Holds(shown->renderers, renderer));
}
