#pragma once

#include "battle/troops/sight/ViewArea.h"
#include "engine/physics/Physics.h"

/// Sees what lies within a radius and roughly ahead.
class ViewConeArea final : public ViewArea {
public:
    ViewConeArea(const ViewConeAreaData& data, Ref<Node> viewPoint)
        : ViewArea(std::move(viewPoint), 0.5f), data(data) {}

    bool PointInclude(Vec3 pos) const { return glm::distance(viewPoint->Position(), pos) < data.radius; }

    /// The `T` of everything that a swept sphere meets, nearest first; null for what has none.
    template <class T>
    static std::vector<Ref<T>> GetLook(Vec3 from, Vec3 dir, float radius, float distance,
                                       LayerMask layerMask) {
        std::vector<Ref<T>> found;
        for (const auto& hit : The<Physics>().SphereCastAll(from, radius, dir, distance, layerMask))
            found.push_back(hit.GetNode().Get<T>());
        return found;
    }

private:
    void Look() override;

    ViewConeAreaData data;
};
