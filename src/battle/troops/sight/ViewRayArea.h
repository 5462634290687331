#pragma once

#include "battle/troops/sight/ViewArea.h"
#include "battle/troops/sight/ViewPoint.h"

/// Sees the first thing along one ray.
class ViewRayArea final : public ViewArea {
public:
    Event<const Resulthit&> onResultHit;

    ViewRayArea(const ViewRayAreaData& data, const ViewPoint& viewPoint)
        : ViewArea(viewPoint.point, data.intervalCast), layers(data.layerMask), ray(viewPoint) {}

    /// The hit of the last look, if any; none while it is not looking.
    const std::vector<Resulthit>& Objects() const { return objects; }
    void Deactivate() override;

    /// The `T` of the first thing along a ray, if that has one.
    template <class T> static Ref<T> GetLook(Vec3 from, Vec3 dir, float distance, LayerMask layerMask = {}) {
        const auto hit = The<Physics>().Ray(from, dir, distance, layerMask);
        return hit ? hit->GetNode().Get<T>() : nullptr;
    }
    /// Calls back only when there is one.
    template <class T>
    void GetLook(Vec3 from, Vec3 dir, float distance, const std::function<void(T&)>& onDetect) const {
        if (const auto found = GetLook<T>(from, dir, distance); found && onDetect)
            onDetect(*found);
    }
    static bool IsLook(Vec3 from, Vec3 dir, const ViewRayAreaData& data);
    static bool IsLook(Vec3 from, Vec3 dir, const ViewRayAreaData& data, const PartObject& target);

private:
    void Look() override;

    LayerMask layers;
    ViewPoint ray;
    std::vector<Resulthit> objects;
};
